/*
 * Runs the sign-in service inside a started app with sample brands, and checks what forms, store,
 * router and toasts show afterwards. Platform services and vendor classes are replaced through
 * providers or spies, while answerNext changes the next matching answer of the backend. Such
 * replacements have to stand before the step that uses them, which for settings, referrer and
 * plugins means before startApp. Several calls are deliberately not awaited, so that the state
 * during the work can be seen as well.
 */
import { Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { AppleSignInService } from '@app/core/platform/apple-sign-in.service';
import { DeviceService } from '@app/core/platform/device.service';
import { FacebookAccount, FacebookLoginService } from '@app/core/platform/facebook-login.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { vendors } from '@app/integrations/vendors';
import { ToastService } from '@app/core/messages/toast.service';
import { VendorProvider } from '@app/integrations/vendor-provider';
import { SignIn } from '@app/actions/user.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { installPlugins } from '@testing/phone-plugins';
import { startApp } from '@testing/start-app';
import { of } from 'rxjs';
import { AuthService } from './auth.service';

const email = 'ana@example.com';

it('lets the form know how a sign-in went', async () => {
  const auth = (await startApp()).inject(AuthService);
  sessionStorage.setItem('recaptchaToken', 'x');

  // Not awaited: isLoading is raised before the first wait inside the call, so the next line can
  // already see it.
  auth.signInWithUsernameAndPassword(email, 'wrong');
  expect(auth.isLoading()).toBe(true);
  await vi.waitFor(() => expect(auth.isLoading()).toBe(false));
  expect(auth.errorMessage()).toBe('The e-mail address or the password is not right.');
  expect(auth.loggedIn()).toBe(false);

  // The second try uses the same service, which shows that a new attempt empties the earlier
  // message.
  auth.signInWithUsernameAndPassword(email, 'sample-password');
  await vi.waitFor(() => expect(auth.isLoading()).toBe(false));
  expect([auth.errorMessage(), auth.loggedIn(), auth.user()?.email]).toEqual(['', true, email]);
  // A failed try returns before the token is cleared; this success, away from the checkout,
  // removes it.
  expect(sessionStorage.getItem('recaptchaToken')).toBeNull();
});

it('tells Radar which device to follow, and never the token that opens the member’s account', async () => {
  const setUserId = vi.fn();
  // Stubbed before the app starts, so that calls made during the start are recorded too.
  vi.stubGlobal('Radar', { setUserId });
  const app = await startApp({ brand: 'brinworth-radar' });
  await app.inject(AuthService).signInWithUsernameAndPassword(email, 'sample-password');
  await app.settled();

  const deviceID = await app.inject(DeviceService).getID();
  // The sets ignore how often Radar was told. One call with another value would add a second
  // element, and no call at all would leave the set empty, so both fail.
  expect(new Set(setUserId.mock.calls.flat())).toEqual(new Set([deviceID]));
});

it.each([
  [401, 'The username and/or password entered is incorrect.'],
  [404, 'Cannot reach login server. Please try again momentarily.'],
  [503, /^Error logging in\./],
])('says what the status %i of a sign-in means', async (status, message) => {
  const auth = (await startApp()).inject(AuthService);
  // Queued after the start and just before the sign-in, whose request is the one to fail. The
  // pattern for 503 fixes only how its message begins.
  await answerNext({ call: 'POST .*/users/authenticate', status });
  await auth.signInWithUsernameAndPassword(email, 'sample-password');
  expect(auth.errorMessage()).toMatch(message);
});

it('says so when a member can’t be signed out', async () => {
  const app = await startApp();
  const auth = app.inject(AuthService);
  const toast = app.inject(ToastService);
  await run(app, new SignIn(email, 'sample-password'));
  // The pattern ends after one segment behind users/, so it matches the removal of a single
  // session or user and no deeper path.
  await answerNext({ call: 'DELETE .*/users/[^/]+$' });

  auth.logOut();

  // logOut returns nothing to wait for, so the toast is the sign that the failure has arrived.
  // Only then does it mean something that the member is still in the store.
  await vi.waitFor(() => expect(toast.toasts()).toHaveLength(1));
  expect(app.store.snapshot.user.user).toMatchObject({ email });
});

// The rows fail at three successive steps: no account from Facebook, an account without the
// address that the sign-in needs, and a complete account that the vendor turns down. The first
// text only completes the test's title.
it.each<[string, FacebookAccount | null, string]>([
  ['out of reach', null, 'Facebook Sign In Error'],
  [
    'without an e-mail address',
    { userID: '1', token: 't' },
    'There was an error retrieving your info from Facebook. Please try again later.',
  ],
  [
    'which the vendor doesn’t take',
    { userID: '1', token: 't', email },
    'Something went wrong. Please try again momentarily.',
  ],
])('ends a Facebook sign-in %s with a message', async (_, account, message) => {
  const facebook = { logIn: async () => account };
  const providers = [{ provide: FacebookLoginService, useValue: facebook }];
  const auth = (await startApp({ providers })).inject(AuthService);

  // The promise is kept so that the loading signal can be read before it settles; the signal is
  // raised before Facebook's answer is awaited.
  const signIn = auth.facebookLogin();
  expect(auth.facebookLoading()).toBe(true);
  await signIn;
  expect([auth.facebookLoading(), auth.errorMessage()]).toEqual([false, message]);
});

// Each row pairs the installed plugins with the expected values for Facebook and Apple, in that
// order.
it.each([
  [
    ['FacebookLogin', 'SignInWithApple'],
    [true, true],
  ],
  [['SignInWithApple'], [false, true]],
  [['FacebookLogin'], [true, false]],
])('offers the ways to sign in for which the phone app has %s', async (plugins, offered) => {
  installPlugins(...plugins);
  // Without an app id Facebook would not be offered even with its plugin, and the rows would not
  // tell the plugins apart.
  const data = { ...brinworth.collections.main_settings, fb_app_id: '1' };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  // The version is read as 18, which is above the limit of 13, so only the plugin decides about
  // Apple.
  const device = { getID: async () => '1', getOSVersion: async () => '18.5' };
  const app = await startApp({
    providers: [
      { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
      { provide: DeviceService, useValue: device },
    ],
  });
  const auth = app.inject(AuthService);
  // The settings and the system version arrive separately, so the pair is polled until both have
  // had their effect.
  await vi.waitFor(() => expect([auth.showFacebookLogin(), auth.showAppleSignIn()]).toEqual(offered));
});

it('leaves a guest alone who no longer waits for Facebook', async () => {
  let answer = (_account: FacebookAccount) => {};
  // The promise hands out its resolve function at once, so the test decides when Facebook answers.
  // This works because facebookLogin calls logIn before its first wait.
  const facebook = { logIn: () => new Promise((resolve) => (answer = resolve)) };
  const providers = [{ provide: FacebookLoginService, useValue: facebook }];
  const app = await startApp({ providers });
  const auth = app.inject(AuthService);

  const signIn = auth.facebookLogin();
  // Stopping comes before the answer: the service looks at the loading signal again after
  // Facebook's reply and gives up when it is lowered.
  auth.stopSignIn();
  answer({ userID: '1', token: 't', email });
  await signIn;
  expect([auth.facebookLoading(), auth.errorMessage()]).toEqual([false, '']);
  expect(app.inject(Router).url).toBe('/');
});

describe('a link from Facebook', () => {
  // Both conditions for an unasked sign-in are set before the start: a referrer that contains
  // 'facebook' and an app id in the settings.
  async function follow(logIn: () => Promise<FacebookAccount | null>) {
    vi.spyOn(document, 'referrer', 'get').mockReturnValue('https://www.facebook.com/');
    const data = { ...solmasa.collections.main_settings, fb_app_id: '1' };
    await answerNext({ call: 'main_settings', status: 200, body: { data } });
    const providers = [{ provide: FacebookLoginService, useValue: { prepare: () => {}, logIn } }];
    return startApp({ brand: 'solmasa-punchh', providers });
  }

  // The third value is who is signed in at the end: a guest becomes the Facebook member, while a
  // member who signed in with a password stays who they are.
  it.each([
    ['a guest', null, email],
    ['no member', 'newcomer@example.com', 'newcomer@example.com'],
  ])('signs in %s, and leaves the page open', async (_, member, expected) => {
    const app = await follow(async () => ({ userID: '1', token: 't', email }));
    if (member) await run(app, new SignIn(member, 'sample-password'));
    const router = app.inject(Router);
    await router.navigateByUrl('/locations');

    const auth = app.inject(AuthService);
    await vi.waitFor(() => expect(auth.user()?.email).toBe(expected));
    // Lets work under way finish, so that a late switch of member or a navigation would still be
    // caught.
    await app.settled();
    expect([auth.user()?.email, router.url]).toEqual([expected, '/locations']);
  });

  // A blocked window is a promise that never settles, a closed one an answer of null.
  it.each([
    ['blocked', () => new Promise<null>(() => {})],
    ['closed', async () => null],
  ])('asks nothing of a guest for whom Facebook’s window was %s', async (_, answer) => {
    const logIn = vi.fn(answer);
    const auth = (await follow(logIn)).inject(AuthService);
    await vi.waitFor(() => expect(logIn).toHaveBeenCalled());
    // One turn of the timer lets the code behind an answered logIn run before the signals are
    // read.
    await new Promise((resolve) => setTimeout(resolve));
    expect([auth.facebookLoading(), auth.errorMessage()]).toEqual([false, '']);
  });
});

it('forgets an earlier failure when the guest turns to Apple', async () => {
  // Null stands for a sign-in that ended without an authorization, which the service treats as no
  // failure.
  const providers = [{ provide: AppleSignInService, useValue: { authorize: async () => null } }];
  const auth = (await startApp({ providers })).inject(AuthService);
  await auth.signInWithUsernameAndPassword(email, 'wrong');
  // Makes sure that there is a message to forget; otherwise the last check would pass for nothing.
  expect(auth.errorMessage()).not.toBe('');

  await auth.signInWithApple();
  expect([auth.appleLoading(), auth.errorMessage()]).toEqual([false, '']);
});

it('leaves for the loyalty vendor’s own page only to sign in, and not on the way back', async () => {
  const leave = vi.fn();
  @Injectable({ providedIn: 'root' })
  class OauthVendor extends VendorProvider {
    readonly key = 'paytronix';
    isOauthEnabled = () => of(true);
    redirectToOauthPage = leave;
    registerApp = () => of(false);
  }
  // The spied load hands the app this vendor class in place of the real one, so leaving the app is
  // only a recorded call.
  vi.spyOn(vendors.find('paytronix')!, 'load').mockResolvedValue(OauthVendor);
  const router = (await startApp({ brand: 'solmasa' })).inject(Router);

  // The counts are cumulative, since the spy isn't reset between visits: the first two addresses
  // add nothing, and only the login page without a code adds one.
  for (const [url, calls] of [
    ['/locations', 0],
    ['/user/login?code=7', 0],
    ['/user/login', 1],
  ] as const) {
    await router.navigateByUrl(url);
    expect(leave).toHaveBeenCalledTimes(calls);
  }
});
