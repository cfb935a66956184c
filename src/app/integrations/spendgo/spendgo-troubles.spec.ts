/*
 * Checks that a member's session survives requests that go wrong. The first test walks a member
 * through sign-in, token renewal, a profile change, the points and the sign-out, once for each
 * kind of trouble in the table; `visitInTrouble` supplies the app, and `insist` wraps the steps.
 * The second lets a sign-up succeed on the vendor's side while the app is told of an error.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { CreateAccount } from '@app/actions/user.actions';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { bo } from '@testing/new-member';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { Trouble, TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { visitInTrouble } from '@testing/troubled-visits';
import { throwError } from 'rxjs';
import { SpendgoProviderService } from './spendgo-provider.service';
import { scramble } from './spendgo-scrambling';

const refused: Trouble = {
  instead: () => {
    // The id is read only when the answer is made, and must be this device's own, since a text
    // scrambled for another can't be read.
    const error = scramble('{"message":"","details":"Not today."}', remembered.deviceID.get()!);
    return throwError(() => new HttpErrorResponse({ status: 400, error }));
  },
};

it.each([
  ['can’t be reached', troubles['can’t be reached']],
  ['is out of order', troubles['is out of order']],
  ['answers nonsense', troubles['answers nonsense']],
  ['does as asked, but is cut off', troubles['does as asked, but is cut off']],
  ['does as asked, but is lost', troubles['does as asked, but is lost by the platform']],
  ['is shut off by a firewall', troubles['is shut off by a firewall']],
  ['refuses a request', refused],
])(
  'keeps the member signed in until the sign-out, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  (_case, trouble) =>
    visitInTrouble(
      {
        brand: 'solmasa-spendgo',
        provider: SpendgoProviderService,
        trouble,
        atLeast: 6,
        // True only for the last case, where the vendor itself says no.
        mayBeRefused: () => trouble === refused,
      },
      async ({ provider: spendgo, app, email, insist, ...visit }) => {
        await insist(() => spendgo.logIn(email, 'sample-password'));
        const expiration = PreferencesKey.SPENDGO_ACCESS_TOKEN_EXPIRATION;
        // An expiry in the past makes `getToken` treat the access token as ended, so the next step
        // that needs it has to renew it, and the renewal can meet the trouble, too.
        await app.inject(PreferencesService).set(expiration, '2020-01-31T18:05:00Z');
        const user = await insist(spendgo.getLoggedInUserInfo);
        await insist(() => spendgo.updateUserInfo({ ...user!, firstName: 'Anna' }));
        const changed = await insist(spendgo.getLoggedInUserInfo);
        expect(changed, visit.troubled).toMatchObject({ firstName: 'Anna' });
        expect(await insist(() => spendgo.getPointsBalance(user!.userID))).toMatchObject({
          points: expect.any(Number),
        });
        await insist(spendgo.logOut);
        expect(await insist(spendgo.getLoggedInUserInfo), visit.troubled).toBeNull();
      },
    ),
);

it('signs in whose sign-up was carried out, though its answer got lost', async () => {
  const app = await startApp({ brand: 'solmasa-spendgo', providers: [troubledBackend] });
  // The account is created although the app gets an error, so the app must end up signed in to it
  // instead of stopping at the failure.
  app.inject(TroubledBackend).expect(0, troubles['does as asked, but reports an error']);
  await run(app, new CreateAccount(bo, []));
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: false, firstName: 'Bo' });
});
