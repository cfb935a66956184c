/*
 * Runs the Paytronix provider in a started app and checks accounts, sign-ins and the renewal of
 * tokens through its methods. start gives each test an app of its own and access to the stored
 * token. answerNext sets the answer to the next call of a given name, so a refusal or an outage
 * can be played at an exact step, while other calls are answered as usual. Paytronix can refuse
 * with a status of 200, so many cases come in two forms: a failed status and a failed result.
 */
import { DirectusService } from '@app/core/cms/directus.service';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { UtilityService } from '@app/core/utility/utility.service';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { bo } from '@testing/new-member';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixProviderService } from './paytronix-provider.service';

/**
 * Has to be the password in the bo record too, since the first test joins as bo and later signs in
 * with this one.
 */
const password = 'sample-password';
/**
 * This member exists from the start: she can sign in without joining, and her address is taken for
 * anybody else.
 */
const ana = 'ana@example.com';
const tokenKey = PreferencesKey.PAYTRONIX_AUTH_TOKEN;
/**
 * Sent with status 200 below, so only the result tells it from a success.
 */
const refused = { result: 'failure', errorMessage: 'Not today.' };

async function start() {
  const app = await startApp({ brand: 'solmasa' });
  const preferences = app.inject(PreferencesService);
  return {
    app,
    paytronix: app.inject(PaytronixProviderService),
    api: app.inject(PaytronixAPIService),
    // A missing token is parsed from the text "null", so tests can compare with null.
    getToken: async () => JSON.parse((await preferences.get(tokenKey)) ?? 'null'),
    // Writes under the key from which the provider reads, which lets a test age the token or
    // replace it behind the provider's back.
    setToken: (token: object) => preferences.set(tokenKey, JSON.stringify(token)),
  };
}

describe('a member of Paytronix', () => {
  it('joins, changes the details, signs out and comes back', async () => {
    const { paytronix } = await start();
    const user = await answerOf(paytronix.createAccount(bo, []));
    const details = { firstName: 'Bo', email: bo.email, phoneNumber: bo.phone, emailOptIn: true };
    // Months count from 0 here, so this is 1 May 1990.
    expect(user).toMatchObject({ ...details, birthday: new Date(1990, 4, 1) });

    const [favoriteLocation] = await answerOf(paytronix.getLoyaltyLocations());
    const changed = { ...user, firstName: 'Beau', favoriteLocation };
    expect(await answerOf(paytronix.updateUserInfo(changed, []))).toMatchObject({
      firstName: 'Beau',
      favoriteLocation,
    });

    await answerOf(paytronix.logOut());
    expect(await answerOf(paytronix.getLoggedInUserInfo())).toBeNull();
    // Signing in again shows that the changes outlived the session in which they were made.
    await answerOf(paytronix.logIn(bo.email, password));
    expect(await answerOf(paytronix.getUserInfo())).toMatchObject({ firstName: 'Beau', favoriteLocation });
  });

  it('is the one who signed in last, whoever was here before', async () => {
    const { paytronix } = await start();
    await answerOf(paytronix.logIn(ana, password));
    // Reading the first member's details gives a remembered profile the chance to turn up wrongly
    // after the second one joins.
    await answerOf(paytronix.getUserInfo());
    await answerOf(paytronix.createAccount(bo, []));
    expect(await answerOf(paytronix.getUserInfo())).toMatchObject({ firstName: 'Bo' });
  });

  it('keeps birthday and restaurant where the profile has none', async () => {
    const { paytronix } = await start();
    const [favoriteLocation] = await answerOf(paytronix.getLoyaltyLocations());
    const user = await answerOf(paytronix.createAccount({ ...bo, favoriteLocation }, []));
    // Null means that the form has no value, not that the stored one is to be erased.
    const without = { ...user, birthday: null, favoriteLocation: null };
    expect(await answerOf(paytronix.updateUserInfo(without, []))).toMatchObject({
      birthday: user.birthday,
      favoriteLocation,
    });
  });

  it('signs in with a record that leaves out what is empty, but not with an empty one', async () => {
    const { paytronix } = await start();
    await answerOf(paytronix.logIn(ana, password));
    // The account's id comes from this list, as the text "7" in the user.
    await answerNext({ call: 'userInformation', status: 200, body: { accountIds: [7] } });
    await answerNext({ call: 'accountInformation', status: 200, body: {} });
    await expect(answerOf(paytronix.getUserInfo())).rejects.toThrow();
    // One blank field is enough to make this a record. The names and the address that it leaves
    // out read as empty text, while the wholly empty body above is rejected.
    await answerNext({ call: 'accountInformation', status: 200, body: { username: '' } });
    expect(await answerOf(paytronix.getUserInfo())).toMatchObject({ userID: '7', firstName: '', email: '' });
  });

  // A failed result and a bare 520 both read as a wrong password. A 503 is an outage, so it keeps
  // its status and must not blame what the guest typed.
  it.each([
    ['wrong', {}, 'The username and/or password entered is incorrect.'],
    [password, { status: 200, body: refused }, 'The username and/or password entered is incorrect.'],
    [password, { status: 520 }, 'The username and/or password entered is incorrect.'],
    [password, { status: 503 }, undefined],
  ])('with the password "%s" and %o reads: %s', async (typed, answer, message) => {
    const { paytronix } = await start();
    // The first row sets no answer, so its password is refused in the ordinary way.
    if ('status' in answer) await answerNext({ call: 'requestGuestToken', ...answer });
    const failure = await answerOf(paytronix.logIn(ana, typed)).catch((error) => error);
    if (message) expect(failure.message).toBe(message);
    else expect(failure.status).toBe(503);
  });
});

// Each row has a subject for the title, the call that is refused and the method that leads to it.
// As the status is 200, the provider has to look into the body and throw the message it finds
// there.
it.each<[string, string, (paytronix: PaytronixProviderService) => Promise<unknown>]>([
  [
    'change of the profile',
    'editAccount',
    async (paytronix) =>
      answerOf(paytronix.updateUserInfo((await answerOf(paytronix.getLoggedInUserInfo()))!, [])),
  ],
  ['deletion', 'userByPrintedCardNumber', (paytronix) => answerOf(paytronix.deleteAccount())],
  ['new password', 'resetGuestPassword', (paytronix) => answerOf(paytronix.resetPassword('new'))],
  ['reset code', 'ResetPasswordCode', (paytronix) => answerOf(paytronix.forgotPassword(ana))],
])('tells of a %s that is refused with a success', async (_subject, call, change) => {
  const { paytronix } = await start();
  await answerOf(paytronix.logIn(ana, password));
  // The answer is tied to a call's name. In the first row the profile is therefore still read
  // normally, and only editAccount is refused.
  await answerNext({ call, status: 200, body: refused });
  await expect(change(paytronix)).rejects.toThrow(refused.errorMessage);
});

it('says what is taken when somebody joins twice', async () => {
  const { paytronix } = await start();
  // Only the address belongs to somebody else; the phone number is free and must not be listed.
  await expect(answerOf(paytronix.createAccount({ ...bo, email: ana }, []))).rejects.toMatchObject({
    status: 400,
    refusal: { kind: 'taken', details: ['email address'] },
  });
  await expect(answerOf(paytronix.forgotPassword('nobody@example.com'))).rejects.toThrow(
    'No account found with that email address.',
  );
});

// With null the conflict arises by itself, because the new address is taken. The other rows
// dictate the fields: a taken username is told as the email address, and two fields are joined
// with "or".
it.each([
  [null, 'email address'],
  [['username'], 'email address'],
  [['mobilePhone'], 'phone number'],
  [['email', 'mobilePhone'], 'email address or phone number'],
])('says what is taken when a member changes the profile: %j', async (conflictingFields, taken) => {
  const { paytronix } = await start();
  const user = await answerOf(paytronix.createAccount(bo, []));
  const body = { result: 'uniquenessConflict', conflictingFields };
  if (conflictingFields) await answerNext({ call: 'editAccount', status: 200, body });
  await expect(answerOf(paytronix.updateUserInfo({ ...user, email: ana }, []))).rejects.toThrow(
    `There is already an account with this ${taken}.`,
  );
});

describe('an expired token', () => {
  // Signs in and then moves the expiry one millisecond into the past, leaving the rest of the
  // token as it is, so the next read has to renew it. The spy only counts; the real method still
  // runs.
  async function startExpired() {
    const visit = await start();
    await answerOf(visit.paytronix.logIn(ana, password));
    await visit.setToken({ ...(await visit.getToken()), expires_date: Date.now() - 1 });
    return { ...visit, refresh: vi.spyOn(visit.api, 'logInByRefreshToken') };
  }

  it('is renewed once, however many find it', async () => {
    const { paytronix, refresh } = await startExpired();
    // The reads start together, before a renewal can be answered, so they have to share one. A
    // null among the answers would mean that a read took the member for signed out.
    const reads = [paytronix.getLoggedInUserInfo(), paytronix.getPointsBalance(), paytronix.getMessages()];
    expect(await Promise.all(reads.map((read) => answerOf<unknown>(read)))).not.toContain(null);
    expect(refresh).toHaveBeenCalledOnce();
  });

  it('is kept while Paytronix is out of reach', async () => {
    const { paytronix } = await startExpired();
    await answerNext({ call: 'requestGuestToken', status: 503 });
    await expect(answerOf(paytronix.getLoggedInUserInfo())).rejects.toMatchObject({ status: 503 });
    // The 503 is used up by now, so this read can succeed only if the expired token and its
    // refresh token were kept.
    expect(await answerOf(paytronix.getLoggedInUserInfo())).toMatchObject({ email: ana });
  });

  // Only a clear no signs the member out with a 401: the code for no matching guest, or the result
  // "failure". A bare 520 or an unknown result such as "busy" settles nothing, so isUnanswered has
  // to be true for it.
  it.each([
    ['signs the member out', { status: 520, body: { errorCode: 'authentication.no_matching_guests' } }, 401],
    ['signs the member out', { status: 200, body: { result: 'failure' } }, 401],
    ['means nothing', { status: 520 }, 520],
    ['means nothing', { status: 200, body: { result: 'busy' } }, undefined],
  ])('%s if its renewal is answered with %j', async (_outcome, answer, status) => {
    const { paytronix } = await startExpired();
    await answerNext({ call: 'requestGuestToken', ...answer });
    const failure = await answerOf(paytronix.getLoggedInUserInfo()).catch((error) => error);
    expect(failure.status).toBe(status);
    expect(isUnanswered(failure)).toBe(status !== 401);
  });

  it.each([
    { status: 520, body: { errorCode: 'ended' } },
    { status: 200, body: { result: 'failure' } },
  ])('can end before its time: after %j the renewal tells', async (answer) => {
    const { paytronix, api } = await start();
    await answerOf(paytronix.logIn(ana, password));
    // This token has not expired, so a renewal can only come from the refused call.
    const refresh = vi.spyOn(api, 'logInByRefreshToken');
    const call = 'accountInformation';
    await answerNext({ call, ...answer });
    // The member notices nothing: the refusal leads to a renewal, and the read still answers.
    expect(await answerOf(paytronix.getLoggedInUserInfo())).toMatchObject({ email: ana });
    // The next call must get by with the renewed token, which keeps the count at one.
    await answerOf(paytronix.getPointsBalance());
    expect(refresh).toHaveBeenCalledOnce();

    await answerNext({ call, ...answer });
    // Now the renewal is refused as well, and only this ends the session.
    await answerNext({ call: 'requestGuestToken', ...answer });
    await expect(answerOf(paytronix.getLoggedInUserInfo())).rejects.toMatchObject({ status: 401 });
  });

  it('signs nobody out if another tab has just renewed it', async () => {
    const { paytronix, getToken, setToken } = await startExpired();
    // Valid for another hour, which is 3,600,000 milliseconds.
    const renewed = { ...(await getToken()), refresh_token: 'next', expires_date: Date.now() + 3_600_000 };
    await answerNext({ call: 'requestGuestToken', status: 401 });
    const reading = answerOf(paytronix.getLoggedInUserInfo());
    // The other tab's token is stored 100 ms after the read has begun. The provider therefore has
    // to look for it in the storage before it takes the 401 as a sign-out.
    setTimeout(() => setToken(renewed), 100);
    expect(await reading).toMatchObject({ email: ana });
    // The token of the other tab must be neither removed nor overwritten.
    expect(await getToken()).toEqual(renewed);
  });

  it('signs nobody in again who has signed out meanwhile', async () => {
    const { paytronix, getToken } = await startExpired();
    // Holds the renewal back, so that the sign-out falls between its request and its answer.
    const release = holdUp(/requestGuestToken/);
    const reading = answerOf(paytronix.getLoggedInUserInfo());
    await answerOf(paytronix.logOut());
    release();
    expect(await reading).toBeNull();
    // The late answer must not put a token back into the storage.
    expect(await getToken()).toBeNull();
  });
});

describe('Sign in with Apple', () => {
  const response = {
    response: { identityToken: 'apple-1', authorizationCode: 'x', email: 'cy@example.com', givenName: 'Cy' },
  } as AppleSignInResponse;

  it('opens an account for whom Paytronix doesn’t know, and only then', async () => {
    const { paytronix, api } = await start();
    const signUp = vi.spyOn(api, 'signUpWithApple');
    // An outage doesn't tell whether the account exists, so it must not open one.
    await answerNext({ call: 'requestGuestToken', status: 503 });
    await expect(answerOf(paytronix.logInWithApple(response))).rejects.toMatchObject({ status: 503 });
    expect(signUp).not.toHaveBeenCalled();

    await answerOf(paytronix.logInWithApple(response));
    expect(await answerOf(paytronix.getUserInfo())).toMatchObject({ email: 'cy@example.com' });
    // The account is known by now, so this sign-in finds it and the count stays at one.
    await answerOf(paytronix.logInWithApple(response));
    expect(signUp).toHaveBeenCalledOnce();
  });

  it('tells when the new account is refused', async () => {
    const { paytronix } = await start();
    // This refusal has status 200 too; its text has to arrive in the failure's refusal.
    await answerNext({ call: 'createAndRegister', status: 200, body: refused });
    await expect(answerOf(paytronix.logInWithApple(response))).rejects.toMatchObject({
      refusal: { text: refused.errorMessage },
    });
  });
});

describe('Paytronix’s own sign-in page', () => {
  // Plays the way to the sign-in page and back: turns the page on in the settings, catches the
  // address instead of leaving, fetches the page and takes code and state from the link that leads
  // back.
  async function leave() {
    const visit = await start();
    const settings = await answerOf(visit.app.inject(DirectusService).getPaytronixSettings());
    Object.assign(settings!, { enable_oauth: true });
    // A real redirect would carry the test's own page away.
    const leaving = vi.spyOn(visit.app.inject(UtilityService), 'redirectTo').mockReturnValue();
    visit.paytronix.redirectToOauthPage();
    const address = new URL(leaving.mock.calls[0][0], location.href);
    // Only path and query are kept, so the page is fetched from the environment's own domain.
    const page = await (
      await fetch(new URL(address.pathname + address.search, environment.domainAPI))
    ).text();
    // In the page's HTML the ampersands are escaped. They have to be restored, or state would not
    // be found under its name.
    const back = new URL(/href="([^"]*code=[^"]*)"/.exec(page)![1].replaceAll('&amp;', '&'));
    return { ...visit, address, code: back.searchParams.get('code')!, state: back.searchParams.get('state') };
  }

  it('signs in who left for it from here', async () => {
    const { paytronix, address, code, state } = await leave();
    // The state has to be the last parameter of the address.
    expect([...address.searchParams.keys()].at(-1)).toBe('state');
    await answerOf(paytronix.logInWithToken(code, 'http://elsewhere', state));
    expect(await answerOf(paytronix.getUserInfo())).toMatchObject({ email: ana });
  });

  // The code is genuine in both rows, so the state alone, foreign or missing, must stop the
  // sign-in.
  it.each([['of somebody else'], [null]])('signs nobody in with a state %s', async (state) => {
    const { paytronix, code } = await leave();
    await expect(answerOf(paytronix.logInWithToken(code, location.href, state))).rejects.toThrow(
      'Please sign in once more.',
    );
    // An error is not enough: no session may be left behind either.
    expect(await answerOf(paytronix.getLoggedInUserInfo())).toBeNull();
  });
});
