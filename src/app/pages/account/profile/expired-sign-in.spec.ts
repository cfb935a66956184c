/*
 * Opens a member's profile page, makes the backend end the session or refuse requests, and watches
 * whether the app restarts at the sign-in. Only an ended session may lead there; refusals, outages
 * and firewalls must leave the member signed in. A stub takes the place of the restart and records
 * the address. Further tests cover a payment in another tab and a member who leaves the page
 * during the check.
 */
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { SetLoyaltyActivity, SetPastOrders, SignIn, UpdateProfileInfo } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';

/**
 * Carries the encoded path of the page that openProfile() opens, so the sign-in can lead back to
 * it.
 */
const signIn = '/user/login?returnUrl=%2Fprofile%2Fedit&expired=true';
const email = 'ana+expiry@example.com';

/**
 * Settles after the sign-in and again after the navigation, so that no request of the start meets
 * the answers a test prepares later.
 */
async function openProfile(brand = 'brinworth') {
  const restartAt = vi.fn();
  const app = await startApp({ brand, providers: [{ provide: AppRestartService, useValue: { restartAt } }] });
  await run(app, new SignIn(email, 'sample-password'));
  await app.settled();
  await RouterTestingHarness.create('/profile/edit');
  await app.settled();
  const user = app.store.snapshot.user.user!;
  // `save` sends the user as it was at opening; nothing is sent until a test calls it.
  return { app, restartAt, save: () => app.store.tryRun(new UpdateProfileInfo(user, [])) };
}

// Uncovers the browser's own `locks` again after the test that puts a property over it. Without
// such a property this does nothing.
afterEach(() => Reflect.deleteProperty(navigator, 'locks'));

it.each([
  'brinworth',
  'brinworth-novadine',
  'solmasa',
  'solmasa-personica',
  'solmasa-punchh',
  'solmasa-spendgo',
])('%s: leads a member whose session has ended to the sign-in, and back', async (brand) => {
  const { app, restartAt, save } = await openProfile(brand);
  await meanwhile('end-sessions', { brand, email });
  // Three requests meet the ended session at once, yet the app may restart only once.
  await Promise.all([save(), app.store.tryRun(new SetPastOrders()), save()]);
  await vi.waitFor(() => expect(restartAt).toHaveBeenCalledExactlyOnceWith(signIn));
});

it.each([PreferencesKey.PUNCHH_AUTH_TOKEN, PreferencesKey.PUNCHH_MOBILE_ACCESS_TOKEN])(
  'leads there, too, if Punchh has ended %s alone, and removes the tokens',
  async (token) => {
    const { app, restartAt, save } = await openProfile('solmasa-punchh');
    const preferences = app.inject(PreferencesService);
    // Spoils just one of the tokens, while the backend's sessions go on.
    await preferences.set(token, 'refused');
    await Promise.all([save(), app.store.tryRun(new SetLoyaltyActivity())]);
    await vi.waitFor(() => expect(restartAt).toHaveBeenCalledExactlyOnceWith(signIn));
    // The refused token must be gone, or it would be used again after the restart.
    expect(await preferences.get(token)).toBeNull();
  },
);

it.each([
  { status: 200, body: { result: 'failure' } },
  { status: 520, body: { errorCode: 'ended' } },
])('leads there, too, if Paytronix refuses with %j', async (answer) => {
  const { app, restartAt } = await openProfile('solmasa');
  // The count of 99 keeps the refusal in force if the request is repeated.
  await answerNext({ call: 'requestGuestToken|/guest/', count: 99, ...answer });
  await app.store.tryRun(new SetLoyaltyActivity());
  await vi.waitFor(() => expect(restartAt).toHaveBeenCalledExactlyOnceWith(signIn));
});

/** The platform's own answer. */
const outOfReach = { call: '/vendor/', status: 404, body: {}, count: 99 };
/**
 * A page of HTML where JSON is expected, as a firewall answers in the vendor's place.
 */
const firewall = { call: '/vendor/', status: 403, body: '<html>Are you a robot?</html>', count: 99 };

// Each row names a brand and an answer that is a failure but no proof of an ended session. The
// last one refuses one vendor's calls while the other still answers.
it.each([
  ['a refused change', 'brinworth', { call: 'PUT .*/users/', status: 400 }],
  ['a vendor that is down', 'brinworth', { call: '/users/', status: 503, count: 99 }],
  ['Olo out of reach', 'brinworth', outOfReach],
  ['NovaDine out of reach', 'brinworth-novadine', outOfReach],
  ['Paytronix out of reach', 'solmasa', outOfReach],
  ['Personica out of reach', 'solmasa-personica', outOfReach],
  ['Punchh out of reach', 'solmasa-punchh', outOfReach],
  ['Spendgo out of reach', 'solmasa-spendgo', outOfReach],
  ['a firewall before Olo', 'brinworth', firewall],
  ['a firewall before NovaDine', 'brinworth-novadine', firewall],
  ['one of two vendors', 'solmasa', { call: '/olo/', status: 403, count: 99 }],
])('%s signs nobody out', async (_, brand, answer) => {
  const { app, restartAt, save } = await openProfile(brand);
  await answerNext(answer);
  await Promise.all([save(), app.store.tryRun(new SetPastOrders())]);
  // That nothing happens can't be polled for, so the test gives a late restart 300 ms to show up.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(restartAt).not.toHaveBeenCalled();
  // Besides staying on the page, the member must not have been turned into a guest.
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: false });
});

// The check of the session has to wait until the other tab's lock is released.
it('asks nothing while another tab pays', async () => {
  const { restartAt, save } = await openProfile();
  // The promise's function runs at once and puts the real resolver here; the empty one only gives
  // the variable a value before that.
  let end = () => {};
  const payment = new Promise<void>((resolve) => (end = resolve));
  // Reports a lock as held, and runs a requested task only once `payment` is resolved.
  const locks = {
    query: async () => ({ held: [{ name: 'basket 7' }] }),
    request: (_name: string, task: () => unknown) => payment.then(task),
  };
  // Must be configurable, or the clean-up after the test could not delete it.
  Object.defineProperty(navigator, 'locks', { value: locks, configurable: true });
  await meanwhile('end-sessions', { email });
  await save();
  // Watches only from here on, so the request of save() itself does not count.
  const requests = vi.spyOn(globalThis, 'fetch');
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(requests).not.toHaveBeenCalled();

  // Ends the payment; the waiting task runs and the restart follows.
  end();
  await vi.waitFor(() => expect(restartAt).toHaveBeenCalled());
});

it('goes on as a guest’s where the member has left the page meanwhile', async () => {
  const { app, restartAt, save } = await openProfile('solmasa');
  await meanwhile('end-sessions', { brand: 'solmasa', email });
  // Holds the account request back, so that the member can leave while its answer is pending.
  const release = holdUp(/accountInformationById/);
  await save();
  // Navigating before the request is under way would test a different order of events.
  await untilAsked(/accountInformationById/);
  await app.inject(Router).navigateByUrl('/locations');
  release();
  // Away from the profile the ended session makes the user a guest and does not restart the app.
  await vi.waitFor(() => expect(app.store.snapshot.user.user).toMatchObject({ isGuest: true }));
  expect(restartAt).not.toHaveBeenCalled();
});
