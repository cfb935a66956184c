/*
 * Shows the member's profile on phones: a header with logo and greeting, then the points, then
 * links and the configured sections. The base class loads the rewards and sets the way back when
 * the component is constructed; this class adds the signals that the template reads. Header and
 * points wait for the branding, while the navigation section is drawn at once.
 */
import { Component, computed } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { loyaltyLogo } from '@app/records/cms/branding';
import { DashboardNavigationSectionComponent } from '@app/pages/loyalty/dashboard-navigation-section.component';
import { LoyaltyPointsBalanceInfoComponent } from '@app/pages/loyalty/loyalty-points-balance-info.component';
import { LoyaltyTierProgressComponent } from '@app/pages/loyalty/loyalty-tier-progress.component';
import { injectAwaitsPoints, injectShowsTiers } from '@app/pages/loyalty/tier-progress';
import { ProfileBaseComponent } from './profile-base.component';
import { ProfileSectionsComponent } from './profile-sections.component';

/**
 * The place for the points takes the first case that holds: tiers, then a plain balance, then a
 * skeleton while points are still awaited. If reading them fails, no case is left and the place
 * closes without a gap. The heading falls back to "Points Balance" when the balance names no unit;
 * a unit "stars" is shown as "Stars Balance" through the style.
 */
@Component({
  selector: 'app-mobile-profile',
  imports: [
    DashboardNavigationSectionComponent,
    LoyaltyPointsBalanceInfoComponent,
    LoyaltyTierProgressComponent,
    ProfileSectionsComponent,
    RouterLink,
  ],
  template: `
    @if (app().branding) {
      <header>
        @if (logo(); as logo) {
          <img [src]="logo" alt="Loyalty Club Logo" />
        }
        @if (user()?.firstName; as firstName) {
          <h1>Hello, {{ firstName }}</h1>
        } @else {
          <a [routerLink]="login">Sign In</a>
        }
      </header>
      @if (showsTiers()) {
        <app-loyalty-tier-progress layout="mobileCard" />
      } @else if (balances(); as balances) {
        <section class="ov-card">
          <h2>{{ balances.pointsUnit || 'Points' }} Balance</h2>
          <app-loyalty-points-balance-info [balances]="balances" />
          @if (user()?.userAsBarcode; as code) {
            <small>#{{ code }}</small>
          }
        </section>
      } @else if (awaitsPoints()) {
        <div class="ov-skeleton"></div>
      }
    }
    <app-dashboard-navigation-section />
    @if (app().mainSettings?.loyalty_sections?.length) {
      <app-profile-sections />
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
      padding-block: var(--ov-space-2);
    }

    header {
      display: flex;
      gap: var(--ov-space-2);
      align-items: center;
      justify-content: space-between;
      min-height: 40px;
    }

    img {
      max-width: min(200px, 50%);
      max-height: 40px;
    }

    h1 {
      margin: 0;
      font-size: 1.25rem;
      overflow-wrap: anywhere;
    }

    .ov-skeleton {
      height: 180px;
    }

    .ov-card {
      padding: var(--ov-space-2);
    }

    h2 {
      margin-bottom: var(--ov-space-1);
      font-size: 1rem;
      text-transform: capitalize;
    }

    small {
      color: var(--ov-text-soft);
    }
  `,
  host: { class: 'container' },
})
export class MobileProfileComponent extends ProfileBaseComponent {
  /**
   * The whole slice is selected because the template needs both the branding and the main settings
   * from it.
   */
  protected readonly app = this.store.selectSignal(({ app }) => app);
  /**
   * Null until the points have been read, which lets the template fall through to the skeleton.
   */
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  protected readonly awaitsPoints = injectAwaitsPoints();
  protected readonly showsTiers = injectShowsTiers();
  /**
   * Follows the branding, which may arrive after the component was created. Without a logo the
   * template leaves the image out.
   */
  protected readonly logo = computed(() => loyaltyLogo(this.app().branding));
  protected readonly login = pageSlug('login');
}
