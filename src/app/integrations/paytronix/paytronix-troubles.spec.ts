import { failureText } from '@app/core/messages/failure-text';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { Observable, firstValueFrom as answerOf } from 'rxjs';
import { PaytronixProviderService } from './paytronix-provider.service';

it.each(Object.entries(troubles))(
  'keeps the member signed in, and gives and takes points once, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  async (_case, trouble) => {
    const app = await startApp({ brand: 'solmasa', providers: [troubledBackend] });
    await app.settled();
    hurryTimers();
    const paytronix = app.inject(PaytronixProviderService);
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
      await insist(() => paytronix.logIn(`ana+${requests}@example.com`, 'sample-password'));
      const user = await insist(paytronix.getLoggedInUserInfo);
      await insist(() => paytronix.updateUserInfo({ ...user!, firstName: 'Anna' }, []));
      const before = (await insist(paytronix.getPointsBalance))!.points!;
      const receipt = String(Math.random()).slice(2, 10);
      await insist(() => paytronix.redeemPointsFromScanner(receipt));
      const points = (await insist(paytronix.getPointsBalance))!.points!;
      expect(points - before, backend.troubled).toBe(25);
      const [reward] = (await insist(paytronix.getPurchaseableRewards))!;
      await insist(() => paytronix.purchaseReward(reward));

      const left = (await insist(paytronix.getPointsBalance))!.points!;
      expect(points - left, backend.troubled).toBe(reward.pointCost);
      expect(await insist(paytronix.getLoggedInUserInfo)).toMatchObject({ firstName: 'Anna' });
      requests++;
    } while (backend.troubled);
    expect(requests).toBeGreaterThan(3);
  },
);

it('says to look before a gift card is bought again', async () => {
  const app = await startApp({ brand: 'solmasa' });
  await answerNext({ call: 'recharge', status: 504 });
  const order = { cardNumber: '1', amount: 5, paymentDetails: { paymentToken: '' }, address: {} } as never;
  await expect(answerOf(app.inject(PaytronixProviderService).reloadGiftCard(order))).rejects.toMatchObject({
    message: expect.stringContaining('before you try again'),
  });
});
