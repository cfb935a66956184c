/*
 * Describes a reward in a dialog and passes the member's choice on to whoever opened it. Neither
 * button redeems anything here: each emits an output, and the opener does the work and closes the
 * dialog. The choice for the register is offered only in mobile mode, and not for the reward with
 * the id 'banked'.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { MobileService } from '@app/core/mode/mobile.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { Reward } from '@app/records/reward';

/** Asks whether to redeem a reward with an order or at the till. */
@Component({
  selector: 'app-mobile-redemption',
  imports: [BusyButtonComponent, DialogComponent],
  template: `
    @let current = reward();
    <app-dialog [heading]="current.name">
      @if (current.imageURL) {
        <img picture [src]="current.imageURL" [alt]="current.name" />
      } @else {
        <i picture class="bi bi-cash-stack" aria-hidden="true"></i>
      }
      <p>{{ current.description }}</p>
      <footer>
        <button
          type="button"
          class="ov-primary-btn"
          [disabled]="!current.redeemOnline || inStoreLoading()"
          [appBusy]="false"
          (click)="clickedRedeem.emit()"
        >
          {{ current.redeemOnline ? 'Add To Cart' : 'Not Available Online' }}
        </button>
        @if (mobile.isMobile && current.rewardID !== 'banked') {
          <button
            type="button"
            class="ov-secondary-btn"
            [disabled]="!current.redeemInStore"
            [appBusy]="inStoreLoading()"
            (click)="redeemInStoreClicked()"
          >
            {{ current.redeemInStore ? 'Redeem At Register' : 'Not Available In-Store' }}
          </button>
          <small>Redeeming your reward online?<br />You will see it applied at checkout</small>
        }
      </footer>
    </app-dialog>
  `,
  styles: `
    img[picture] {
      width: 100px;
      height: 100px;
      object-fit: cover;
    }

    .bi {
      height: 100px;
      font-size: 100px;
      line-height: 1;
    }
  `,
})
export class MobileRedemptionComponent {
  readonly reward = input.required<Reward>();
  readonly clickedRedeem = output<void>();
  readonly clickedRedeemInStore = output<void>();

  protected readonly mobile = inject(MobileService);
  /**
   * Also disables the cart button, so that the reward can't be staged while a code is being
   * fetched for it.
   */
  protected readonly inStoreLoading = signal(false);

  /**
   * Nothing sets the signal back, because `RewardActions` closes the dialog whether the code comes
   * or not. An opener that keeps the dialog after a failure would leave it busy.
   */
  protected redeemInStoreClicked(): void {
    this.inStoreLoading.set(true);
    this.clickedRedeemInStore.emit();
  }
}
