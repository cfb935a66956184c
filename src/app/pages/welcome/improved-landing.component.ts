/*
 * Lays out the landing page that leads with the member's points and continues with promotions and
 * past orders. Store signals and `AuthService` decide in the template which parts appear. A
 * signed-in member sees the home balance if there is one, or else the tier progress if that is
 * enabled. Wrapped mode adds an order button at the top and leaves out the past orders.
 */
import { Component, computed, inject } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { AppStore } from '@app/actions/app-store';
import { PastOrdersListComponent } from '@app/pages/account/past-orders/past-orders-list.component';
import { WelcomeHeaderComponent } from '@app/pages/account/profile/welcome-header.component';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { LoyaltyTierProgressComponent } from '@app/pages/loyalty/loyalty-tier-progress.component';
import { injectShowsTiers } from '@app/pages/loyalty/tier-progress';
import { OrderNowButtonComponent } from '@app/pages/order-start/order-now-button.component';
import { PromotionCardComponent } from '@app/pages/promotions/promotion-card.component';
import { HomeBalanceComponent } from './home-balance.component';
import { withPicture } from './visible-banners';

/** The member's points first, then deals and past orders. */
@Component({
  selector: 'app-improved-landing',
  imports: [
    CssUrlPipe,
    HomeBalanceComponent,
    LoyaltyTierProgressComponent,
    OrderNowButtonComponent,
    PastOrdersListComponent,
    PromotionCardComponent,
    WelcomeHeaderComponent,
  ],
  template: `
    <div class="top">
      <app-welcome-header />
      @if (auth.loggedIn()) {
        @if (balances()?.homeBalance; as balance) {
          <app-home-balance [balance]="balance" />
        } @else if (showsTiers()) {
          <app-loyalty-tier-progress />
        }
      }
      @if (auth.isWrapped()) {
        <app-order-now-button />
      }
    </div>
    @let picture = app().mobileAppSettings?.home_deals_background_image;
    <div class="deals" [style.background-image]="picture && (picture.data.full_url | cssUrl)">
      @if (app().banners) {
        @if (banners()[0]; as highlight) {
          <app-promotion-card class="ov-card" [banner]="highlight" />
        }
        @if (!auth.isWrapped()) {
          <app-past-orders-list />
        }
        @for (banner of banners().slice(1); track banner.index) {
          <app-promotion-card [banner]="banner" />
        }
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      min-height: 100%;
      container-type: inline-size;
    }

    .top,
    .deals {
      --side: max(var(--ov-space-2), (100cqi - 720px) / 2);
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
      align-content: start;
      padding: var(--ov-space-2) var(--side);
    }

    .deals {
      flex: 1;
      background: center / cover no-repeat;
    }

    // Guests have no past orders.
    app-past-orders-list:empty {
      display: none;
    }
  `,
})
export class ImprovedLandingComponent {
  private readonly store = inject(AppStore);
  /**
   * `loggedIn()` guards the balance and the tiers, while `isWrapped()` works independently of it,
   * so the order button of the wrapped mode also appears to someone who isn't signed in.
   */
  protected readonly auth = inject(AuthService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * Keeps the brand's order, and the template splits the list by position: the first banner is the
   * highlight above the past orders, the others follow below. If banners 0, 2 and 3 have pictures,
   * 0 is the highlight and 2 and 3 come later, tracked by their original `index`. Null banners
   * give an empty list.
   */
  protected readonly banners = computed(() => withPicture(this.app().banners));
  /**
   * May be unset, hence the `?.` in the template; without a `homeBalance` the tier progress gets
   * its chance.
   */
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  protected readonly showsTiers = injectShowsTiers();
}
