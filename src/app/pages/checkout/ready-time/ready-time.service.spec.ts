import { HandoffType } from '@app/records/handoff-type';
import { SetOrderReadyTime, StartOrderForDelivery } from '@app/actions/order.actions';
import { answerNext } from '@testing/answer-next';
import { addProduct, home, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { ReadyTimeService } from './ready-time.service';

async function openCheckout(prepare = async () => {}) {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  await addProduct(app);
  await prepare();
  const readyTime = app.inject(ReadyTimeService);
  await app.settled();
  return { app, readyTime, basket: () => app.store.snapshot.order.order! };
}
const message = 'Not then.';
const refuse = (call: string, count = 1) =>
  answerNext({ call, status: 400, body: { code: 1, num: 1, message }, count });

it('offers to try again when nothing can be chosen', async () => {
  const { readyTime } = await openCheckout(() => refuse('GET .*availabletimes'));
  expect(readyTime.hasFailed()).toBe(true);
  await readyTime.load();
  expect(readyTime.hasFailed()).toBe(false);
  expect(readyTime.availableDates()!.length).toBeGreaterThan(1);
});

it('stays with the day and the time that the order has when others are refused', async () => {
  const { app, readyTime, basket } = await openCheckout();
  const { errorMessage } = app.inject(CheckoutMessagesService);

  await refuse('GET .*availabletimes');
  await readyTime.onDateChange(readyTime.availableDates()![1]);
  expect([readyTime.selectedDate(), errorMessage()]).toEqual([null, message]);

  const { isASAP } = basket();
  await refuse('PUT .*timewanted');
  await readyTime.onTimeChange(readyTime.availableTimes()![3]);
  expect(errorMessage()).toMatch(/^Your order cannot be made at the time you selected/);
  expect([readyTime.loadingTimeMode(), basket().isASAP]).toEqual([null, isASAP]);

  await readyTime.onTimeChange(readyTime.availableTimes()![3]);
  expect(basket().orderReadyTimestamp).toEqual(readyTime.availableTimes()![3]);
});

it('goes back to as soon as possible when the order moves to where nothing can be planned', async () => {
  const { app, readyTime, basket } = await openCheckout();
  await readyTime.onDateChange(readyTime.availableDates()![1]);
  await vi.waitFor(() => expect(basket().isASAP).toBe(false));

  await run(app, new StartOrderForDelivery('107', HandoffType.delivery, home));

  await vi.waitFor(() => expect(basket()).toMatchObject({ location: { locationID: '107' }, isASAP: true }));
});

it('keeps up with the clock at a table, which shows no other time', async () => {
  const app = await startApp({
    path: '/?mode=tableside&location=106&tablenumber=5',
    providers: [menuPageProviders, checkoutProviders],
  });
  await startOrder(app, { locationID: '106', handoffType: HandoffType.dineIn });
  const readyTime = app.inject(ReadyTimeService);
  await app.settled();
  const basket = () => app.store.snapshot.order.order!;
  const early = new Date(Number(basket().earliestReadyTimestamp) - 300_000);
  await run(app, new SetOrderReadyTime(early));

  await readyTime.keepUp();
  expect(basket().orderReadyTimestamp).toEqual(basket().earliestReadyTimestamp);
});
