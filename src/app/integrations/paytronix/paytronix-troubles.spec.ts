/*
 * Takes the Paytronix provider through a member's visit while the backend misbehaves, once for
 * each entry in `troubles`, and checks that nothing is lost or booked twice. The steps of the
 * visit build on each other: the points from the scan are counted before the reward is bought. The
 * second test looks only at the message after a failed gift card request.
 */
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { troubles } from '@testing/troubled-backend';
import { visitInTrouble } from '@testing/troubled-visits';
import { firstValueFrom as answerOf } from 'rxjs';
import { PaytronixProviderService } from './paytronix-provider.service';

it.each(Object.entries(troubles))(
  'keeps the member signed in, and gives and takes points once, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  (_case, trouble) =>
    visitInTrouble(
      { brand: 'solmasa', provider: PaytronixProviderService, trouble, atLeast: 3 },
      async (visit) => {
        const { provider: paytronix, insist } = visit;
        await insist(() => paytronix.logIn(visit.email, 'sample-password'));
        const preferences = visit.app.inject(PreferencesService);
        const token = JSON.parse((await preferences.get(PreferencesKey.PAYTRONIX_AUTH_TOKEN))!);
        // The first millisecond of 1970 has long passed, so the next request has to renew the
        // token. The refresh token stays as it was.
        const expired = JSON.stringify({ ...token, expires_date: 1 });
        await preferences.set(PreferencesKey.PAYTRONIX_AUTH_TOKEN, expired);
        const user = await insist(paytronix.getLoggedInUserInfo);
        await insist(() => paytronix.updateUserInfo({ ...user!, firstName: 'Anna' }, []));
        const before = (await insist(paytronix.getPointsBalance))!.points!;
        // Made outside the callback, so that a repeated scan sends the same receipt. From
        // 0.123456789 it takes `12345678`.
        const receipt = String(Math.random()).slice(2, 10);
        await insist(() => paytronix.redeemPointsFromScanner(receipt));
        const points = (await insist(paytronix.getPointsBalance))!.points!;
        // A scan that was booked twice would give 50.
        expect(points - before, visit.troubled).toBe(25);
        const [reward] = (await insist(paytronix.getPurchaseableRewards))!;
        await insist(() => paytronix.purchaseReward(reward));

        const left = (await insist(paytronix.getPointsBalance))!.points!;
        expect(points - left, visit.troubled).toBe(reward.pointCost);
        expect(await insist(paytronix.getLoggedInUserInfo)).toMatchObject({ firstName: 'Anna' });
      },
    ),
);

it('says to look before a gift card is bought again', async () => {
  const app = await startApp({ brand: 'solmasa' });
  // A 504 leaves open whether the vendor has done the work, so the card may be charged already.
  await answerNext({ call: 'recharge', status: 504 });
  const order = { cardNumber: '1', amount: 5, paymentDetails: { paymentToken: '' }, address: {} } as never;
  await expect(answerOf(app.inject(PaytronixProviderService).reloadGiftCard(order))).rejects.toMatchObject({
    message: expect.stringContaining('before you try again'),
  });
});
