/*
 * Turns each part of the loyalty program into a function that opens it as a sheet. The openers
 * differ only in the sheet's name, the `import()` that loads its component and, for banked
 * dollars, the bindings. They all end in the private `open`, which first downloads the component
 * and then hands it to the sheet service.
 */
import { Injectable, Type, inject } from '@angular/core';
import { ProgressService } from '@app/core/navigation/progress.service';
import type { Bindings } from '@app/core/ui/opened-content.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { BankedDollars } from './banked-dollars/banked-dollars.service';

/** Opens what members can see and do in their loyalty program as sheets, which are downloaded when needed. */
@Injectable({ providedIn: 'root' })
export class LoyaltySheets {
  private readonly sheets = inject(SheetService);
  private readonly progress = inject(ProgressService);
  private readonly bankedDollars = inject(BankedDollars);

  /**
   * The openers are arrow functions in fields, so they keep their `this` when passed on as
   * callbacks. The `import()` stands inside a second function, so that nothing is downloaded
   * before `open` asks for it.
   */
  readonly openAccountActivity = () =>
    this.open('Activity', () =>
      import('./activity/account-activity-modal.component').then((m) => m.AccountActivityModalComponent),
    );

  readonly openInbox = () =>
    this.open('Inbox', () => import('./inbox/inbox-modal.component').then((m) => m.InboxModalComponent));

  readonly openLoyaltyInfo = () =>
    this.open('Program Details', () =>
      import('./loyalty-instructions-modal.component').then((m) => m.LoyaltyInstructionsModalComponent),
    );

  readonly openOffers = () =>
    this.open('Offers', () => import('./offers/offers-modal.component').then((m) => m.OffersModalComponent));

  readonly openBalances = () =>
    this.open('Reward Balances', () =>
      import('./balances/complete-reward-balances-modal.component').then(
        (m) => m.CompleteRewardBalancesModalComponent,
      ),
    );

  readonly openPurchaseRewards = () =>
    this.open('Redeem Rewards', () =>
      import('./purchase/purchase-rewards-modal.component').then((m) => m.PurchaseRewardsModalComponent),
    );

  readonly openTransferBalance = () =>
    this.open('Transfer Balance', () =>
      import('./balance-transfer/transfer-balance-modal.component').then(
        (m) => m.TransferBalanceModalComponent,
      ),
    );

  /**
   * The one sheet with bindings. `rewards` is handed over uncalled, not as the list it answers at
   * this moment, and the amount that the sheet emits goes straight to `convert`.
   */
  readonly openBankedDollars = () =>
    this.open(
      'Banked Rewards Dollars',
      () =>
        import('./banked-dollars/banked-dollars-modal.component').then((m) => m.BankedDollarsModalComponent),
      {
        inputs: { displayRewardsDollars: this.bankedDollars.rewards },
        on: { clickedRedeem: (amount) => this.bankedDollars.convert(amount) },
      },
    );

  /**
   * `T` ties the bindings to the loaded component, so the compiler can check inputs and outputs
   * against it.
   */
  private async open<T>(
    name: string,
    load: () => Promise<Type<T>>,
    bindings: Bindings<T> = {},
  ): Promise<void> {
    // If the download rejects, no sheet opens and the rejection reaches whoever called the opener.
    await this.sheets.open(await this.progress.download(load), { name, ...bindings });
  }
}
