/*
 * Follows a reload whose answer is lost, then one that is declined. The first leaves the purchase
 * marked as open, the second closes it.
 */
import { ReloadGiftCard } from '@app/actions/gift-card-order.actions';
import { remembered } from '@app/core/storage/remembered';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';
import { GiftCardOrderState } from '@app/store/gift-card-order/gift-card-order.state';
import { provideStates } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { startApp } from '@testing/start-app';
import { OpenPurchaseService } from './open-purchase.service';

it('charges nothing else until the vendor has answered, and remembers a lost answer whatever is tried meanwhile', async () => {
  const app = await startApp({ brand: 'solmasa', providers: [provideStates([GiftCardOrderState])] });
  const purchases = app.inject(OpenPurchaseService);
  const purchase = remembered.openGiftCardOrder;
  const reload = (paymentToken = 'token 4242') => {
    const order = {
      cardNumber: '6000000000000025',
      amount: '50',
      paymentDetails: { paymentToken },
      address: {},
    };
    return purchases.charge(purchase, new ReloadGiftCard(order as GiftCardRechargeOrder));
  };

  await answerNext({ call: 'recharge', status: 504 });
  // Keeps the first request under way, so that the next calls meet a charge that hasn't ended.
  const letGo = holdUp(/recharge/);
  const first = reload();
  await untilAsked(/recharge/);
  await expect(reload()).rejects.toThrow('Your last payment isn’t through yet.');
  // Has no effect, since this very purchase is being charged. If it cleared the mark, nothing
  // would set it again after the 504, and the check for `true` below would fail.
  purchases.close(purchase);
  letGo();
  await expect(first).rejects.toThrow('may have been charged');
  expect(purchase.get()).toBe(true);

  // That this request gets out at all shows that the lock is released after a failure, too.
  await expect(reload('token 0002')).rejects.toThrow('This transaction has been declined.');
  expect(purchase.get()).toBeNull();
});
