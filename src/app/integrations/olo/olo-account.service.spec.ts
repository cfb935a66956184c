/*
 * Runs a member's life through the started app, first for someone who signs up at Olo and then for
 * someone whom a loyalty vendor signs in. `startMember` builds on `start` and leaves a new account
 * signed in, from which a test goes on. Failures come from `answerNext`, set up before the request
 * that it spoils, or from `TroubledBackend`. The stored auth token is what the tests and the
 * services share: tests read it to see who counts as signed in, and overwrite it to play an
 * outdated one.
 */
import { Provider } from '@angular/core';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { UserService } from '@app/core/providers/user.service';
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { NewAccount } from '@app/records/new-account';
import { SSOLogin } from '@app/records/sso-login';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Subject, firstValueFrom as answerOf, of } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloProviderService } from './olo-provider.service';
import { OloSSOService } from './olo-sso.service';

/**
 * The token is read and written right in the preferences, past the services, so a test sees what
 * was really stored and can plant a token of its own.
 */
async function start(providers?: Provider[]) {
  const app = await startApp({ providers });
  const preferences = app.inject(PreferencesService);
  return {
    app,
    olo: app.inject(OloProviderService),
    getToken: () => preferences.get(PreferencesKey.OLO_AUTH_TOKEN),
    setToken: (token: string) => preferences.set(PreferencesKey.OLO_AUTH_TOKEN, token),
  };
}

/** Each test gets a new member, since the backend keeps its changes for the next test. */
async function startMember(providers?: Provider[]) {
  const app = await start(providers);
  const account: NewAccount = {
    email: `${crypto.randomUUID()}@example.com`,
    password: 'sample-password',
    firstName: 'Bo',
    lastName: 'Park',
    phone: '614-555-0111',
    dob: '',
    emailOptIn: true,
    smsOptIn: false,
  };
  // This also stores the new account's token, so the member is signed in from here on.
  const user = await answerOf(app.olo.createAccount(account));
  return { ...app, account, user };
}

describe('a member of Olo', () => {
  it('signs up, changes the details, signs out and in again', async () => {
    const { olo, account, user, getToken } = await startMember();
    // The user's field is spelled `sMSOptIn`, while the account to create says `smsOptIn`.
    const details = { firstName: 'Bo', phoneNumber: account.phone, emailOptIn: true, sMSOptIn: false };
    expect(user).toMatchObject(details);
    expect(await answerOf(olo.getLoggedInUserInfo())).toMatchObject(details);

    const changes = { firstName: 'Beau', phoneNumber: '614-555-0112', sMSOptIn: true };
    const changed = await answerOf(olo.updateUserInfo({ ...user, ...changes }));
    expect(changed).toMatchObject({ ...details, ...changes });
    // The update brought a new token. The returned record has to carry the one that is stored now,
    // not the one from the sign-up.
    expect(changed.userID).toBe(await getToken());

    await answerOf(olo.logOut(changed.userID));
    expect(await answerOf(olo.getLoggedInUserInfo())).toBeNull();

    const token = await answerOf(olo.logIn(account.email, account.password));
    // After a new sign-in the name comes from the backend, which shows that the change was kept
    // there.
    expect(await answerOf(olo.getUserInfo(token))).toMatchObject({ firstName: 'Beau' });
  });

  it('begins with all e-mails from Olo, and keeps those turned off that it has turned off there', async () => {
    const { app, olo, user } = await startMember();
    const api = app.inject(OloAPIService);
    const readWishes = () => answerOf(api.getUserCommunicationPreferences(user.userID!));
    const wishes = await readWishes();
    // Olo's flags are the words 'true' and 'false', so a boolean would not match.
    expect(wishes).toMatchObject({ emailreceipts: 'true', upsell: 'true', followups: 'true' });

    const fewer = { ...wishes, emailreceipts: 'false', upsell: 'false' } as const;
    // Goes past the provider, as if the member had changed this on Olo's own pages.
    await answerOf(api.updateUserCommunicationPreferences(user.userID!, fewer));
    const { userID } = await answerOf(olo.updateUserInfo({ ...user, sMSOptIn: true }));
    // `toEqual` also compares `optin`, which must have survived, and allows no extra flag.
    expect(await answerOf(api.getUserCommunicationPreferences(userID!))).toEqual({
      ...fewer,
      marketingsms: 'true',
    });
  });

  it('is a member even when the wish for news could not be kept', async () => {
    // Set up before `startMember`, because the sign-up itself sends this request.
    await answerNext({ call: 'PUT .*/contactoptions' });

    const { olo, user } = await startMember();

    // The sign-up asked for e-mails. False tells that the wish was not kept.
    expect(user).toMatchObject({ firstName: 'Bo', emailOptIn: false });
    expect(await answerOf(olo.getLoggedInUserInfo())).toMatchObject({ firstName: 'Bo' });
  });

  it('keeps the new token when a change of the details breaks off halfway', async () => {
    const { olo, user } = await startMember();
    // The name is saved first and brings a new token. The phone number follows with that token, so
    // this failure falls between the two.
    await answerNext({ call: 'PUT .*/contactdetails' });

    await expect(answerOf(olo.updateUserInfo({ ...user, firstName: 'Beau' }))).rejects.toBeDefined();

    // `user` still holds the token from the sign-up. The second attempt works because the stored
    // token goes before it.
    expect(await answerOf(olo.updateUserInfo({ ...user, firstName: 'Beau' }))).toMatchObject({
      firstName: 'Beau',
    });
  });

  it('stays signed in if the answer to a change of the details gets lost', async () => {
    const { app, olo, user } = await startMember([troubledBackend]);
    // The backend carries out the request, yet the app gets an error, so the update is rejected
    // although the name has changed.
    app.inject(TroubledBackend).expect(0, troubles['does as asked, but reports an error']);
    await expect(answerOf(olo.updateUserInfo({ ...user, firstName: 'Beau' }))).rejects.toBeDefined();

    expect(await answerOf(olo.getLoggedInUserInfo())).toMatchObject({ firstName: 'Beau' });
  });

  it('signs out with a token that has expired, but not while Olo is down', async () => {
    const { olo, setToken, getToken } = await startMember();
    // Signing out has to forget this basket too, which the last expectation checks.
    sessionStorage.setItem('OLOBasketGuid', 'open');
    await answerNext({ call: 'DELETE .*/users/', status: 503 });

    // A 503 says nothing about the token, so it is kept and the error reaches the caller.
    await expect(answerOf(olo.logOut(null))).rejects.toMatchObject({ status: 503 });
    expect(await getToken()).not.toBeNull();

    await setToken('expired');
    await answerOf(olo.logOut(null));
    expect(await getToken()).toBeNull();
    expect(await answerOf(olo.getCurrentOrder())).toBeNull();
  });

  it('is signed out when the account can not be read, and with the token "null"', async () => {
    const { olo, getToken, setToken } = await startMember();
    // One failure among the three requests behind a member is enough, and a 403 is the vendor's
    // refusal, so the token goes.
    await answerNext({ call: 'GET .*/contactoptions', status: 403 });

    await expect(answerOf(olo.getLoggedInUserInfo())).rejects.toBeDefined();
    expect(await getToken()).toBeNull();

    // As a non-empty string, 'null' could pass for a token.
    await setToken('null');
    expect(await answerOf(olo.getLoggedInUserInfo())).toBeNull();
  });

  it('sees all saved cards on the account page, gift cards last and without a balance that can not be read', async () => {
    const { olo } = await start();
    expect(await answerOf(olo.getSavedCards(null, true))).toEqual([]);
    await answerOf(olo.logIn('ana@example.com', 'sample-password'));
    await answerNext({ call: 'storedvalue' });

    const getCards = () => answerOf(olo.getSavedCards(null, true));
    // Null says that the balance is unknown, where 0 would say that the card is empty.
    expect(await getCards()).toMatchObject([
      { type: 'Visa', lastFourDigits: '4242' },
      { type: 'Mastercard' },
      { type: 'Gift Card', balanceCents: null },
    ]);
    // The failed read was not kept: asking again gives the 2500 cents.
    expect(await getCards()).toMatchObject([{}, {}, { isGiftCard: true, balanceCents: 2500 }]);
  });
});

describe('a member of a loyalty vendor', () => {
  const sso: SSOLogin = { provider: LoyaltyProviderType.punchh, token: 'bo.1' };

  it('gets one link to Olo for each sign-in, however many ask for it', async () => {
    const { app, olo, getToken } = await start();
    // The spy lets the calls through, so the links are still made or refused by the backend.
    const link = vi.spyOn(app.inject(OloAPIService), 'createOrGetSSOLinkedOLO');
    const signIns = new Subject<SSOLogin | null>();
    const provider = { key: 'personica', getSSOLoginSubject: () => signIns };
    vi.spyOn(app.inject(UserService), 'getService').mockReturnValue(of(provider as never));
    // Has to come before the first sign-in, since a plain `Subject` doesn't repeat earlier values.
    app.inject(OloSSOService).linkSignIns();

    signIns.next(null);
    // A refused link must not end the listening, or the good sign-in after it would go unheard.
    signIns.next({ ...sso, token: 'refused' });
    await vi.waitFor(() => expect(link).toHaveBeenCalledOnce());
    signIns.next(sso);
    // A copy, so the sign-in has to be recognised by its contents and not as the same object.
    const token = await answerOf(olo.completeSSOLogin({ ...sso }));
    signIns.next({ ...sso });

    // The good token comes three times, twice from the vendor and once from `completeSSOLogin`,
    // but makes one request.
    expect(link.mock.calls.map(([, signInToken]) => signInToken)).toEqual(['refused', sso.token]);
    expect(await getToken()).toBe(token);
    expect(await answerOf(olo.oloAuthToken$)).toBe(token);
    expect(await answerOf(olo.getLoggedInUserInfo())).toMatchObject({ userID: token });
  });

  it('of Paytronix brings a token made for Olo', async () => {
    const { app } = await start();
    const link = vi.spyOn(app.inject(OloAPIService), 'createOrGetSSOLinkedOLO');
    const record = { ...sso, provider: LoyaltyProviderType.paytronix };
    const provider = {
      key: 'paytronix',
      getSSOLoginSubject: () => of(record),
      getOloSSOToken: (token: string) => of({ access_token: `${token}.olo` }),
    };
    vi.spyOn(app.inject(UserService), 'getService').mockReturnValue(of(provider as never));

    app.inject(OloSSOService).linkSignIns();

    await vi.waitFor(() => expect(link).toHaveBeenCalledWith(expect.any(String), 'bo.1.olo', null));
    // The exchange to 'bo.1.olo' must leave the vendor's own record as it was.
    expect(record.token).toBe('bo.1');
  });

  it('is told when the link fails', async () => {
    const { olo, getToken } = await start();

    await expect(answerOf(olo.completeSSOLogin({ ...sso, token: 'refused' }))).rejects.toThrow(
      'SSO Login Error',
    );
    expect(await getToken()).toBeNull();
  });
});
