/*
 * Runs single steps of the app's start against a sample backend, each called in an injection
 * context, and checks the store, the browser's storage, the address or a spy. Some tests play an
 * earlier visit first: they start the app, reset the test module and start again, so that the
 * second start finds what the first has left. Answers prepared with `answerNext` must be set
 * before the start that asks for them. Other tests play a second tab by changing `localStorage`
 * themselves and then dispatching the event that a browser would send.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { FacebookLoginService } from '@app/core/platform/facebook-login.service';
import { remembered } from '@app/core/storage/remembered';
import { SavedAddress } from '@app/records/saved-address';
import { SetAddressSearch } from '@app/actions/location.actions';
import { ClearOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { brinworthWithTastyIgniter } from '@sample-backend/brands/brinworth/with-tastyigniter';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, cash, home, placeOrder, riverside, run, savedCard, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { restoreFirstOrder } from './first-order';
import { keepReferralToken } from './referral-token';
import { loadReturnedPageAnew } from './returned-page';
import { signInGuestsOfFacebook } from './sign-in-guests-of-facebook';
import { followSignOutElsewhere } from './sign-out-elsewhere';

const { main_settings, vendor_setup } = brinworth.collections;

it.each([
  ['everywhere', '/', riverside, 1],
  ['but at tables', '/?mode=tableside&location=101&tablenumber=7', undefined, 0],
])('takes up the last basket and the guest’s places %s', async (_, path, locationID, placeCount) => {
  // This is the earlier visit, which leaves a basket behind. The reset that follows drops its
  // services and store.
  await startOrder(await startApp());
  TestBed.resetTestingModule();
  const place = { orderType: 'pickup', address: {}, location: { locationID: riverside } } as SavedAddress;
  localStorage.setItem('savedAddresses', JSON.stringify([place]));

  // At brands with accounts, restoring the member also restores the basket.
  const setup = { ...vendor_setup, user_provider: 'none' };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
  const app = await startApp({ path });
  TestBed.runInInjectionContext(restoreFirstOrder);
  await app.settled();
  await vi.waitFor(() => {
    const { order, location } = app.store.snapshot;
    // Without an order this is undefined, just what is expected at a table. On the next line a
    // missing list of places counts as empty.
    expect(order.order?.location.locationID).toBe(locationID);
    expect(location.userSavedAddress ?? []).toHaveLength(placeCount);
  });
});

// The basket of the second one has the id "".
it.each([brinworth, brinworthWithTastyIgniter])(
  'shows the receipt at a table of $projectKey if the page is loaded anew before the payment is answered',
  async ({ projectKey: brand, collections }) => {
    const before = await startApp({ brand });
    await startOrder(before);
    const { orderID: basketID } = await addProduct(before);
    // Placing the order may change the session's storage. The copy is laid over it afterwards, so
    // that the page finds its entries as they were before the payment was answered.
    const visit = { ...sessionStorage };
    const { orderID } = await placeOrder(before, cash);
    Object.assign(sessionStorage, visit);
    // Marks the basket as paid, as far as this page can know it: it hasn't heard of the order yet.
    remembered.paidBasketID.set(basketID);
    TestBed.resetTestingModule();

    const setup = { ...collections.vendor_setup, user_provider: 'none' };
    await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
    const app = await startApp({ brand, path: '/?mode=tableside&location=101&tablenumber=7' });
    TestBed.runInInjectionContext(restoreFirstOrder);
    // The address has the id of the order, although the id remembered as paid is the basket's.
    await vi.waitFor(() => expect(app.inject(Router).url).toBe(`/checkout/confirmation/${orderID}`));
    expect(app.store.snapshot.order.order).toBeNull();
  },
);

it('keeps Google’s referral for thirty days', async () => {
  // Only the date is faked, and months count from 0, so this is 20 March. Thirty days later is 19
  // April, and the expected expiry is the start of that day, without the half past three.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2026, 2, 20, 15, 30) });
  // The plus in the token is encoded, since a bare one in a query would be read as a space. It is
  // stored decoded, as "a+b". The other parameter and the fragment must survive when the token is
  // taken out of the address.
  jsdom.reconfigure({ url: 'http://localhost/menu/riverside?utm=x&rwg_token=a%2Bb#dishes' });
  TestBed.runInInjectionContext(keepReferralToken);
  await vi.waitFor(() =>
    expect({ ...localStorage }).toEqual({
      'CapacitorStorage.rwg_token': 'a+b',
      'CapacitorStorage.rwg_token_expiration': new Date(2026, 3, 19).toISOString(),
    }),
  );
  expect(location.href).toBe('http://localhost/menu/riverside?utm=x#dishes');
});

/**
 * Storage events name the full key, with the prefix under which the preferences are stored.
 */
const memberKey = `CapacitorStorage.${PreferencesKey.MEMBER}`;

it.each([
  ['at once', () => new StorageEvent('storage', { key: memberKey })],
  ['when the browser brings the page back', () => new PageTransitionEvent('pageshow', { persisted: true })],
])('makes a guest of a member who signs out in another tab %s, and keeps the basket', async (_, notice) => {
  const app = await startApp();
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await startOrder(app);
  await run(app, new SetAddressSearch({ formattedAddress: '12 Ferry Lane', addressComponents: home }));
  await app.settled();
  TestBed.runInInjectionContext(followSignOutElsewhere);

  // Browsers send `storage` events only to the other tabs, not to the one that makes the change.
  // So the test both empties the storage and dispatches the notice, in this order, since the
  // storage has already changed when a tab hears of it.
  localStorage.clear();
  window.dispatchEvent(notice());

  await vi.waitFor(() => expect(app.store.snapshot.user.user?.isGuest).toBe(true));
  await app.settled();
  expect(app.store.snapshot.order.order?.location.locationID).toBe(riverside);
  // The address was the member's, so unlike the basket it must not pass to the guest.
  expect(app.store.snapshot.location.addressSearch).toBeNull();
});

it('starts anew when somebody else signs in in another tab, but not for a new token', async () => {
  const restart = vi.fn();
  const app = await startApp({ providers: [{ provide: AppRestartService, useValue: { restart } }] });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  TestBed.runInInjectionContext(followSignOutElsewhere);
  // The timeout gives the notice a turn of the event loop to take effect. Without it, the check
  // that nothing has restarted could pass merely because it came too early.
  const hear = async (key: string) => {
    window.dispatchEvent(new StorageEvent('storage', { key }));
    await new Promise((resolve) => setTimeout(resolve));
  };

  localStorage.setItem(`CapacitorStorage.${PreferencesKey.OLO_AUTH_TOKEN}`, 'new');
  await hear(`CapacitorStorage.${PreferencesKey.OLO_AUTH_TOKEN}`);
  // The member's key is announced although its value is the same. So it is the member that
  // decides, not the notice.
  await hear(memberKey);
  expect(restart).not.toHaveBeenCalled();

  localStorage.setItem(memberKey, 'ben@example.com');
  await hear(memberKey);
  expect(restart).toHaveBeenCalledOnce();
});

it('shows a payment’s outcome before it starts anew for another member', async () => {
  const restart = vi.fn();
  const app = await startApp({ providers: [{ provide: AppRestartService, useValue: { restart } }] });
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app);
  await addProduct(app);
  TestBed.runInInjectionContext(followSignOutElsewhere);

  // Holds the answer to the order back, so that the other member can sign in while the payment is
  // running.
  const release = holdUp(/submit$/);
  const placed = placeOrder(app, savedCard);
  // The request must be out before the member changes. Otherwise the change might meet no running
  // payment, and the app would restart at once.
  await untilAsked(/submit$/);
  localStorage.setItem(memberKey, 'ben@example.com');
  window.dispatchEvent(new StorageEvent('storage', { key: memberKey }));
  await new Promise((resolve) => setTimeout(resolve));
  release();
  await placed;
  await app.settled();
  // The payment is answered by now, but a restart would take the confirmation away before the
  // guest has seen it.
  expect(restart).not.toHaveBeenCalled();

  // The confirmation is open.
  await run(app, new ClearOrder());
  // Clearing the order ends the wait for the payment, and the restart that was put off follows
  // once.
  expect(restart).toHaveBeenCalledOnce();
});

// At kiosks and tables the page is hidden and started anew. An ordinary visit comes back as it
// was, with no style set and no restart.
it.each([
  ['/?mode=kiosk&location=101', 'none', 1],
  ['/?mode=tableside&location=101&tablenumber=7', 'none', 1],
  ['/', '', 0],
])(
  '%s: what was typed on a page doesn’t come back from the browser’s cache',
  async (path, display, times) => {
    const app = await startApp({ path });
    const restart = vi.spyOn(app.inject(AppRestartService), 'restart').mockReturnValue();
    TestBed.runInInjectionContext(loadReturnedPageAnew);
    const tell = (event: string, persisted: boolean) =>
      window.dispatchEvent(new PageTransitionEvent(event, { persisted }));

    // An ordinary load sends `pageshow` too, but with `persisted` false, and must not restart the
    // app.
    tell('pageshow', false);
    expect(restart).not.toHaveBeenCalled();
    // The page is hidden on its way into the cache, so that it comes back blank and what was typed
    // doesn't show before the restart.
    tell('pagehide', true);
    expect(document.body.style.display).toBe(display);
    tell('pageshow', true);
    expect(restart).toHaveBeenCalledTimes(times);
    // The tests share one document, so a body left hidden would carry over into the next one.
    document.body.removeAttribute('style');
  },
);

// It takes both, a referrer at Facebook and an app id. The second and third rows each lack one of
// them.
it.each([
  ['https://www.facebook.com/', '1', 1],
  ['https://www.facebook.com/', null, 0],
  ['https://example.com/', '1', 0],
])('signs guests from %s in with Facebook (app %s)', async (referrer, fb_app_id, calls) => {
  vi.spyOn(document, 'referrer', 'get').mockReturnValue(referrer);
  await answerNext({ call: 'main_settings', status: 200, body: { data: { ...main_settings, fb_app_id } } });
  const facebook = { prepare: () => {}, logIn: vi.fn(async () => null) };
  await startApp({ providers: [{ provide: FacebookLoginService, useValue: facebook }] });

  TestBed.runInInjectionContext(signInGuestsOfFacebook);
  // The download of the sign-in takes a moment.
  await import('@app/pages/account/sign-in/auth.service');
  // Leaves time for the sign-in to be called, and for a wrong call to show up in the rows that
  // expect none.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(facebook.logIn).toHaveBeenCalledTimes(calls);
});
