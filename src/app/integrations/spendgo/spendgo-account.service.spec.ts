/*
 * Drives sign-up, sign-in, profile changes and token renewal through the provider service of a
 * started app, and spies on the API service only to count calls or rule them out. Each test starts
 * its own app and signs in or joins as it needs. Expiry is staged by overwriting the stored times
 * in the preferences, which works because the session consults them again when a token is asked
 * for.
 */
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { bo } from '@testing/new-member';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { SpendgoAPIService } from './spendgo-api.service';
import { loginError } from './spendgo-errors';
import { SpendgoProviderService } from './spendgo-provider.service';

const password = 'sample-password';
const ana = 'ana@example.com';

async function start() {
  const app = await startApp({ brand: 'solmasa-spendgo' });
  return {
    spendgo: app.inject(SpendgoProviderService),
    api: app.inject(SpendgoAPIService),
    preferences: app.inject(PreferencesService),
  };
}

describe('a member of Spendgo', () => {
  it('joins, changes the details, signs out and comes back', async () => {
    const { spendgo } = await start();
    // Holds just the two properties that createAccount reads; the cast spares the rest of the
    // record.
    const zip = { providerFieldName: 'postalCode', value: '43215' } as never;
    const user = await answerOf(spendgo.createAccount(bo, [zip]));
    // Months count from zero in a Date, so 4 is May. The barcode is expected to be the phone
    // number given at sign-up.
    expect(user).toMatchObject({
      firstName: 'Bo',
      userAsBarcode: bo.phone,
      birthday: new Date(1990, 4, 1),
      emailOptIn: true,
      providerSpecificFields: { postalCode: '43215' },
    });

    const changed = { ...user, firstName: 'Beau', sMSOptIn: true };
    expect(await answerOf(spendgo.updateUserInfo(changed))).toMatchObject({
      firstName: 'Beau',
      sMSOptIn: true,
    });
    await answerOf(spendgo.logOut());
    expect(await answerOf(spendgo.getLoggedInUserInfo())).toBeNull();
    expect(await answerOf(spendgo.logIn(bo.email, password))).toBe(user.userID);
    expect(await answerOf(spendgo.getLoggedInUserInfo())).toMatchObject({ firstName: 'Beau' });
  });

  it.each([
    ['nobody@example.com', password, 'An account with this email could not be found.'],
    [ana, 'wrong', 'Email or Password Incorrect'],
  ])('hears why %s with the password "%s" can’t sign in', async (email, typed, message) => {
    const { spendgo } = await start();
    await expect(answerOf(spendgo.logIn(email, typed))).rejects.toThrow(message);
  });

  it('has to verify some addresses first', async () => {
    const { spendgo, api } = await start();
    const signIn = vi.spyOn(api, 'signInMember');
    const email = 'unverified@example.com';
    await expect(answerOf(spendgo.createAccount({ ...bo, email }, []))).rejects.toThrow(
      /^Your account has been created, but you must verify/,
    );
    await expect(answerOf(spendgo.logIn(email, password))).rejects.toThrow('still pending verification');
    // Neither path may get as far as sending the password: createAccount fails on the status of
    // the new account, and logIn on the status it looks up first.
    expect(signIn).not.toHaveBeenCalled();
  });

  it('hears of a refused sign-up, change or new password', async () => {
    const { spendgo } = await start();
    const taken = 'There is already an account with this e-mail address.';
    await expect(answerOf(spendgo.createAccount({ ...bo, email: ana }, []))).rejects.toThrow(taken);
    const user = await answerOf(spendgo.createAccount(bo, []));
    // The update's own failure isn't reworded on its way out, so Spendgo's text is found in the
    // refusal that the HTTP service attached, not in the message.
    await expect(answerOf(spendgo.updateUserInfo({ ...user, email: ana }))).rejects.toMatchObject({
      refusal: { text: taken },
    });
    await expect(answerOf(spendgo.forgotPassword('nobody@example.com'))).rejects.toMatchObject({
      name: 'Unknown/Invalid Email',
    });
  });
});

// A 404 gets fixed words, a 423 those of its refusal, and a 400 without a refusal the general
// ones. The rows without a message are failures that count as unanswered and must come back as
// they are.
it.each([
  [{ status: 404 }, 'An account with this email could not be found'],
  [{ status: 423, refusal: { kind: 'other', text: 'Locked.' } }, 'Locked.'],
  [{ status: 400, message: 'Http failure response' }, 'Something went wrong. Please try again momentarily.'],
  [{ status: 0 }, undefined],
  [{ status: 503 }, undefined],
])('words the failed sign-in %o: %s', (failure, message) => {
  expect(loginError(failure)).toMatchObject(message ? { message } : failure);
});

describe('an expired token', () => {
  const { SPENDGO_ACCESS_TOKEN_EXPIRATION, SPENDGO_REFRESH_TOKEN_EXPIRATION } = PreferencesKey;
  const past = '2020-01-31T18:05:00Z';

  // Signs in first and then backdates only the access token, so the token that renews it is still
  // good. The spy is set last and counts renewals alone.
  async function startExpired() {
    const visit = await start();
    await answerOf(visit.spendgo.logIn(ana, password));
    // The stored time has whole seconds and a Z, the same form as the value written over it next.
    expect(await visit.preferences.get(SPENDGO_ACCESS_TOKEN_EXPIRATION)).toMatch(/T\d\d:\d\d:\d\dZ$/);
    await visit.preferences.set(SPENDGO_ACCESS_TOKEN_EXPIRATION, past);
    return { ...visit, refresh: vi.spyOn(visit.api, 'refreshToken') };
  }

  it('is renewed once, however many find it', async () => {
    const { spendgo, refresh } = await startExpired();
    // Nothing is requested yet, since the observables wait for a subscriber. The map below
    // subscribes to all three before any answer is awaited, so they meet the expired token
    // together and have to share one renewal.
    const reads = [spendgo.getLoggedInUserInfo(), spendgo.getPointsBalance('m1'), spendgo.getAuthToken()];
    expect(await Promise.all(reads.map((read) => answerOf<unknown>(read)))).not.toContain(null);
    expect(refresh).toHaveBeenCalledOnce();
  });

  it('is kept while Spendgo is out of reach', async () => {
    const { spendgo } = await startExpired();
    await answerNext({ call: 'refreshtoken', status: 503 });
    await expect(answerOf(spendgo.getLoggedInUserInfo())).rejects.toThrow();
    // Succeeds without another sign-in, which shows that the failed renewal left the stored tokens
    // in place.
    expect(await answerOf(spendgo.getLoggedInUserInfo())).toMatchObject({ email: ana });
  });

  it('signs nobody in again who has signed out meanwhile', async () => {
    const { spendgo, preferences } = await startExpired();
    const release = holdUp(/refreshtoken/);
    const reading = answerOf(spendgo.getAuthToken());
    // Stands for a sign-out while the renewal is held up. When its answer arrives, the reader must
    // get null, and the old expiry must still be there, as proof that the new token wasn't stored.
    await preferences.remove(SPENDGO_REFRESH_TOKEN_EXPIRATION);
    release();
    expect(await reading).toBeNull();
    expect(await preferences.get(SPENDGO_ACCESS_TOKEN_EXPIRATION)).toBe(past);
  });

  it('means signed out once the token that renews it has expired, too', async () => {
    const { spendgo, preferences, refresh } = await startExpired();
    await preferences.set(SPENDGO_REFRESH_TOKEN_EXPIRATION, past);
    expect(await answerOf(spendgo.getLoggedInUserInfo())).toBeNull();
    // With both times in the past there is nothing to renew with, so the answer is null without
    // asking Spendgo.
    expect(refresh).not.toHaveBeenCalled();
  });
});
