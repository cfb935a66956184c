import { DatePipe } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { Reward } from '@app/integrations/records/reward';

/** Shows the code of a reward for the till. */
@Component({
  selector: 'app-in-store-redemption',
  imports: [DatePipe, DialogComponent],
  template: `
    @if (isExpired()) {
      <app-dialog heading="Reward Expired" />
    } @else {
      <app-dialog [heading]="reward().name">
        <p>Scan or provide this code at the register to redeem your reward</p>
        <p class="h2">{{ reward().redemptionInfo?.redemptionCode }}</p>
        @if (deadline(); as deadline) {
          <p>
            Please Redeem By:<br /><b>{{ deadline | date: 'MMM d hh:mm a' }}</b>
          </p>
        }
        <p>You can activate a new code by clicking 'Redeem' again</p>
      </app-dialog>
    }
  `,
})
export class InStoreRedemptionComponent {
  readonly reward = input.required<Reward>();

  protected readonly deadline = computed(() => {
    const { expiryDate, expiryHours } = this.reward().redemptionInfo ?? {};
    return expiryDate ?? (expiryHours ? new Date(Date.now() + expiryHours * 3600_000) : null);
  });
  protected readonly isExpired = computed(() => {
    const deadline = this.deadline();
    return !!deadline && deadline.getTime() <= Date.now();
  });
}
