import { Injectable, inject } from '@angular/core';
import { ActivationEnd, Data, NavigationExtras, Params, Router } from '@angular/router';
import { BehaviorSubject, filter } from 'rxjs';
import { remembered } from '@app/core/storage/remembered';
import { BackButtonService } from './back-button.service';
import { PageKey, pageSlug } from './route-slugs';
import { takeOverEntry } from './take-over-entry';

/** Knows every page's address. Opens pages, and gives addresses for links. */
@Injectable({ providedIn: 'root' })
export class NavigationService {
  private readonly router = inject(Router);
  private readonly backButton = inject(BackButtonService);

  readonly sideNavVisible$ = new BehaviorSubject(true);
  /** The data of the current route. */
  readonly routeData$ = new BehaviorSubject<Data>({});
  readonly currentURL$ = new BehaviorSubject('');

  constructor() {
    this.router.events
      .pipe(filter((event) => event instanceof ActivationEnd))
      .subscribe(({ snapshot: route }) => {
        while (route.firstChild) route = route.firstChild;
        this.routeData$.next(route.data);
        this.currentURL$.next(this.router.url);
      });
  }

  navigateToHomePage = (mode?: string, locationID?: string) =>
    this.open('home', [], { queryParams: { mode, locationID } });
  /** Restarts the kiosk at its restaurant. */
  navigateToKioskStartOrderPage = (locationID: string) =>
    this.open('home', [], { queryParams: { mode: 'kiosk', location: locationID } });
  getHomePageSlug = () => pageSlug('home');
  navigateToMorePage = () => this.open('more');
  navigateToWelcomePage = () => this.open('welcome');
  getWelcomePageSlug = () => pageSlug('welcome');
  navigateToPrivacyPolicyPage = () => this.open('privacyPolicy');
  getPrivacyPolicyPageSlug = () => pageSlug('privacyPolicy');
  navigateToTermsAndConditionsPage = () => this.open('termsAndConditions');
  getTermsAndConditionsPageSlug = () => pageSlug('termsAndConditions');
  navigateToBrowserWrapperPage = () => this.open('browserWrapper');
  navigateTo404Page = () => this.open('error');
  get404PageSlug = () => pageSlug('error');

  navigateToLocationsPage = (isHome = false) =>
    this.open('locations', [], { fragment: isHome ? 'home' : undefined });
  navigateToPickupLocationsPage = (isFromMenu = false) => this.openLocationsFor('pickup', isFromMenu);
  navigateToDeliveryLocationsPage = (isFromMenu = false) => this.openLocationsFor('delivery', isFromMenu);
  getLocationsPageSlug = () => pageSlug('locations');
  navigateToLocationDetailsPage = (location: string) => this.open('locations', [location]);
  getLocationDetailsPageSlug = (location: string) => pageSlug('locations', location);

  /**
   * If a part of the address is missing, those after it are left out. Both basket values are given if the
   * guest changes a line of the basket.
   */
  navigateToMenuPage = (
    location: string,
    category?: string | null,
    product?: string | null,
    modify?: 'modify' | null,
    basketProd?: string | null,
    basketProdID?: string | null,
  ) => {
    const segments = [location];
    for (const segment of [category, product, modify]) {
      if (!segment) return this.open('menu', segments);
      segments.push(segment);
    }
    const queryParams = basketProd && basketProdID ? { basketProd, basketProdID } : null;
    return this.open('menu', segments, { queryParams });
  };
  navigateToMenuPageDeleteParams = this.navigateToMenuPage;
  getMenuPageSlug = () => pageSlug('menu');

  /** Some vendors give the basket an id only when it is placed. Until then it is "". */
  navigateToCartPage = (orderID: string) => this.open('cart', [orderID || 'basket']);
  navigateToCartPageDeleteParams = this.navigateToCartPage;
  getCartPageSlug = (orderID: string) => pageSlug('cart', orderID);
  navigateToUpsellPage = () => this.open('upsell');
  getUpsellPageSlug = () => pageSlug('upsell');
  navigateToCheckoutPage = () => this.open('checkout');
  getCheckoutPageSlug = () => pageSlug('checkout');
  navigateToConfirmationPage = (orderID: string) => this.open('confirmation', [orderID]);
  /** For guests who have added to a group order. Its host may still have to pay. */
  navigateToGroupConfirmationPage = (orderID: string) =>
    this.open('confirmation', [orderID], { queryParams: { group: true } });
  getConfirmationPageSlug = (orderID: string) => pageSlug('confirmation', orderID);

  navigateToStartGroupOrderPage = () => this.open('startGroupOrder');
  navigateToGroupOrderDetailsPage = () => this.open('groupOrderDetails');
  navigateToUpdateGroupOrderPage = (groupOrderID: string) => this.open('updateGroupOrder', [groupOrderID]);
  navigateToJoinGroupOrderPage = (groupOrderID: string) => this.open('joinGroupOrder', [groupOrderID]);

  /** The guest goes to `returnUrl` after signing in. `params` are the answer of a vendor's sign-in page. */
  navigateToLoginPage = (returnUrl?: string, params: Params = {}) =>
    this.open('login', [], { queryParams: { returnUrl, ...params } });
  getLoginPageSlug = () => pageSlug('login');
  navigateToCreateAccountPage = () => this.open('createAccount');
  getCreateAccountPageSlug = () => pageSlug('createAccount');
  navigateToForgotPasswordPage = () => this.open('forgotPassword');
  getForgotPasswordPageSlug = () => pageSlug('forgotPassword');
  navigateToAccountPage = () => this.open('account');
  getAccountPageSlug = () => pageSlug('account');

  navigateToProfilePage = () => this.open('profile');
  getProfilePageSlug = () => pageSlug('profile');
  /** The member goes to `returnUrl` when the data are complete. */
  navigateToIncompleteProfilePage = (returnUrl?: string) =>
    this.open('incompleteProfile', [], { queryParams: { returnUrl } });
  navigateToEditProfilePage = () => this.open('editProfile');
  getEditProfilePageSlug = () => pageSlug('editProfile');
  navigateToInboxPage = () => this.open('inbox');
  getInboxPageSlug = () => pageSlug('inbox');
  navigateToPreviousOrdersPage = () => this.open('previousOrders');
  getPreviousOrdersPageSlug = () => pageSlug('previousOrders');
  navigateToSavedCardsPage = () => this.open('savedCards');
  getSavedCardsPageSlug = () => pageSlug('savedCards');
  navigateToActivityPage = () => this.open('activity');
  getActivityPageSlug = () => pageSlug('activity');
  navigateToRewardsPage = () => this.open('rewards');
  getRewardsPageSlug = () => pageSlug('rewards');
  /** Opens the rewards page with its dialog about earning points. */
  navigateToEarnModal = () => this.open('rewards', [], { fragment: 'earn' });

  /**
   * Returns the guest to the page that asked them to sign in. Works only once, and answers false if there is
   * no such page.
   */
  handlePostLoginNavigation(): boolean {
    const url = remembered.returnUrl.get();
    if (!url) return false;
    remembered.returnUrl.clear();
    this.router.navigateByUrl(url);
    return true;
  }

  /**
   * The answer of a guard that leads to another page: `refuse(() => navigation.navigateToHomePage())`. If the
   * guest has gone back to the closed page, the one before it opens instead.
   */
  refuse(lead: () => unknown): false {
    if (!this.backButton.passOver()) lead();
    return false;
  }

  toggleSideNav(isVisible = !this.sideNavVisible$.value): void {
    this.sideNavVisible$.next(isVisible);
  }

  private openLocationsFor(switchTo: 'pickup' | 'delivery', isFromMenu: boolean) {
    return this.open('locations', [], {
      queryParams: { switchTo },
      fragment: isFromMenu ? 'menu' : undefined,
    });
  }

  /** Each value becomes one segment of the address, even if it contains a slash. */
  private open(page: PageKey, values: string[] = [], extras?: NavigationExtras): Promise<boolean> {
    return this.router.navigate([pageSlug(page), ...values], { ...takeOverEntry(this.router), ...extras });
  }
}
