/*
 * Lays out three columns: the way back, the title, and the buttons for help and the account.
 * Title, user and way back come from the parent, the brand's settings from the store. The outer
 * columns share the free space evenly, which keeps the title in the middle until one of them needs
 * more room. The bell hands the press to the help service; the account button goes through
 * goToLogin(), which sends guests to sign in and members to their profile.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CapitalizePipe } from '@app/core/pipes/text.pipes';
import { Order } from '@app/records/order';
import { User } from '@app/records/user';
import { TableHelpService } from '@app/pages/tableside/table-help.service';
import { AppStore } from '@app/actions/app-store';
import { BackButtonComponent } from './back-button.component';

/** The bar above the pages of guests who order at their table. */
@Component({
  selector: 'app-tableside-header-bar',
  imports: [BackButtonComponent, CapitalizePipe],
  template: `
    <div class="side">
      @if (routeBack()) {
        <app-back-button [route]="routeBack()" />
      }
    </div>
    <b class="title">{{ title() | capitalize }}</b>
    <div class="side">
      @if (app().mainSettings?.allow_call_to_server && title() !== 'Welcome') {
        <button type="button" class="ov-icon-btn" (click)="help.needHelpClicked()">
          <span role="img" aria-label="Call To Server Icon" class="bell"></span>
        </button>
      }
      @let guest = user();
      @if (guest && app().vendorSetup?.user_provider !== 'none') {
        <button type="button" class="account" (click)="goToLogin()">
          <i class="bi bi-{{ guest.isGuest ? 'person' : 'person-fill' }}" aria-hidden="true"></i>
          {{ guest.isGuest ? 'Sign In' : 'Profile' }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(max-content, 1fr) minmax(0, auto) minmax(max-content, 1fr);
      align-items: center;
      min-height: calc(56px + var(--ion-safe-area-top));
      padding: var(--ion-safe-area-top) var(--ov-space-1) 0;
      background: var(--ion-color-secondary);
      color: var(--ion-color-secondary-txt, var(--ion-color-secondary-contrast));
    }

    .title {
      overflow: hidden;
      text-overflow: ellipsis;
      text-transform: uppercase;
      white-space: nowrap;
    }

    .side:last-child {
      display: flex;
      justify-content: end;
    }

    .bell {
      width: 26px;
      height: 26px;
      background: currentColor;
      mask: url('/assets/icons/cts-icon-white.svg');

      // The system's high-contrast colours would hide it.
      @media (forced-colors: active) {
        background: CanvasText;
      }
    }

    .account {
      display: grid;
      justify-items: center;
      align-content: center;
      min-width: 44px;
      min-height: 44px;
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font-size: 0.625rem;
      font-weight: 600;
    }

    .account i {
      font-size: 1.5rem;
    }
  `,
})
export class TablesideHeaderBarComponent {
  /**
   * Compared as it comes, before the pipe changes its letters: exactly Welcome hides the bell.
   */
  readonly title = input.required<string | null>();
  /** The address that the back button leads to; "" hides the button. */
  readonly routeBack = input.required<string>();
  /**
   * Without a user there is no account button, nor with a user_provider of 'none'.
   */
  readonly user = input.required<User | null>();
  readonly order = input.required<Order | null>();

  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  protected readonly help = inject(TableHelpService);
  /**
   * Settings may still be missing: then the bell stays away, since it needs a yes, but the account
   * button can show, since just 'none' rules it out.
   */
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected goToLogin(): void {
    // The button is drawn only for a user, so the input isn't null at a press.
    if (this.user()!.isGuest) {
      // Merging keeps the parameters of the current address: from
      // /?mode=tableside&location=101&tablenumber=7 the guest gets to the login page with these
      // three and returnUrl=/ besides. Without it, the mode and the table would drop out of the
      // address.
      this.router.navigate([pageSlug('login')], {
        queryParams: { returnUrl: '/' },
        queryParamsHandling: 'merge',
      });
    } else {
      this.navigation.navigateToProfilePage();
    }
  }
}
