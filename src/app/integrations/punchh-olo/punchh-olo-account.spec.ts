/*
 * Plays visits of a member whose record is shared by Punchh and Olo, from joining to deleting the
 * account, and through the other ways to sign in: Apple, Facebook, Punchh's own page and a
 * partner's link. Actions are run where the store matters, and the provider is called directly
 * where only its answer does. Opening the app a second time shows what the browser has kept, since
 * the services start empty then. Planted answers apply to the next matching call, so their place
 * before a step matters.
 */
import { DirectusService } from '@app/core/cms/directus.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { UtilityService } from '@app/core/utility/utility.service';
import { AppleSignInResponse } from '@app/records/apple-sign-in-response';
import { User } from '@app/records/user';
import {
  CreateAccount,
  DeleteAccount,
  InitializeUser,
  LogOut,
  SignIn,
  UpdateProfileInfo,
} from '@app/actions/user.actions';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { bo } from '@testing/new-member';
import { startApp } from '@testing/start-app';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { firstValueFrom as answerOf, of } from 'rxjs';
import { PunchhAPIService } from '../punchh/punchh-api.service';
import { PunchhOloProviderService } from './punchh-olo-provider.service';

const brand = 'solmasa-punchh';
const password = 'sample-password';
const ana = 'ana@example.com';

async function start(path?: string) {
  const app = await startApp({ brand, path });
  const preferences = app.inject(PreferencesService);
  return {
    app,
    punchh: app.inject(PunchhOloProviderService),
    user: () => app.store.snapshot.user.user!,
    read: (key: PreferencesKey) => preferences.get(key),
  };
}

/** Opens the app once more, in the same browser. */
function restart(path?: string) {
  // This drops the injector with its services and their state, while stored preferences outlast
  // it. Without it, the second start would meet the services of the first.
  TestBed.resetTestingModule();
  return start(path);
}

describe('a member of Punchh', () => {
  it('joins, stays signed in, changes the profile, signs out and comes back', async () => {
    const first = await start();
    // The restaurant has to be one that Punchh lists, since its id is sent with the new account
    // and has to be found again in the list later.
    const [favoriteLocation] = await answerOf(first.punchh.getLoyaltyLocations());
    await run(first.app, new CreateAccount({ ...bo, favoriteLocation }, []));
    await first.app.settled();

    // Nobody signs in here, so the member can only come from what the first visit stored.
    const { app, user, punchh } = await restart();
    // getUserInfo drops the two codes from Olo's record, so these must be Punchh's. Seeing them
    // after each step shows that both records were joined again.
    const codes = {
      userAsBarcode: expect.any(String),
      userAsQrCode: expect.any(String),
      birthday: new Date(1990, 4, 1),
      favoriteLocation,
    };
    expect(user()).toMatchObject({ firstName: 'Bo', phoneNumber: bo.phone, emailOptIn: true, ...codes });
    expect(await answerOf(punchh.getMessages())).toHaveLength(2);

    await run(app, new UpdateProfileInfo({ ...user(), firstName: 'Beau' }, []));
    expect(user()).toMatchObject({ firstName: 'Beau', ...codes });

    await run(app, new LogOut());
    await app.settled();
    // Exact equality makes sure that no name, code or other field of the member stays behind.
    expect(user()).toEqual({ userID: null, isGuest: true });
    await run(app, new SignIn(bo.email, password));
    expect(user()).toMatchObject({ firstName: 'Beau', ...codes });
  });

  it('tells Punchh of a new name or number, and changes nothing if that belongs to somebody else', async () => {
    const { app, user } = await start();
    await run(app, new SignIn(ana, password));
    // The second argument of updateUserInfo holds the changes, after the token, so the checks
    // below look at index 1.
    const update = vi.spyOn(app.inject(PunchhAPIService), 'updateUserInfo');
    const save = (changes: Partial<User>) => run(app, new UpdateProfileInfo({ ...user(), ...changes }, []));

    await save({ firstName: 'Anna' });
    // Only what differs from the store's user is sent, so neither the last name nor the phone
    // number may appear. This needs ana to have no birthday or favorite restaurant, as those are
    // sent whenever they are set.
    expect(update.mock.lastCall![1]).toEqual({ first_name: 'Anna' });
    await save({ phoneNumber: '6145550199' });
    expect(update.mock.lastCall![1]).toEqual({ phone: '6145550199' });

    const body = { errors: { phone: ['has already been taken'] } };
    // Punchh is asked before Olo, so its refusal stops the update while Olo still has the old
    // data. In the other order, the name Ann would already be saved there.
    await answerNext({ call: 'PUT .*/punchh/users', status: 422, body });
    await expect(save({ firstName: 'Ann', phoneNumber: '6145550109' })).rejects.toThrow(
      'PHONE has already been taken',
    );
    // This reads the record anew, so the values checked next are the vendors' and not just what
    // the store had before the failed save.
    await run(app, new InitializeUser());
    expect(user()).toMatchObject({ firstName: 'Anna', phoneNumber: '6145550199' });
  });

  it('orders with the id of a new account, and signs out with it', async () => {
    const { punchh } = await start();
    const { userID } = await answerOf(punchh.createAccount(bo, []));
    expect(await answerOf(punchh.getOrderHistory())).toEqual([]);
    // The id from createAccount has to be one that Olo takes for ending the session, without
    // another sign-in in between.
    expect(await answerOf(punchh.logOut(userID))).toBe(userID);
  });

  it('keeps the changed profile if only reading it fails', async () => {
    const { punchh } = await start();
    await answerOf(punchh.logIn(ana, password));
    const user = await answerOf(punchh.getUserInfo());
    // The update itself sends a PUT, so this failure is left for the reading that follows it. The
    // answer is then made of the user that was passed in, which is why the old barcode is still
    // there.
    await answerNext({ call: 'GET .*/punchh/users', status: 503 });
    const changed = await answerOf(punchh.updateUserInfo({ ...user, firstName: 'Anna' }, []));
    expect(changed).toMatchObject({ firstName: 'Anna', userAsBarcode: user.userAsBarcode });
  });

  it('can only set a new password with the current one', async () => {
    const { punchh } = await start();
    await answerOf(punchh.logIn(ana, password));
    // The current password is checked by signing in with it, so a wrong one fails before Punchh is
    // asked to set the new one.
    await expect(answerOf(punchh.changePassword(ana, 'wrong', 'new-password'))).rejects.toThrow('Incorrect');
    await answerOf(punchh.changePassword(ana, password, 'new-password'));
    await answerOf(punchh.logIn(ana, 'new-password'));
  });

  it('is signed out if Olo has ended the token, but not if Olo can’t be reached', async () => {
    const { punchh } = await start();
    await answerOf(punchh.logIn(ana, password));
    // The session on the device ends only after Olo's token has. Since this call fails, the member
    // stays signed in and can try again.
    await answerNext({ call: 'DELETE .*/olo/users', status: 503 });
    await expect(answerOf(punchh.logOut(null))).rejects.toMatchObject({ status: 503 });
    const ended = { num: 101, message: 'Invalid authentication token.' };
    // This refusal says that the token is no longer valid, so there is nothing left to end. It
    // counts as success, and the session on the device ends too.
    await answerNext({ call: 'DELETE .*/olo/users', status: 403, body: ended });
    expect(await answerOf(punchh.logOut(null))).toBeNull();
    expect(await answerOf(punchh.getLoggedInUserInfo())).toBeNull();
  });

  it('deletes the account', async () => {
    const { app, user } = await start();
    await run(app, new CreateAccount(bo, []));
    await run(app, new DeleteAccount());
    await app.settled();
    expect(user().isGuest).toBe(true);
    // Being a guest would only show that the device forgot the member. The refused sign-in shows
    // that the account itself is gone.
    await expect(run(app, new SignIn(bo.email, password))).rejects.toThrow('Incorrect');
  });
});

it('finds no restaurants in the program if Punchh lists none, and asks again', async () => {
  const { punchh } = await start();
  // Two answers are planted for the first two calls, one without the list and one with null. The
  // third call gets the usual list, which shows that an empty result isn't kept.
  await answerNext({ call: 'meta.json', status: 200, body: {} });
  await answerNext({ call: 'meta.json', status: 200, body: { locations: null } });
  expect(await answerOf(punchh.getLoyaltyLocations())).toEqual([]);
  expect(await answerOf(punchh.getLoyaltyLocations())).toEqual([]);
  expect(await answerOf(punchh.getLoyaltyLocations())).not.toEqual([]);
});

it('remembers a name for Apple, and gives it to nobody else', async () => {
  const { app, punchh, read } = await start();
  // Apple gives the email and name only the first time a person allows the app, so they are null
  // unless a call passes them.
  const signIn = (user: string, person = {}) =>
    answerOf(
      punchh.logInWithApple({
        response: {
          user,
          authorizationCode: 'x',
          email: null,
          givenName: null,
          familyName: null,
          ...person,
        },
      } as AppleSignInResponse),
    );
  await signIn('apple-1', { email: 'cy@example.com', givenName: 'Cy', familyName: 'Lum' });
  await run(app, new LogOut());
  await app.settled();
  // This time only the id is sent. The name and email checked next have to come from the first
  // sign-in.
  await signIn('apple-1');
  expect(await answerOf(punchh.getUserInfo())).toMatchObject({ firstName: 'Cy', email: 'cy@example.com' });

  // This person has no email either, and must not get the one remembered for apple-1. The refusal
  // also leaves the remembered data in place.
  await expect(signIn('apple-2')).rejects.toMatchObject({ status: 422 });
  expect(await read(PreferencesKey.PUNCHH_APPLE_USER_DATA)).toContain('apple-1');
});

describe('Punchh’s own sign-in page', () => {
  /** Leaves for the page, and answers the address to which it sends the member back. */
  async function leave() {
    const { app, punchh } = await start();
    // Following the redirect would leave the page in which the test runs, so the address is only
    // recorded.
    const address = vi.spyOn(app.inject(UtilityService), 'redirectTo').mockReturnValue();
    punchh.redirectToOauthPage();
    const [page] = await vi.waitUntil(() => address.mock.calls[0]);
    // The address may be relative, so it is resolved against the current one. Its query is passed
    // on unchanged to the authorization page.
    const { search } = new URL(page, location.href);
    const answer = await fetch(
      `${environment.domainAPI}/${brand}/custom/orvanta/vendor/punchh/oauth/authorize${search}`,
    );
    // The link is taken from the page's HTML, where each & in an address is written as &amp;, and
    // has to be turned back before it is parsed.
    const back = new URL(/href="([^"]*)"/.exec(await answer.text())![1].replaceAll('&amp;', '&'));
    // The origin is dropped, so that the app under test can be started at this path.
    return back.pathname + back.search;
  }

  it('signs in who left for it from here, once', async () => {
    const path = await leave();
    const { app, user } = await restart(path);
    expect(user()).toMatchObject({ email: ana });
    await vi.waitFor(() => expect(location.pathname).toBe('/profile/orders'));
    await run(app, new LogOut());
    await app.settled();
    // The address with the used code is opened again, as with the browser's back button, and must
    // not bring the member back.
    expect((await restart(path)).user().isGuest).toBe(true);
  });

  it('signs nobody in who follows a link with a code', async () => {
    const path = await leave();
    // The code is still unused here. What is missing is the note that somebody left this browser
    // to sign in, and without that the code must be ignored.
    remembered.hasLeftToSignIn.clear();
    expect((await restart(path)).user().isGuest).toBe(true);
  });

  it('lets the visit begin as a guest’s if the code isn’t taken', async () => {
    const path = await leave();
    // The start of the app has to go on after this refusal, with a guest instead of an error.
    await answerNext({ call: 'oauth/token', status: 401, body: { error: 'No.' } });
    expect((await restart(path)).user().isGuest).toBe(true);
  });
});

it('takes over the member from a partner’s site, who stays signed in', async () => {
  const { user, punchh } = await start(`/?security_token=${ana}`);
  expect(user()).toMatchObject({ email: ana });
  expect(punchh.is3rdPartyWrapped()).toBe(true);
  // The address has no token this time, so the member is known from what the first visit stored.
  expect((await restart()).user()).toMatchObject({ email: ana });
});

it('keeps a member of Facebook signed in, and no token of who was here before', async () => {
  const { punchh, read } = await start('/?security_token=newcomer@example.com');
  // The partner's link left an access token of newcomer. If it outlasted the sign-in as ana, it
  // would belong to another member than the rest of the session.
  expect(await read(PreferencesKey.PUNCHH_ACCESS_TOKEN)).toBeTruthy();
  await answerOf(punchh.logInWithFacebook(ana, 'x', '1'));
  expect(await read(PreferencesKey.PUNCHH_ACCESS_TOKEN)).toBeNull();
  // With no access token to go by, the new start must still find ana through what the Facebook
  // sign-in stored.
  expect((await restart()).user()).toMatchObject({ email: ana });
});

it('signs in who follows a link of a partner’s site while the app is running', async () => {
  const { app, user } = await start();
  expect(user()).toMatchObject({ isGuest: true });
  await app.inject(Router).navigateByUrl(`/more?security_token=${ana}`);
  // The navigation can end before the sign-in that it sets off, so the store is looked at until
  // the member appears.
  await vi.waitFor(() => expect(user()).toMatchObject({ email: ana }));
});

it('fills the link to the catering site', async () => {
  const { app, punchh } = await start();
  const settings = {
    punchh_client_id: 'a b',
    enable_catering: true,
    catering_link: 'https://catering.example.com?c={client}&a={access}&o={code}{jwt}{code}',
    guest_catering_link: 'https://catering.example.com',
  } as never;
  vi.spyOn(app.inject(DirectusService), 'getPunchhSettings').mockReturnValue(of(settings));
  // Nobody is signed in, so the tokens are filled in as empty texts, while the client id is
  // encoded: "a b" becomes a%20b. Each name is replaced once, at its first place, so the second
  // {code} stays.
  expect(await answerOf(punchh.cateringLink())).toEqual({
    enabled: true,
    link: 'https://catering.example.com?c=a%20b&a=&o={code}',
    linkGuest: 'https://catering.example.com',
    clientId: 'a b',
  });
});
