/*
 * Puts the Personica provider through failures of the vendor and checks what remains for the
 * member. The first test takes one visit, from signing in to reading the changed profile, through
 * each kind of trouble. The second replaces the login's answer with a lost connection and checks
 * the words that the member gets to read.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { failureText } from '@app/core/messages/failure-text';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { startApp } from '@testing/start-app';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { visitInTrouble } from '@testing/troubled-visits';
import { firstValueFrom, throwError } from 'rxjs';
import { PersonicaProviderService } from './personica-provider.service';

it.each(Object.entries(troubles))(
  'keeps the member signed in, and the profile’s changes, whichever request finds a vendor that %s',
  { timeout: 60_000 },
  (case_, trouble) =>
    visitInTrouble(
      { brand: 'solmasa-personica', provider: PersonicaProviderService, trouble, atLeast: 2 },
      async (visit) => {
        const { provider: personica, app, email, insist } = visit;
        await insist(() => personica.logIn(email, 'sample-password'));
        const expiration = PreferencesKey.PERSONICA_ACCESS_TOKEN_EXPIRATION;
        // This time is past, so the next read has to renew the token, and the renewal becomes one
        // more request that the trouble can hit.
        await app.inject(PreferencesService).set(expiration, '2020-01-31T18:05:00Z');
        const user = await insist(personica.getLoggedInUserInfo);
        await insist(() => personica.updateUserInfo({ ...user, firstName: 'Anna' }));
        expect(await insist(() => personica.getPointsBalance(null))).toMatchObject({ pointsThreshold: 500 });
        const rewards = await insist(personica.getRewards);
        // Personica may leave out an empty list.
        const isLeftOut = case_ === 'answers nonsense' && visit.troubled.includes('OfferRewardInfo');
        // An answer without the list can't be told from having no coupons, so none are expected
        // then, and three otherwise.
        expect(rewards).toHaveLength(isLeftOut ? 0 : 3);
        // Reading the profile anew shows that the vendor has kept the change, not just that the
        // update was answered.
        expect(await insist(personica.getLoggedInUserInfo)).toMatchObject({ firstName: 'Anna' });
      },
    ),
);

// Angular reports status 0 if no response came, with the browser's error inside. The 404 carries a
// text about the network in its body. Neither text may reach the member.
it.each([
  [0, new TypeError('Failed to fetch')],
  [404, { message: 'No route to host' }],
])('tells of a lost connection (%i) in our words, not in those of %o', async (status, error) => {
  const app = await startApp({ brand: 'solmasa-personica', providers: [troubledBackend] });
  const lost = new HttpErrorResponse({ status, error });
  app.inject(TroubledBackend).expect(0, { instead: () => throwError(() => lost) });
  // The catch turns the failure into an ordinary value, so that its text can be checked.
  const failure = await firstValueFrom(
    app.inject(PersonicaProviderService).logIn('ana@example.com', 'sample-password'),
  ).catch((error) => error);
  expect(failureText(failure)).toContain('Something went wrong');
});
