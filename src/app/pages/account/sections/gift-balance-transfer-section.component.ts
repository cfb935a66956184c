/*
 * Offers a form that moves a gift card's balance to the account, along with a link for adding
 * funds. The store decides whether the section appears and which current balance it shows; the
 * transfer itself is left to the form component.
 */
import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SectionComponent } from '@app/core/ui/section.component';
import { AppStore } from '@app/actions/app-store';
import { BalanceTransferFormComponent } from '@app/pages/loyalty/balance-transfer/balance-transfer-form.component';

/** Moves a gift card's balance into the loyalty account. */
@Component({
  selector: 'app-gift-balance-transfer-section',
  imports: [AmountPipe, BalanceTransferFormComponent, RouterLink, SectionComponent],
  template: `
    @if (isOffered()) {
      <app-section heading="Already Have a Gift Card?">
        <i icon class="bi bi-wallet2" aria-hidden="true"></i>
        <a action class="ov-pill" routerLink="/rewards/balance-reload">Add Funds</a>
        @if (balances(); as balances) {
          <p>
            Current Balance: <b>{{ balances.storedValueCents ?? 0 | amount }}</b>
          </p>
        }
        <p>
          Transfer your eGift or physical gift card below for use in-store and online. By transferring your
          gift card(s), your physical/eGift card balance will be $0.00 and all funds will be available on your
          account.
        </p>
        <app-balance-transfer-form />
      </app-section>
    }
  `,
  styleUrl: './short-form.scss',
})
export class GiftBalanceTransferSectionComponent {
  private readonly store = inject(AppStore);

  /**
   * Both parts are needed: the permission to transfer and a loaded `rewards` value. The `!!` tests
   * only that `rewards` is there, so an empty list would count too.
   */
  protected readonly isOffered = this.store.selectSignal(
    ({ user }) => user.allowsTransferToLoyalty && !!user.rewards,
  );
  /**
   * Without balances the line about the current balance is left out. If they exist but lack
   * `storedValueCents`, the line shows an amount of 0.
   */
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
}
