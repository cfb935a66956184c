import { Injectable, inject } from '@angular/core';
import { SheetService } from '@app/core/ui/sheet.service';
import { AccountActivityModalComponent } from './activity/account-activity-modal.component';
import { CompleteRewardBalancesModalComponent } from './balances/complete-reward-balances-modal.component';
import { TransferBalanceModalComponent } from './balance-transfer/transfer-balance-modal.component';
import { BankedDollarsModalComponent } from './banked-dollars/banked-dollars-modal.component';
import { BankedDollars } from './banked-dollars/banked-dollars.service';
import { InboxModalComponent } from './inbox/inbox-modal.component';
import { LoyaltyInstructionsModalComponent } from './loyalty-instructions-modal.component';
import { OffersModalComponent } from './offers/offers-modal.component';
import { PurchaseRewardsModalComponent } from './purchase/purchase-rewards-modal.component';

/** Opens what members can do and see in their loyalty program as sheets. */
@Injectable({ providedIn: 'root' })
export class LoyaltySheets {
  private readonly sheets = inject(SheetService);
  private readonly bankedDollars = inject(BankedDollars);

  openAccountActivity(): void {
    this.sheets.open(AccountActivityModalComponent, { name: 'Activity' });
  }

  openInbox(): void {
    this.sheets.open(InboxModalComponent, { name: 'Inbox' });
  }

  openLoyaltyInfo(): void {
    this.sheets.open(LoyaltyInstructionsModalComponent, { name: 'Program Details' });
  }

  openOffers(): void {
    this.sheets.open(OffersModalComponent, { name: 'Offers' });
  }

  openBalances(): void {
    this.sheets.open(CompleteRewardBalancesModalComponent, { name: 'Reward Balances' });
  }

  openPurchaseRewards(): void {
    this.sheets.open(PurchaseRewardsModalComponent, { name: 'Redeem Rewards' });
  }

  openTransferBalance(): void {
    this.sheets.open(TransferBalanceModalComponent, { name: 'Transfer Balance' });
  }

  openBankedDollars(): void {
    this.sheets.open(BankedDollarsModalComponent, {
      name: 'Banked Rewards Dollars',
      inputs: { displayRewardsDollars: this.bankedDollars.rewards },
      on: { clickedRedeem: (amount) => this.bankedDollars.convert(amount) },
    });
  }
}
