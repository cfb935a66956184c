/*
 * Opens pages through the real Angular router and compares the address it arrives at with the
 * expected one. A single catch-all route accepts any address, so only the way the service builds
 * addresses is under test, not the app's route tables. The results are read from the service's own
 * subjects, which it fills whenever a route is activated.
 */
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { NavigationService } from './navigation.service';

describe('NavigationService', () => {
  function start(): NavigationService {
    // The empty `children` make this a valid route without a component. Its `data` are what
    // `routeData$` must hold after each navigation.
    const routes = [{ path: '**', children: [], data: { title: 'Any page' } }];
    TestBed.configureTestingModule({ providers: [provideRouter(routes)] });
    return TestBed.inject(NavigationService);
  }

  // The menu address ends at the first missing part: with a null category, "classic" is dropped
  // and `/menu/12` remains. The basket values appear only behind `modify`, and only as a pair, so
  // "7" alone adds nothing.
  it.each<[string, (navigation: NavigationService) => Promise<boolean>]>([
    ['/', (to) => to.navigateToHomePage()],
    ['/?mode=tableside&locationID=12', (to) => to.navigateToHomePage('tableside', '12')],
    ['/?mode=kiosk&location=12', (to) => to.navigateToKioskStartOrderPage('12')],
    ['/user/create-account', (to) => to.navigateToCreateAccountPage()],
    ['/profile/rewards#earn', (to) => to.navigateToEarnModal()],
    ['/locations#home', (to) => to.navigateToLocationsPage(true)],
    ['/locations?switchTo=pickup#menu', (to) => to.navigateToPickupLocationsPage(true)],
    ['/cart/1%2F2', (to) => to.navigateToCartPage('1/2')],
    ['/cart/basket', (to) => to.navigateToCartPage('')],
    ['/menu/12', (to) => to.navigateToMenuPage('12', null, 'classic')],
    ['/menu/12/burgers/classic', (to) => to.navigateToMenuPage('12', 'burgers', 'classic', null, '7', '8')],
    [
      '/menu/12/burgers/classic/modify',
      (to) => to.navigateToMenuPage('12', 'burgers', 'classic', 'modify', '7'),
    ],
    [
      '/menu/12/burgers/classic/modify?basketProd=7&basketProdID=8',
      (to) => to.navigateToMenuPageDeleteParams('12', 'burgers', 'classic', 'modify', '7', '8'),
    ],
  ])('goes to %s', async (address, navigate) => {
    const navigation = start();
    // Starts with a query and a fragment, so that a case fails if either is carried over into the
    // new address.
    await TestBed.inject(Router).navigateByUrl('/somewhere?switchTo=delivery#else');

    await navigate(navigation);

    expect(navigation.currentURL$.value).toBe(address);
    expect(navigation.routeData$.value).toEqual({ title: 'Any page' });
  });

  it('gives addresses for links', () => {
    const navigation = start();
    expect(navigation.getHomePageSlug()).toBe('/');
    expect(navigation.getSavedCardsPageSlug()).toBe('/profile/saved-cards');
    expect(navigation.getConfirmationPageSlug('4711')).toBe('/checkout/confirmation/4711');
  });

  it('returns a guest once to the page that asked for a sign-in', async () => {
    const navigation = start();
    localStorage.setItem('returnUrl', 'group-order/start');

    navigation.handlePostLoginNavigation();
    // The method doesn't hand out the navigation's promise, so the test has to wait for the
    // address to change.
    await vi.waitFor(() => expect(navigation.currentURL$.value).toBe('/group-order/start'));

    await navigation.navigateToMorePage();
    // The first call has cleared the remembered address, so this one returns false and opens
    // nothing.
    navigation.handlePostLoginNavigation();
    await TestBed.inject(Router).navigateByUrl('/more');
    expect(navigation.currentURL$.value).toBe('/more');
  });
});
