import { failureText } from '@app/core/messages/failure-text';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Observable, firstValueFrom as answerOf } from 'rxjs';
import { PunchhOloProviderService } from './punchh-olo-provider.service';

it.each(Object.entries(troubles))(
  'keeps the member signed in, and gives and takes points once, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  async (_case, trouble) => {
    const app = await startApp({ brand: 'solmasa-punchh', providers: [troubledBackend] });
    await app.settled();
    hurryTimers();
    const punchh = app.inject(PunchhOloProviderService);
    const backend = app.inject(TroubledBackend);

    const insist = async <T>(step: () => Observable<T>): Promise<T> => {
      for (let attempts = 0; attempts < 4; attempts++) {
        try {
          return await answerOf(step());
        } catch (failure) {
          expect(failureText(failure), backend.troubled).toMatch(/^[A-Z][^<>/]+$/);
          // Any other failure of a read would sign the member out.
          const isRead = step === punchh.getLoggedInUserInfo;
          if (isRead && !trouble.onlyChanges) {
            expect(isUnanswered(failure as Error), backend.troubled).toBe(true);
          }
        }
      }
      return expect.fail(`It never works: ${backend.troubled}`);
    };

    let requests = 0;
    do {
      backend.expect(requests, trouble);
      await insist(() => punchh.logIn(`ana+${requests}@example.com`, 'sample-password'));
      const user = await insist(punchh.getLoggedInUserInfo);
      await insist(() => punchh.updateUserInfo({ ...user!, firstName: 'Anna' }, []));
      const before = await insist(punchh.getPointsBalance);
      const receipt = String(Math.random()).slice(2, 10);
      await insist(() => punchh.redeemPointsFromScanner(receipt));
      await insist(() => punchh.redeemBankedPoints(1));

      const after = await insist(punchh.getPointsBalance);
      expect(after.points! - before.points!, backend.troubled).toBe(25);
      expect(before.bankedRewards! - after.bankedRewards!, backend.troubled).toBe(1);
      expect(await insist(punchh.getLoggedInUserInfo)).toMatchObject({ firstName: 'Anna' });
      requests++;
    } while (backend.troubled);
    expect(requests).toBeGreaterThan(8);
  },
);
