/*
 * Shows a sheet with the stored balance, the form for transferring a gift card, and links to other
 * pages for adding money. The transfer itself is left to the embedded form; this component only
 * reads the balances from the store and the settings from the CMS to decide which parts appear.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { DirectusService } from '@app/core/cms/directus.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { AppStore } from '@app/actions/app-store';
import { BalanceTransferFormComponent } from './balance-transfer-form.component';

/** Moves a gift card's balance into the loyalty account, and leads to the other ways of adding money. */
@Component({
  selector: 'app-transfer-balance-modal',
  imports: [AmountPipe, BalanceTransferFormComponent, RouterLink, SheetPageComponent],
  template: `
    <app-sheet-page heading="Transfer Balance">
      <div class="intro">
        <i class="bi bi-credit-card" aria-hidden="true"></i>
        <h1>Already Have a Gift Card? Add Card Here</h1>
        @if (balances(); as balances) {
          <p>
            Balance: <b>{{ balances.storedValueCents ?? 0 | amount }}</b>
          </p>
          <a routerLink="/rewards/balance-reload" (click)="sheets.close()">Add to Balance</a>
        }
      </div>
      <h2>Enter Gift Card Information</h2>
      <app-balance-transfer-form />
      <section>
        <h2>Transferring a gift card to Your Account to use at Checkout</h2>
        <p>
          Enter your gift card number above and press the transfer button to add the gift card’s balance to
          your account.
        </p>
        @if (settings()?.purchase_egift_cards) {
          <p>
            If you do not have a gift card, you can
            <a routerLink="/gift-cards" (click)="sheets.close()">purchase one here</a>.
          </p>
        }
        <p>
          To redeem your balance, please use the “Apply Balance” button in the payment section at checkout.
        </p>
      </section>
      @if (settings()?.reload_loyalty_balance_via_gift_cards) {
        <section>
          <h2>Reloading Your Balance</h2>
          <p>
            If you would like to reload your balance directly, you may do so
            <a routerLink="/gift-cards" (click)="sheets.close()">here</a>.
          </p>
        </section>
      }
    </app-sheet-page>
  `,
  styleUrl: '../sheet-intro.scss',
})
export class TransferBalanceModalComponent {
  /**
   * Used by the template: each link closes the sheet as it navigates, so that it doesn't stay open
   * over the new page.
   */
  protected readonly sheets = inject(SheetService);

  /**
   * Undefined until the settings arrive, so the two optional passages start hidden and appear when
   * their flag turns out to be set. `toSignal` also ends the subscription together with the
   * component.
   */
  protected readonly settings = toSignal(inject(DirectusService).getPaytronixSettings());
  /**
   * Without balances, both the amount and the link to the reload page are left out. Balances that
   * lack `storedValueCents` are shown as 0. The signal follows the store, so a changed balance
   * appears here without reopening the sheet.
   */
  protected readonly balances = inject(AppStore).selectSignal(({ user }) => user.rewardPoints);
}
