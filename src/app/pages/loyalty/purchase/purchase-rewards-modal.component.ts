/*
 * Frames the reward shop as a sheet with logo, balance and instructions. Everything shown comes
 * from the store's app and user state, and this class requests nothing itself. The content waits
 * for the branding, and the shop also waits for the balances. When the shop reports a purchase,
 * the sheet closes.
 */
import { Component, computed, inject } from '@angular/core';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { SheetService } from '@app/core/ui/sheet.service';
import { loyaltyLogo } from '@app/records/cms/branding';
import { AppStore } from '@app/actions/app-store';
import { PurchaseableRewardsComponent } from './purchaseable-rewards.component';

/** Sells rewards for points. */
@Component({
  selector: 'app-purchase-rewards-modal',
  imports: [PurchaseableRewardsComponent, SheetPageComponent],
  template: `
    @let texts = app().textField;
    <app-sheet-page [heading]="texts?.purchase_rewards_copy || 'Purchase Rewards'">
      @if (app().branding) {
        <div class="intro">
          @if (logo(); as logo) {
            <img [src]="logo" alt="brand logo" />
          }
          <h1>Redeem Rewards</h1>
          @if (balances(); as balances) {
            @let unit = balances.pointsUnit || 'Points';
            <p class="text-capitalize">
              {{ unit }} Balance: <b>{{ balances.points ?? 0 }} {{ unit }}</b>
            </p>
          }
          @if (texts) {
            <section>
              <h2>{{ texts.purchase_rewards_instructions_title_copy }}</h2>
              <p class="ov-plain-text">{{ texts.purchase_rewards_instructions_copy }}</p>
            </section>
          }
        </div>
        @if (balances()) {
          <app-purchaseable-rewards layout="pairs" (purchased)="close()" />
        }
      }
    </app-sheet-page>
  `,
  styles: `
    .intro {
      display: grid;
      gap: var(--ov-space-2);
      justify-items: center;
      margin-bottom: var(--ov-space-3);
      text-align: center;
      text-wrap: balance;
    }

    img {
      max-width: 66%;
      max-height: 88px;
    }

    h1 {
      font-size: 1.5rem;
    }

    h2 {
      font-size: 1rem;
    }

    p {
      margin: 0;
    }
  `,
})
export class PurchaseRewardsModalComponent {
  private readonly store = inject(AppStore);
  private readonly sheets = inject(SheetService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * Empty balances hide both the balance line and the shop. Balances without a points value show
   * as 0, and without a unit as Points, so the line then reads Points Balance: 0 Points.
   */
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  /**
   * Computed from the branding, so it follows when the branding arrives later. Without a logo the
   * image is left out.
   */
  protected readonly logo = computed(() => loyaltyLogo(this.app().branding));

  /**
   * Called only through the shop's purchased event, so a failed purchase leaves the sheet open for
   * another try.
   */
  protected close(): void {
    this.sheets.close(PurchaseRewardsModalComponent);
  }
}
