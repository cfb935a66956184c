/*
 * Runs payments through the started app, with the sample backend or a queued answer in place of
 * Datacap. The helper pay() starts the app and the payment; the tests then look at the result, the
 * request or the failure. An answer queued with answerNext has to be there before pay() runs,
 * since the payment begins inside it.
 */
import { PaymentService } from '@app/core/providers/payment.service';
import { Order } from '@app/records/order';
import { PaymentCard } from '@app/records/providers/payment-processing-provider';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { firstValueFrom, switchMap } from 'rxjs';
import { DatacapHttpService } from './datacap-http.service';

/**
 * In cents, 2000 + 165 + 300 = 2465, the 24.65 that the tests expect unless the answer names
 * another amount.
 */
const order = { subTotalCents: 2000, tipCents: 300, taxCents: 165 } as Order;

async function pay(token: string) {
  const setup = { ...brinworth.collections.vendor_setup, payment_processing_provider: 'datacap' };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data: setup } });
  const app = await startApp();
  const post = vi.spyOn(app.inject(DatacapHttpService), 'post');
  const payment = firstValueFrom(
    app
      .inject(PaymentService)
      .getService()
      .pipe(switchMap((processor) => processor!.submitPaymentNewCard(order, 1, {} as PaymentCard, token))),
  );
  // Wrapped in an object, because an async function that returned the promise itself would wait
  // for it, and a declined card would reject pay().
  return { payment, post };
}

it('holds the price on the card, and the tip on top of it', async () => {
  const { payment, post } = await pay('sample-4242-1');
  expect(await payment).toMatchObject({
    account: '************4242',
    authAmount: 24.65,
    tipAmount: 3,
    token: 'sample-4242-1',
  });
  // The tax is part of Amount (20.00 + 1.65) and also named by itself, but the tip is only in Tip.
  expect(post).toHaveBeenCalledWith('/payapi/credit/preauth', {
    Token: 'sample-4242-1',
    Amount: '21.65',
    Tip: '3.00',
    Tax: '1.65',
  });
});

it.each([
  [{ Status: 'Approved' }, 24.65],
  [{ Status: 'APPROVED', Authorized: null, Tip: '' }, 24.65],
  [{ Status: 'Success', Authorized: '' }, 24.65],
  [{ Authorized: '10.00' }, 10],
])(
  'takes the card if the answer is %j, and amounts that it leaves out from the order',
  async (answer, paid) => {
    await answerNext({ call: 'preauth', status: 200, body: { AuthCode: '1', RefNo: '2', ...answer } });
    const { payment } = await pay('sample-4242-1');
    expect(await payment).toMatchObject({ authAmount: paid, tipAmount: 3, account: '', cardBrand: '' });
  },
);

it.each([
  { Status: 'DECLINED', AuthCode: '1' },
  { Status: 'error', AuthCode: '1' },
  { Status: 'Success', AuthCode: '' },
  { Status: 'Success', AuthCode: '1', Authorized: '0.00' },
])('fails when the card is declined: %j', async (body) => {
  await answerNext({ call: 'preauth', status: 200, body });
  const { payment } = await pay('sample-4242-1');
  await expect(payment).rejects.toThrow('Your card was declined.');
});
