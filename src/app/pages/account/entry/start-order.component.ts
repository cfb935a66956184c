import { Component, DestroyRef, inject, untracked } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { PlatformService } from '@app/core/platform/platform.service';
import { Location, slugOf } from '@app/records/location';
import { User } from '@app/records/user';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { SetLoyaltyLocations } from '@app/actions/user.actions';
import { filter, take } from 'rxjs';
import { AuthService } from '../sign-in/auth.service';
import { FormSwitcherComponent } from './form-switcher.component';
import { readReturnUrl, returnToOrder } from './return-address';

/** Title and way back, by the last part of the address. */
const pages: Record<string, [string, string]> = {
  login: ['Login', pageSlug('home')],
  'create-account': ['Create Account', pageSlug('home')],
  'forgot-password': ['Forgot Password', pageSlug('login')],
};

/** Where guests sign in or join. Members are led on to where they wanted to go. */
@Component({
  selector: 'app-start-order',
  imports: [CssUrlPipe, FormSwitcherComponent],
  template: `
    @let picture = theme()?.[0]?.user_onboarding_background;
    <div class="picture" [style.background-image]="picture && (picture.data.full_url | cssUrl)"></div>
    @if (user()?.isGuest) {
      <app-form-switcher />
    }
  `,
  styles: `
    :host {
      display: grid;
    }

    .picture {
      display: none;
      background: center / cover no-repeat;
    }

    @media (min-width: 1200px) {
      :host {
        grid-template-columns: 1fr 1fr;
      }

      .picture {
        display: block;
      }
    }
  `,
})
export class StartOrderComponent {
  private readonly store = inject(AppStore);
  private readonly router = inject(Router);
  private readonly navigation = inject(NavigationService);
  private readonly auth = inject(AuthService);
  private readonly isNative = inject(PlatformService).isNative;

  protected readonly theme = this.store.selectSignal(({ app }) => app.theme);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  /** Where to go on after the sign-in. */
  private returnUrl = '';
  /** The member was on a page of the account, and returns to it also with a basket. */
  private hasExpired = false;

  constructor() {
    const { snapshot, queryParams } = inject(ActivatedRoute);
    this.auth.errorMessage.set('');
    this.auth.isLandingPageOpen = true;
    inject(DestroyRef).onDestroy(() => (this.auth.isLandingPageOpen = false));
    // If this fails, the sign-up form doesn't ask for a favorite restaurant.
    this.store.tryRun(new SetLoyaltyLocations());
    const [title, routeBack] = pages[snapshot.url[0].path];
    inject(PageService).initialization(title, this.receipt ?? routeBack);

    queryParams.pipe(takeUntilDestroyed()).subscribe(({ returnUrl, code, state, expired }) => {
      this.hasExpired = !!expired;
      if (returnUrl) this.returnUrl = readReturnUrl(returnUrl);
      if (code) this.auth.signInWithToken(code, location.href.split('?')[0], state);
    });
    this.store
      .select(({ user }) => user.user)
      .pipe(
        filter((user) => !!user && !user.isGuest),
        take(1),
        takeUntilDestroyed(),
      )
      .subscribe((member) => this.leadOn(member!));
    this.store
      .select(({ order }) => order.order?.location)
      .pipe(takeUntilDestroyed())
      .subscribe((restaurant) => restaurant && this.goOnWithOrder(restaurant));
  }

  /** The address of the receipt from which a guest has asked for past orders. */
  private get receipt(): string | undefined {
    const { previousNavigation } = untracked(this.router.currentNavigation) ?? {};
    const address = previousNavigation?.finalUrl?.toString();
    return address?.startsWith(pageSlug('confirmation', '')) ? address : undefined;
  }

  private goOnWithOrder(restaurant: Location): void {
    const isFromHome = this.returnUrl === pageSlug('home');
    this.store.dispatch(
      new SetRouteBack(isFromHome ? this.returnUrl : pageSlug('menu', restaurant.locationID)),
    );
    // With the slug it is the address that the menu had before, so that Back doesn't show the menu twice.
    if (!this.hasExpired) this.returnUrl = returnToOrder(this.returnUrl, slugOf(restaurant));
  }

  private leadOn({ phoneNumber }: User): Promise<boolean> {
    const { app, user } = this.store.snapshot;
    if (user.thirdPartyWrapped) return this.navigation.navigateToLocationsPage();
    // The profile page asks for the missing phone number.
    if (!phoneNumber) return this.navigation.navigateToProfilePage();
    // The Back button then skips this page.
    if (this.returnUrl) return this.router.navigateByUrl(this.returnUrl, { replaceUrl: true });

    const isImproved = app.mainSettings?.mobile_app_layout === 'improved';
    return isImproved && this.isNative
      ? this.navigation.navigateToWelcomePage()
      : this.navigation.navigateToProfilePage();
  }
}
