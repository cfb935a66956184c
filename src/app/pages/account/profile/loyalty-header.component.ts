/*
 * Feeds the header's template with signals from the store, so a change of the member or of the
 * points redraws it without subscriptions. Whether the name is the main heading follows the
 * router: the path has to match exactly, so the dashboard counts and the edit page below it does
 * not.
 */
import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { cssUrl } from '@app/core/theme/style';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyTierProgressComponent } from '@app/pages/loyalty/loyalty-tier-progress.component';
import { PointsProgressDialComponent } from '@app/pages/loyalty/points-progress-dial.component';
import { injectAwaitsPoints, injectShowsTiers } from '@app/pages/loyalty/tier-progress';

/** The header of the member's pages on desktops, with the name and the points. */
@Component({
  selector: 'app-loyalty-header',
  imports: [AmountPipe, DatePipe, LoyaltyTierProgressComponent, PointsProgressDialComponent],
  templateUrl: './loyalty-header.component.html',
  styleUrl: './loyalty-header.component.scss',
})
export class LoyaltyHeaderComponent {
  /**
   * A template reaches only members of its class, so the imported function is passed on as a
   * field.
   */
  protected readonly cssUrl = cssUrl;
  private readonly store = inject(AppStore);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  /** The other pages have a heading of their own. */
  protected readonly isDashboard = isActive(pageSlug('profile'), inject(Router), { paths: 'exact' });
  /**
   * This helper and the next take no arguments and inject what they need, so they must be called
   * while the component is being constructed.
   */
  protected readonly awaitsPoints = injectAwaitsPoints();
  protected readonly showsTiers = injectShowsTiers();
}
