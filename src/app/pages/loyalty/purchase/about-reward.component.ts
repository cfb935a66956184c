/*
 * Shows a reward's name as the heading of a dialog and its description as the text; whoever opens
 * it must supply the reward.
 */
import { Component, input } from '@angular/core';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { PurchaseableReward } from '@app/records/purchaseable-reward';

@Component({
  selector: 'app-about-reward',
  imports: [DialogComponent],
  template: `
    <app-dialog [heading]="reward().name">
      <p>{{ reward().description }}</p>
    </app-dialog>
  `,
})
export class AboutRewardComponent {
  readonly reward = input.required<PurchaseableReward>();
}
