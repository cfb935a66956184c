/*
 * Checks that three times 10.1 is charged as exactly 30.3, which plain floating-point
 * multiplication misses slightly.
 */
import { GiftCardOrder } from '@app/records/gift-card-order';
import { toRechargeOrder } from './recharge-order';

it('charges whole cents', () => {
  const order = {
    giftCards: [{ cardNumber: '6000000000000030', value: 10.1, quantity: 3 }],
    paymentInfo: { paymentToken: 'token' },
    billingInfo: { address: { zipCode: '43215', country: 'US' } },
  } as GiftCardOrder;
  expect(toRechargeOrder(order).amount).toBe(30.3);
});
