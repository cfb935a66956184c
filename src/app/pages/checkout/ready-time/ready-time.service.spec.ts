/*
 * Drives `ReadyTimeService` in a started app and checks the time that the order ends up with, the
 * message that the guest gets and whether the order is held back. Injecting the service starts its
 * first loading, so answers meant for that loading have to be arranged beforehand, and later ones
 * after `openCheckout()`. Some tests hold a request up to look at the state in between. Where the
 * clock moves, only `Date` is faked, so that timers and requests go on as usual.
 */
import { DateTime } from '@app/core/time/date-time';
import { OrderService } from '@app/core/providers/order.service';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { AddTip, SetOrderReadyTime, StartOrderForDelivery } from '@app/actions/order.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, home, riverside, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { NovadineAPIService } from '@app/integrations/novadine/novadine-api.service';
import { fromOrderDateString } from '@app/integrations/novadine/novadine-time';
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { EarliestTimeService } from '@app/pages/ordering/basket/earliest-time.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { firstValueFrom } from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { PlaceOrderService } from '../place-order/place-order.service';
import { ReadyTimeService } from './ready-time.service';
import { chosenTimeOf } from './time-choice';

const table = '/?mode=tableside&location=101&tablenumber=5';
/** Closed today. */
const universityRow = '104';
/** Just before midnight, "as soon as possible" is tomorrow. */
const openToday = new Date().getUTCHours() < 6 ? '108' : riverside;

/**
 * Returns once the first loading is over. `basket` is a function because the store's order changes
 * during a test, and each call reads the current one.
 */
async function openCheckout(locationID = riverside, brand?: string, path?: string) {
  const app = await startApp({ brand, path, providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { locationID });
  await addProduct(app);
  const readyTime = app.inject(ReadyTimeService);
  await app.settled();
  return { app, readyTime, basket: () => app.store.snapshot.order.order! };
}
const message = 'Not then.';
/**
 * Only the next `count` matching calls fail. With the default of 1, a second try gets through,
 * which the tests of retrying rely on.
 */
const refuse = (call: string, count = 1) =>
  answerNext({ call, status: 400, body: { code: 1, num: 1, message }, count });

it('offers to try again when nothing can be chosen', async () => {
  await refuse('GET .*availabletimes');
  const { readyTime } = await openCheckout();
  expect(readyTime.hasFailed()).toBe(true);
  await readyTime.load();
  expect(readyTime.hasFailed()).toBe(false);
  expect(readyTime.availableDates()!.length).toBeGreaterThan(1);
});

it('stays with the day and the time that the order has when others are refused', async () => {
  const { app, readyTime, basket } = await openCheckout(openToday);
  const { errorMessage } = app.inject(CheckoutMessagesService);
  // Late in the evening the day has few times left.
  const lastTime = () => readyTime.availableTimes()!.at(-1)!;

  // `onDateChange()` passes no text of its own, so the guest reads the vendor's message, and the
  // marked day goes back to what it was: null.
  await refuse('GET .*availabletimes');
  await readyTime.onDateChange(readyTime.availableDates()![1]);
  expect([readyTime.selectedDate(), errorMessage()]).toEqual([null, message]);

  const { isASAP } = basket();
  // For a time, `change()` is given a fixed text, which takes the place of the vendor's "Not
  // then."
  await refuse('PUT .*timewanted');
  await readyTime.onTimeChange(lastTime());
  expect(errorMessage()).toMatch(/^Your order cannot be made at the time you selected/);
  expect([readyTime.loadingTimeMode(), basket().isASAP]).toEqual([null, isASAP]);

  // This would be ignored if the refused change had left `loadingTimeMode()` set.
  await readyTime.onTimeChange(lastTime());
  expect(basket().orderReadyTimestamp).toEqual(lastTime());
});

it('goes back to as soon as possible when the order moves to where nothing can be planned', async () => {
  const { app, readyTime, basket } = await openCheckout();
  await readyTime.onDateChange(readyTime.availableDates()![1]);
  // The order is planned by the time that the app suggests for the day. `onDateChange()` itself
  // only asks for the day's times.
  await vi.waitFor(() => expect(basket().isASAP).toBe(false));

  // The new location gets past `distinctUntilChanged`, so the service loads again without being
  // told to.
  await run(app, new StartOrderForDelivery('107', HandoffType.delivery, home));

  await vi.waitFor(() => expect(basket()).toMatchObject({ location: { locationID: '107' }, isASAP: true }));
});

it('holds the order back until the guest sees the time that the app suggests', async () => {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { locationID: universityRow });
  // `openCheckout()` won't do here: it waits until the app has settled, and by then the suggested
  // time would have been sent. Injecting the service sets off the request that is held up next.
  const [readyTime, { isBusy }] = [app.inject(ReadyTimeService), app.inject(PlaceOrderService)];
  const expectHeldBack = async () => {
    const release = holdUp(/timewanted/);
    // Until the request has gone out, a check of `isBusy()` could come too early.
    await untilAsked(/timewanted/);
    expect(isBusy()).toBe(true);
    release();
    await vi.waitFor(() => expect(isBusy()).toBe(false));
    expect(app.store.snapshot.order.order!.orderReadyTimestamp).toEqual(readyTime.availableTimes()![0]);
  };
  await expectHeldBack();
  // Not awaited, since the change ends only after the suggested time is set, and that request is
  // released further down. Awaiting it here would leave nothing for `expectHeldBack()` to hold up.
  readyTime.onDateChange(readyTime.availableDates()![3]);
  await expectHeldBack();
});

it('shows the times of the day to which the vendor moves an order for as soon as possible', async () => {
  const { app, readyTime, basket } = await openCheckout(universityRow);
  await readyTime.onDateChange(readyTime.availableDates()![3]);
  // Clears the marked day while the times listed are still those of the fourth day. When the order
  // then moves to an earlier day, `listsTimesFor()` is false and the service loads again. Nobody
  // awaits that loading, hence the wait for the app to settle.
  await readyTime.onASAPSelected();
  await app.settled();
  expect(readyTime.availableTimes()).toContainEqual(basket().orderReadyTimestamp);
});

it('asks again for as soon as possible where the vendor keeps the former time', async () => {
  const { app, readyTime, basket } = await openCheckout(riverside, 'brinworth-novadine');
  const { getOrderDetails } = app.inject(NovadineAPIService);
  // Asks the vendor and not the store, because the two could differ on the time.
  const isLate = async () => {
    const { order } = await firstValueFrom(getOrderDetails(basket().orderID));
    return fromOrderDateString(order.ready_time, basket().location.utcOffset) < new Date();
  };
  // Instead of moving the clock, this sets the order's time back by 7,200,000 ms, which is two
  // hours.
  const waitTwoHours = () => run(app, new SetOrderReadyTime(new Date(Date.now() - 7_200_000)));

  await waitTwoHours();
  expect(await isLate()).toBe(true);
  await readyTime.load();
  expect(await isLate()).toBe(false);

  await waitTwoHours();
  await app.inject(EarliestTimeService).keepUp();
  expect(await isLate()).toBe(false);
});

describe('when the page was put aside', () => {
  // Six minutes is just over the five for which `keepUp()` leaves the lists alone. A second call
  // adds six more, so it loads again too.
  const comeBack = (readyTime: ReadyTimeService) => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 6 * 60_000 });
    return readyTime.keepUp();
  };
  // Takes the sixth time, so that tests can use others from the returned list, before or after it.
  const planTomorrow = async (readyTime: ReadyTimeService) => {
    await readyTime.onDateChange(readyTime.availableDates()![1]);
    const times = readyTime.availableTimes()!;
    await readyTime.onTimeChange(times[5]);
    return times;
  };
  // The time has to pass both at the vendor and in the store. `setTime()` alters the date inside
  // the store's order without a new state, so the service can't notice until the order next
  // changes.
  const letPass = async (app: TestApp, basket: Order) => {
    const hourAgo = new Date(Date.now() - 3_600_000);
    await setTimeElsewhere(app, hourAgo);
    basket.orderReadyTimestamp!.setTime(hourAgo.getTime());
  };
  // Goes past the store, so the app doesn't learn of the new time until it fetches the basket.
  const setTimeElsewhere = async (app: TestApp, time: Date) => {
    const vendor = await firstValueFrom(app.inject(OrderService).getService());
    await firstValueFrom(vendor!.setTimePreference(app.store.snapshot.order.order!.orderID, null, time));
  };

  it.each<[string, string, (open: Awaited<ReturnType<typeof openCheckout>>) => Promise<void>]>([
    [
      'a time that is taken',
      'brinworth',
      async ({ readyTime, basket }) => {
        // Only the first time of the day remains on offer, while the order has the sixth.
        const [first] = await planTomorrow(readyTime);
        const times = [{ time: new DateTime(first, basket().location.utcOffset).toVendorText() }];
        await answerNext({ call: 'GET .*availabletimes', status: 200, body: { times } });
      },
    ],
    [
      'as soon as possible at a restaurant that has closed',
      'brinworth',
      async ({ app, readyTime }) => {
        await readyTime.onASAPSelected();
        const restaurant = await firstValueFrom(app.inject(OloAPIService).getRestaurant(openToday));
        const body = { ...restaurant, iscurrentlyopen: false };
        // The `$` keeps the answer from longer paths under the same restaurant, and the high count
        // covers repeated reading.
        await answerNext({ call: `GET .*restaurants/${openToday}$`, status: 200, body, count: 99 });
      },
    ],
    [
      'a time that has passed',
      'brinworth-novadine',
      async ({ app, readyTime, basket }) => {
        await planTomorrow(readyTime);
        // Clears the marked day. If it stayed, the order's past time would fall on a different
        // day, and `keepUp()` could stop at `isForAnotherDay()`.
        await readyTime.load();
        await letPass(app, basket());
      },
    ],
  ])('says that the order can’t be made at %s', async (_case, brand, change) => {
    const checkout = await openCheckout(brand === 'brinworth' ? openToday : riverside, brand);
    const { errorMessage } = checkout.app.inject(CheckoutMessagesService);
    await change(checkout);
    const before = chosenTimeOf(checkout.basket());
    // Shows that the message comes from `keepUp()` and not from the preparation.
    expect(errorMessage()).toBe('');
    await comeBack(checkout.readyTime);
    expect(errorMessage()).toMatch(/^Your order cannot be made at the time you selected/);
    expect(chosenTimeOf(checkout.basket())).not.toBe(before);
  });

  it.each([
    ['says so also if a tip shows that the time has passed', '/', /^Your order cannot be made/],
    ['says so also if the day has passed with it', '/', /^Your order cannot be made/],
    ['says nothing at tables, which have no other time', table, /^$/],
  ])('%s', async (what, path, message) => {
    // `message` is the row's pattern here and hides the constant of that name.
    const { app, readyTime, basket } = await openCheckout(riverside, 'brinworth-novadine', path);
    await planTomorrow(readyTime);
    // True only for the second row. Loading clears the marked day, so the next change of the order
    // can itself cause a loading when its day differs. The refusal has to be noticed before that.
    if (what.includes('day')) {
      await readyTime.load();
      await run(app, new AddTip(1));
    }
    await letPass(app, basket());
    await run(app, new AddTip(2));
    expect(basket().isASAP).toBe(true);
    expect(app.inject(CheckoutMessagesService).errorMessage()).toMatch(message);
  });

  it.each(['brinworth', 'brinworth-itwercs', 'brinworth-novadine', 'brinworth-tastyigniter'])(
    'says nothing while the order can be made as soon as possible (%s)',
    async (brand) => {
      const { app, readyTime, basket } = await openCheckout(openToday, brand);
      // The lists are really renewed here, so a later "as soon as possible" must not count as a
      // lost choice.
      await comeBack(readyTime);
      expect([basket().isASAP, app.inject(CheckoutMessagesService).errorMessage()]).toEqual([true, '']);
    },
  );

  it('says nothing of a time that the guest chooses in another tab, or just then', async () => {
    const { app, readyTime, basket } = await openCheckout();
    const { errorMessage } = app.inject(CheckoutMessagesService);
    const times = await planTomorrow(readyTime);
    await setTimeElsewhere(app, times[7]);
    // `keepUp()` fetches the basket before it notes the chosen time, so it compares with
    // `times[7]` and not with the sixth time chosen here.
    await comeBack(readyTime);
    expect([basket().orderReadyTimestamp, errorMessage()]).toEqual([times[7], '']);

    const release = holdUp(/availabletimes/);
    const keepingUp = comeBack(readyTime);
    // By now `keepUp()` has noted the chosen time and the count of choices. The guest's press
    // raises that count, so the differing time at the end brings no message.
    await untilAsked(/availabletimes/);
    const choosing = readyTime.onTimeChange(times[9]);
    release();
    await Promise.all([keepingUp, choosing]);
    expect([basket().orderReadyTimestamp, errorMessage()]).toEqual([times[9], '']);
  });
});

it('keeps the time of a planned order in the night in which summer time begins', async () => {
  const { app, readyTime, basket } = await openCheckout();
  await readyTime.onDateChange(readyTime.availableDates()![2]);
  const restaurant = await firstValueFrom(app.inject(OloAPIService).getRestaurant(riverside));
  // One hour more, as when clocks go forward.
  const body = { ...restaurant, utcoffset: restaurant.utcoffset + 1 };
  await answerNext({ call: `GET .*restaurants/${riverside}$`, status: 200, body, count: 99 });
  // Reads the offset anew at each call. A time planned for 18:00 would read 19:00 after the change
  // if its instant stayed the same, so the order has to move an hour earlier to keep its clock
  // time.
  const clock = (time: Date) => new DateTime(time, basket().location.utcOffset).to24HourTime();
  const planned = clock(basket().orderReadyTimestamp!);

  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 3_600_000 });
  await readyTime.keepUp();

  expect(clock(basket().orderReadyTimestamp!)).toBe(planned);
  expect(readyTime.availableTimes()).toContainEqual(basket().orderReadyTimestamp);
  // Days start at the restaurant's midnight. Any left over from the former offset would read
  // 01:00.
  expect(new Set(readyTime.availableDates()!.map(clock))).toEqual(new Set(['00:00']));
});
