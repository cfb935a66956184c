import { HttpErrorResponse } from '@angular/common/http';
import { CreateAccount } from '@app/actions/user.actions';
import { failureText } from '@app/core/messages/failure-text';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { NewAccount } from '@app/integrations/records/new-account';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { Trouble, TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Observable, firstValueFrom as answerOf, throwError } from 'rxjs';
import { SpendgoProviderService } from './spendgo-provider.service';
import { scramble } from './spendgo-scrambling';

async function start() {
  const app = await startApp({ brand: 'solmasa-spendgo', providers: [troubledBackend] });
  await app.settled();
  return { app, spendgo: app.inject(SpendgoProviderService), backend: app.inject(TroubledBackend) };
}

const refused: Trouble = {
  instead: () => {
    const error = scramble('{"message":"","details":"Not today."}', remembered.deviceID.get()!);
    return throwError(() => new HttpErrorResponse({ status: 400, error }));
  },
};

it.each([
  ['can’t be reached', troubles['can’t be reached']],
  ['is out of order', troubles['is out of order']],
  ['answers nonsense', troubles['answers nonsense']],
  ['does as asked, but is cut off', troubles['does as asked, but is cut off']],
  ['refuses a request', refused],
])(
  'keeps the member signed in until the sign-out, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  async (_case, trouble) => {
    const { app, spendgo, backend } = await start();
    const insist = async <T>(step: () => Observable<T>): Promise<T> => {
      for (let attempts = 0; attempts < 4; attempts++) {
        try {
          return await answerOf(step());
        } catch (failure) {
          expect(failureText(failure), backend.troubled).toMatch(/^[A-Z][^<>/]+\.$/);
        }
      }
      return expect.fail(`It never works: ${backend.troubled}`);
    };

    let requests = 0;
    do {
      backend.expect(requests, trouble);
      await insist(() => spendgo.logIn(`ana+${requests}@example.com`, 'sample-password'));
      const expiration = PreferencesKey.SPENDGO_ACCESS_TOKEN_EXPIRATION;
      await app.inject(PreferencesService).set(expiration, '2020-01-31T18:05:00Z');
      const user = await insist(spendgo.getLoggedInUserInfo);
      await insist(() => spendgo.updateUserInfo({ ...user!, firstName: 'Anna' }));
      expect(await insist(spendgo.getLoggedInUserInfo), backend.troubled).toMatchObject({
        firstName: 'Anna',
      });
      expect(await insist(() => spendgo.getPointsBalance(user!.userID))).toMatchObject({
        points: expect.any(Number),
      });
      await insist(spendgo.logOut);
      expect(await insist(spendgo.getLoggedInUserInfo), backend.troubled).toBeNull();
      requests++;
    } while (backend.troubled);
    expect(requests).toBeGreaterThan(6);
  },
);

it('signs in whose sign-up was carried out, though its answer got lost', async () => {
  const { app, backend } = await start();
  const account = {
    email: 'bo+lost@example.com',
    password: 'sample-password',
    firstName: 'Bo',
  } as NewAccount;
  backend.expect(0, troubles['does as asked, but reports an error']);
  await run(app, new CreateAccount(account, []));
  expect(app.store.snapshot.user.user).toMatchObject({ isGuest: false, firstName: 'Bo' });
});
