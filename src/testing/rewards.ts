import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { OrderService } from '@app/core/providers/order.service';
import { answerNext } from './answer-next';
import { TestAppOptions } from './start-app';

/** The id of a restaurant of Solmasa. */
export const mercado = '301';

/** For `startApp`: Olo stands in for the loyalty vendor, because rewards are redeemed on Olo's basket. */
export const withOloRewards: TestAppOptions = {
  brand: 'solmasa',
  providers: [{ provide: LoyaltyService, useExisting: OrderService }],
};

/** Call this before `startApp`. */
export function chooseOloRewards(): Promise<void> {
  const data = Object.fromEntries(
    ['order', 'menu', 'location', 'user'].map((domain) => [`${domain}_provider`, 'olo']),
  );
  return answerNext({ call: 'vendor_setup', status: 200, body: { data } });
}
