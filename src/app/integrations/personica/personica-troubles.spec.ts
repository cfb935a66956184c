import { failureText } from '@app/core/messages/failure-text';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Observable, firstValueFrom as answerOf } from 'rxjs';
import { PersonicaProviderService } from './personica-provider.service';

it.each(Object.entries(troubles))(
  'keeps the member signed in, and the profile’s changes, whichever request finds a vendor that %s',
  { timeout: 60_000 },
  async (_case, trouble) => {
    const app = await startApp({ brand: 'solmasa-personica', providers: [troubledBackend] });
    await app.settled();
    hurryTimers();
    const personica = app.inject(PersonicaProviderService);
    const backend = app.inject(TroubledBackend);

    const insist = async <T>(step: () => Observable<T>): Promise<T> => {
      for (let attempts = 0; attempts < 4; attempts++) {
        try {
          return await answerOf(step());
        } catch (failure) {
          expect(failureText(failure), backend.troubled).toMatch(/^[A-Z][^<>/]+\.$/);
          // Any other failure of a read would sign the member out.
          if (!trouble.onlyChanges) expect(isUnanswered(failure as Error), backend.troubled).toBe(true);
        }
      }
      return expect.fail(`It never works: ${backend.troubled}`);
    };

    let requests = 0;
    do {
      backend.expect(requests, trouble);
      await insist(() => personica.logIn(`ana+${requests}@example.com`, 'sample-password'));
      const user = await insist(personica.getLoggedInUserInfo);
      await insist(() => personica.updateUserInfo({ ...user, firstName: 'Anna' }));
      expect(await insist(() => personica.getPointsBalance(null))).toMatchObject({ pointsThreshold: 500 });
      expect(await insist(personica.getRewards)).toHaveLength(3);
      expect(await insist(personica.getLoggedInUserInfo)).toMatchObject({ firstName: 'Anna' });
      requests++;
    } while (backend.troubled);
    expect(requests).toBeGreaterThan(2);
  },
);
