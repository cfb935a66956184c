/*
 * Lays the shared parts around whichever member page the router shows: header and footer on
 * desktops, and on phones with the classic layout a bar for ordering and, if the settings ask for
 * it, a floating check-in button. The settings and the mode decide which parts appear. The button
 * also needs a loyalty vendor other than 'none' and a signed-in member. The page gets its room for
 * the button from the settings alone, without waiting for the member.
 */
import { Component, computed, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { FooterComponent } from '@app/core/ui/footer.component';
import { AppStore } from '@app/actions/app-store';
import { SetLoyaltyLocations } from '@app/actions/user.actions';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { FabComponent } from '@app/pages/loyalty/fab.component';
import { OrderNowButtonComponent } from '@app/pages/order-start/order-now-button.component';
import { leaveWithMember } from './leave-with-member';
import { LoyaltyHeaderComponent } from './loyalty-header.component';

/** The frame around all pages of the member's area. */
@Component({
  selector: 'app-profile-dashboard',
  imports: [FabComponent, FooterComponent, LoyaltyHeaderComponent, OrderNowButtonComponent, RouterOutlet],
  template: `
    @if (settings(); as settings) {
      @let isClassicPhone = mode.mode === 'mobile' && settings.mobile_app_layout === 'classic';
      @let hasButton =
        isClassicPhone && settings.show_loyalty_checkin && auth.vendorSetup()?.loyalty_provider !== 'none';
      @if (mode.mode === 'desktop') {
        <app-loyalty-header />
      }
      <div class="page" [class.under-button]="hasButton"><router-outlet /></div>
      @if (hasButton && member(); as member) {
        <app-fab [dUser]="member" [dOrder]="order()" [isCheckin]="auth.isCheckin()" />
      }
      @if (isClassicPhone) {
        <div class="bar">
          <div class="container"><app-order-now-button /></div>
        </div>
      }
      @if (mode.mode === 'desktop' && showFooter()) {
        <app-footer />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: 1 0 auto;
      flex-direction: column;
    }

    .page {
      flex: 1 0 auto;
      min-width: 0;
    }

    // Leaves room for the floating button at the end of the page.
    .under-button {
      padding-bottom: 92px;
    }

    .bar {
      position: sticky;
      bottom: 0;
      z-index: 1000;
      padding-block: var(--ov-space-1);
      border-top: var(--ov-border);
      background: var(--ion-background-color);
    }
  `,
})
export class ProfileDashboardComponent {
  private readonly store = inject(AppStore);
  protected readonly mode = inject(ModeService);
  protected readonly auth = inject(AuthService);

  /**
   * Until the settings are there the template draws nothing, not even the outlet, so no member
   * page appears before them.
   */
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  protected readonly showFooter = this.store.selectSignal(({ app }) => app.showFooter);
  protected readonly order = this.store.selectSignal(({ order }) => order.order);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  /**
   * Compares with false so that a missing user doesn't pass for a member: without a user, isGuest
   * is undefined and the result is null. A guest gives null too, so the button is handed signed-in
   * members only.
   */
  protected readonly member = computed(() => (this.user()?.isGuest === false ? this.user() : null));

  constructor() {
    this.store.tryRun(new SetLoyaltyLocations());
    inject(PageService).initialization('Profile Dashboard', '');
    // The frame stays while the pages inside its outlet change, so this one call covers them. It
    // has to run during construction, because it injects its services and ties its subscriptions
    // to this component's end.
    leaveWithMember();
  }
}
