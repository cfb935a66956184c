/*
 * Runs the user state in a started test app and checks what the store, the preferences and the
 * next visit show. `visit` builds a new app, so a test that calls it twice plays a member who
 * comes back: the state is fresh, while tokens and remembered values are still there. Failures are
 * arranged with `answerNext`, a troubled backend or a replaced `HttpBackend`, and that has to
 * happen before the action or visit they are meant for. The first group follows a member from
 * sign-up to deletion, the second covers visits that fail to begin.
 */
import { FetchBackend, HttpBackend, HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import {
  CreateAccount,
  DeleteAccount,
  InitializeUser,
  LogOut,
  SetPastOrders,
  SetSavedCards,
  SignIn,
  UpdateProfileInfo,
} from '@app/actions/user.actions';
import { userDefaults } from '@app/actions/user-state.model';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { run, startOrder } from '@testing/orders';
import { TestAppOptions, startApp } from '@testing/start-app';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { map, throwError } from 'rxjs';
import { CurrentMember } from './current-member';

/**
 * What `showGuest` writes if the vendor gave no ID. `toEqual(guest)` therefore also proves that no
 * field of a member is left in the user.
 */
const guest = { userID: null, isGuest: true };
const password = 'sample-password';
const token = PreferencesKey.OLO_AUTH_TOKEN;

/**
 * The reset comes first, so that the services are created anew, as after a reload of the app.
 * Without it the second visit of a test would go on with the state of the first.
 */
async function visit(options?: TestAppOptions) {
  TestBed.resetTestingModule();
  const app = await startApp(options);
  return {
    ...app,
    do: (action: object) => run(app, action),
    // A function, because the snapshot changes with the actions. A plain property would keep the
    // user from the time of the visit.
    user: () => app.store.snapshot.user,
    preferences: app.inject(PreferencesService),
  };
}

let members = 0;

/**
 * Returns with the member still signed in. A `visit` after it starts with the member's token and
 * should find the same account.
 */
async function signUp() {
  const app = await visit();
  const email = `member${++members}@example.com`;
  const name = { firstName: 'Mia', lastName: 'Reed' };
  const consent = { emailOptIn: true, smsOptIn: false };
  await app.do(
    new CreateAccount({ email, password, ...name, ...consent, phone: '614-555-0111', dob: '1990-04-01' }, []),
  );
  await app.settled();
  return { app, email };
}

describe('a member', () => {
  it('signs up, changes the profile and is recognised at the next visit', async () => {
    const { app, email } = await signUp();
    expect(app.user().user).toMatchObject({ email, isGuest: false, emailOptIn: true, sMSOptIn: false });

    await app.do(new UpdateProfileInfo({ ...app.user().user!, firstName: 'Maja', sMSOptIn: true }, []));

    // A new app has an empty state, so the changed name can only come from the vendor's record.
    // The phone number wasn't changed and must have survived the update.
    const { user } = (await visit()).user();
    expect(user).toMatchObject({ email, firstName: 'Maja', phoneNumber: '614-555-0111', sMSOptIn: true });
  });

  // The columns are the brand, a text just for the title, and the name to sign in with.
  it.each([
    ['solmasa-spendgo', 'a change of the e-mail address', 'ana+moved@example.com'],
    ['solmasa', 'adding the address that was missing', 'mailless@example.com'],
  ])('is the same at %s after %s', async (brand, _, name) => {
    const app = await visit({ brand });
    await app.do(new SignIn(name, password));
    await app.settled();
    // Stands for what the app remembers about this member. If the new address were taken for
    // another person, the answers would be cleared and `gone$` would emit.
    remembered.checkoutAnswers.set({ answers: { car: 'red' } });
    const isGone = vi.fn();
    app.inject(CurrentMember).gone$.subscribe(isGone);
    await app.do(new UpdateProfileInfo({ ...app.user().user!, email: 'moved@example.com' }, []));

    // The next visit passes the user with the new address to `makeWayFor`, so the answers have to
    // survive that comparison too.
    expect((await visit({ brand })).user().user?.email).toBe('moved@example.com');
    expect(remembered.checkoutAnswers.get()?.answers).toEqual({ car: 'red' });
    expect(isGone).not.toHaveBeenCalled();
  });

  it('is signed in even if the answer to the sign-up got lost', async () => {
    const app = await visit();
    const api = app.inject(OloAPIService);
    // Taken before the spy replaces it, since the mock calls the real function.
    const { createUser } = api;
    vi.spyOn(api, 'createUser').mockImplementation((body) =>
      createUser(body).pipe(
        map(() => {
          // The real call has succeeded by now, so the account exists, yet the app sees status 0,
          // which Angular reports when no response came. The app has to find out by itself that
          // the member can be signed in.
          throw new HttpErrorResponse({ status: 0 });
        }),
      ),
    );
    const email = `member${++members}@example.com`;
    const account = { email, password, firstName: 'Mia', lastName: 'Reed', phone: '614-555-0111' };
    await app.do(new CreateAccount({ ...account, emailOptIn: true, smsOptIn: true }, []));
    expect(app.user().user).toMatchObject({ email, isGuest: false });
  });

  it('stays a guest after a wrong password', async () => {
    const app = await visit();
    await expect(app.do(new SignIn('ana@example.com', 'wrong'))).rejects.toThrow('password is not right');
    expect(app.user().user).toEqual(guest);
  });

  it('leaves nothing behind when signing out', async () => {
    const tags: Record<string, string> = {};
    // Merges the calls into one object, so the last value of a tag counts. A tag that is set to an
    // empty text stays in it as a key, which is why the check at the end filters by value.
    const addTags = (added: object) => void Object.assign(tags, added);
    vi.stubGlobal('plugins', { OneSignal: { User: { addTags }, InAppMessages: { addTrigger() {} } } });
    const app = await visit();
    await app.do(new SignIn('ana+leaving@example.com', password));
    await app.settled();
    await app.do(new SetSavedCards(app.user().user!.userID, true));
    // `toMatchObject` compares the length of arrays, so this asks for exactly two orders and three
    // cards. It makes sure that there is something to remove.
    expect(app.user()).toMatchObject({ pastOrders: [{}, {}], savedCards: [{}, {}, {}] });
    expect(tags).toMatchObject({ first_name: 'Ana' });

    sessionStorage.setItem('guestName', 'Ana Lee');
    const store = app.inject(Store);
    // Every other field belongs to the member, also one that is added later.
    const staying = {
      user: app.user().user,
      thirdPartyWrapped: true,
      referralsSupported: true,
      cateringLink: {},
      loyaltyLocations: [{}],
      additionalUserFields: [{}],
    };
    // Gives every field of the defaults a value that differs from its default, then `staying`
    // overrides the ones that outlive a sign-out. A field added later is filled as well, and the
    // test fails if signing out doesn't reset it.
    const filled = Object.keys(userDefaults).map((field) => [field, [{}]]);
    store.reset({ ...store.snapshot(), user: { ...Object.fromEntries(filled), ...staying } });
    // The answer is still on its way when the member signs out.
    app.store.dispatch(new SetPastOrders());
    await app.do(new LogOut());
    // Gives the late answer of `SetPastOrders` time to arrive. If it were still written,
    // `pastOrders` would differ from its default below.
    await app.settled();

    // The order of the spreads matters: `staying` also holds the former member, and `guest` has to
    // replace it.
    expect(app.user()).toEqual({ ...userDefaults, ...staying, user: guest });
    expect(await app.preferences.get(token)).toBeNull();
    expect(await app.preferences.get('seenOnboarding')).toBeNull();
    expect(sessionStorage.getItem('guestName')).toBeNull();
    expect(Object.values(tags).filter(Boolean)).toEqual([]);
    vi.unstubAllGlobals();
  });

  it('stays signed in when the vendor fails to sign out', async () => {
    const { app, email } = await signUp();
    // The pattern ends right after the ID, so it matches the call that signs out but not the
    // deletion, whose address goes on to `account`.
    await answerNext({ call: 'DELETE .*/users/[^/]+$' });
    await expect(app.do(new LogOut())).rejects.toBeDefined();
    expect(app.user().user).toMatchObject({ email });
    expect(await app.preferences.get(token)).toBeTruthy();
  });

  // The texts are keys of `troubles` and complete the title at the same time.
  it.each(['does as asked, but reports an error', 'does as asked, but is lost by the platform'])(
    'is gone with the account, though the vendor %s',
    async (trouble) => {
      await signUp();
      const app = await visit({ providers: [troubledBackend] });
      await app.settled();
      const backend = app.inject(TroubledBackend);
      // With these two the vendor hasn't deleted anything. The action has to fail and the member
      // has to stay, so the same member can go on to the real case below.
      for (const harmless of ['is out of order', 'is shut off by a firewall']) {
        backend.expect(0, troubles[harmless]);
        await expect(app.do(new DeleteAccount())).rejects.toBeDefined();
        expect(app.user().user!.isGuest).toBe(false);
      }

      // Here the account is deleted, although the answer looks like a failure. The action must
      // succeed all the same.
      backend.expect(0, troubles[trouble]);
      await app.do(new DeleteAccount());
      // Proves that the trouble hit the deletion and not some other call, which would make the
      // test pass for the wrong reason.
      expect(backend.troubled).toMatch(/^DELETE .*account$/);
      expect(app.user().user).toEqual(guest);
    },
  );

  it('learns that nobody knows yet whether the account is deleted', async () => {
    await signUp();
    const app = await visit();
    // The high count keeps the answer in place for repeated calls, so asking again doesn't help
    // either. A 404 of this kind must not pass for proof that the account is gone.
    await answerNext({ call: '/users/', status: 404, body: { message: 'Not found' }, count: 99 });
    await expect(app.do(new DeleteAccount())).rejects.toThrow('We can’t tell whether');
    expect(app.user().user!.isGuest).toBe(false);
  });

  it('is gone with the account, though the vendor refuses to sign out', async () => {
    const { app, email } = await signUp();
    // The same failure as in the test of `LogOut`, with the opposite outcome: once the account is
    // deleted, a refused sign-out no longer keeps the member signed in.
    await answerNext({ call: 'DELETE .*/users/[^/]+$' });
    await app.do(new DeleteAccount());
    expect(app.user().user).toEqual(guest);
    expect(await app.preferences.get(token)).toBeNull();
    // Shows that the account is gone at the vendor's and not just on the device.
    await expect(app.do(new SignIn(email, password))).rejects.toThrow();
  });
});

describe('a visit that can’t begin', () => {
  // Replaces the real restart, so a restart is only counted. The test plays the restarted app
  // itself by calling `visit` again.
  const restart = vi.fn();
  const providers = [{ provide: AppRestartService, useValue: { restart } }];
  const failToRestore = (answer: { status: number; body?: object }) =>
    answerNext({ call: 'GET .*/users/[^/]+$', ...answer });
  // The mock is shared by the tests of this group, and they count its calls from zero.
  beforeEach(() => restart.mockClear());

  it('starts over once without the tokens, then goes on as a guest’s', async () => {
    await signUp();

    await failToRestore({ status: 403 });
    const { preferences } = await visit({ providers });
    expect(restart).toHaveBeenCalledTimes(1);
    expect(await preferences.get(token)).toBeNull();

    // The first visit removed the token, so another one is needed to make the second visit fail
    // too. The count stays at 1, because the app has already started over.
    await preferences.set(token, 'stale');
    const app = await visit({ providers });
    expect(restart).toHaveBeenCalledTimes(1);
    expect(app.user().user).toEqual(guest);
  });

  // None of these answers counts as a refusal. The first visit restarts, the second goes on as a
  // guest's, and the third finds the member, since the token was never cleared.
  it.each([
    ['is out of reach', { status: 502 }],
    ['has a fault, and says so', { status: 500, body: { num: 200, message: 'Internal error' } }],
    ['has no time', { status: 429 }],
    ['is lost to the platform', { status: 404, body: { message: 'Not found' } }],
  ])('goes on as a guest’s while the vendor %s, and the member stays signed in', async (_case, answer) => {
    const { email } = await signUp();

    await failToRestore(answer);
    await visit({ providers });
    expect(restart).toHaveBeenCalledTimes(1);

    await failToRestore(answer);
    const app = await visit({ providers });
    expect(restart).toHaveBeenCalledTimes(1);
    expect(app.user().user).toEqual(guest);

    expect((await visit()).user().user).toMatchObject({ email });
  });

  // The second column is the call with which the brand reads its member, so failing that one call
  // makes the restoration fail.
  it.each([
    ['brinworth', 'GET .*/users/[^/]+$'],
    ['solmasa', 'accountInformationById'],
    ['solmasa-personica', 'getMember'],
    ['solmasa-punchh', 'GET .*/punchh/users'],
    ['solmasa-spendgo', '/spendgo/get'],
  ])('%s: takes a guest’s order meanwhile, and the member’s later', async (brand, call) => {
    // Returns the second argument of the last `createBasket` call: null for a guest, a text for a
    // member. If no basket was created the result is undefined, which fails both checks.
    const start = async (app: Awaited<ReturnType<typeof visit>>) => {
      const createBasket = vi.spyOn(app.inject(OloAPIService), 'createBasket');
      await startOrder(app, { locationID: brand === 'brinworth' ? '101' : '302' });
      return createBasket.mock.lastCall?.[1];
    };
    await (await visit({ brand })).do(new SignIn('ana@example.com', password));
    // Restoring the member here clears `hasStartedOver`, so the two failures below are the first
    // and the second in a row.
    await visit({ brand });

    await answerNext({ call, status: 503 });
    await visit({ brand, providers });
    await answerNext({ call, status: 503 });
    const app = await visit({ brand, providers });
    expect(app.user().user).toMatchObject(guest);
    expect(await start(app)).toBeNull();

    const next = await visit({ brand });
    expect(next.user().user).toMatchObject({ isGuest: false });
    expect(await start(next)).toEqual(expect.any(String));
  });

  it.each([
    ['brinworth', /users\/[^/]+$/],
    ['brinworth-novadine', /customers\/me/],
    ['solmasa', /accountInformationById/],
    ['solmasa-personica', /getMember/],
    ['solmasa-punchh', /punchh\/users/],
    ['solmasa-spendgo', /spendgo\/get/],
  ])('%s: stays a member’s after a page of a firewall, unless that says 401', async (brand, oneRead) => {
    // Spendgo's own refusals are scrambled, so a page is none of them.
    for (const [status, isGuest] of [
      [403, false],
      [401, brand !== 'solmasa-spendgo'],
    ]) {
      // A page of HTML in place of the vendor's own answer. With 403 it must not cost the member
      // the sign-in, while 401 does so except at solmasa-spendgo.
      const page = new HttpErrorResponse({
        status: Number(status),
        error: '\n<html>Are you a robot?</html>',
      });
      // Signs in anew for each status, so that neither case depends on what the one before it left
      // of the tokens.
      await (await visit({ brand })).do(new SignIn('ana+robot@example.com', password));
      // First just the reading of the member is blocked, then every call to the vendor. The two
      // failing visits also take the path through the restart and the one after it.
      for (const shutOff of [oneRead, /\/vendor\//]) {
        // The default value of the parameter is evaluated when the injector calls the factory,
        // which is where `inject` is allowed.
        const useFactory = (backend = inject(FetchBackend)) => ({
          handle: (request: HttpRequest<unknown>) =>
            shutOff.test(request.url) ? throwError(() => page) : backend.handle(request),
        });
        await visit({ brand, providers: [...providers, { provide: HttpBackend, useFactory }] });
      }
      expect((await visit({ brand })).user().user, `${status}`).toMatchObject({ isGuest });
    }
  });

  it('stays a member’s when the vendor fails right after the sign-in', async () => {
    const { app, email } = await signUp();
    await failToRestore({ status: 502 });
    // Begins again in the running app, where the state still holds the member. In a new visit the
    // same 502 would lead to a restart.
    await app.do(new InitializeUser());
    await app.settled();
    expect(app.user()).toMatchObject({ user: { email }, pastOrders: [] });
  });
});
