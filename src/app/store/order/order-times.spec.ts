/*
 * Checks which time an order gets without the guest's doing, and that a time the guest has chosen
 * isn't overwritten. The table calls firstReadyTime directly, with the clock set, while the other
 * tests send actions through a started app and read the order from the snapshot. Opening a day
 * only starts the change of the order's time, so these tests let the app settle before they look.
 */
import { OrderService } from '@app/core/providers/order.service';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { SetAvailableOrderDays, SetAvailableOrderTimes, SetOrderReadyTime } from '@app/actions/order.actions';
import { answerNext } from '@testing/answer-next';
import { run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { delay, firstValueFrom } from 'rxjs';
import { firstReadyTime } from './order-times';

describe('the time that is chosen for the guest', () => {
  // Without a zone, the text is read as local time, like the days in the table.
  const at = (time: string) => new Date(`2026-03-14T${time}`);
  const [noon, quarterPast] = [at('12:00:00'), at('12:15:00')];

  // Makes 14 March the current day, which the first three rows rely on.
  beforeEach(() => vi.setSystemTime(at('09:00:00')));

  // The columns are the day, its slots, what differs at the restaurant, the mode and the expected
  // time. With slots at 12:30 and 12:45 and the earliest time at 12:30:59, the first slot falls in
  // the same minute and 12:45 is chosen. If 12:30 is the only slot, it serves as the second one,
  // too.
  it.each([
    ['today', '2026-03-14', [noon], {}, 'desktop', 'asap'],
    ['today, still closed', '2026-03-14', [noon], { isOpen: false }, 'desktop', noon],
    ['today, where orders are planned', '2026-03-14', [noon], { supportsAsapOrders: false }, 'mobile', noon],
    ['tomorrow', '2026-03-15', [noon, quarterPast], {}, 'mobile', noon],
    ['not the earliest time', '2026-03-15', [at('12:30:00'), at('12:45:00')], {}, 'mobile', at('12:45:00')],
    ['unless there is no other', '2026-03-15', [at('12:30:00')], {}, 'mobile', at('12:30:00')],
    ['without slots', '2026-03-15', [], {}, 'mobile', 'asap'],
    ['where nothing is planned', '2026-03-15', [noon], { supportsAdvancedOrders: false }, 'mobile', 'asap'],
    ['at a kiosk', '2026-03-15', [noon], {}, 'kiosk', 'asap'],
    ['at a table', '2026-03-15', [noon], {}, 'tableside', 'asap'],
  ] as const)('%s', (_case, day, slots, offer, mode, chosen) => {
    // Spread last, so that a row overrides only what it names.
    const location = { isOpen: true, supportsAsapOrders: true, supportsAdvancedOrders: true, ...offer };
    // The 59 seconds show that minutes are compared, not exact times.
    const basket = { location, earliestReadyTimestamp: at('12:30:59') } as Order;
    // The rows are constant and their slots read-only, hence the copy. The hour is added to the
    // day because a bare date would be read as UTC.
    expect(firstReadyTime([...slots], new Date(`${day}T00:00`), basket, mode)).toEqual(chosen);
  });
});

it('orders for another day', async () => {
  const app = await startApp();
  await startOrder(app);
  const { order } = await run(app, new SetAvailableOrderDays());
  // Shortly before midnight, tomorrow's first time is the earliest of all, which isn't preselected.
  const anotherDay = order.availableOrderDays![2];
  // Only listens; the actions are still carried out.
  const dispatch = vi.spyOn(app.store, 'dispatch');

  await run(app, new SetAvailableOrderTimes(anotherDay));
  // The times arrive first, and the order's own time is set by a further action that nobody waits
  // for.
  await app.settled();

  const { order: basket, availableOrderTimes } = app.store.snapshot.order;
  expect(availableOrderTimes!.length).toBeGreaterThan(20);
  expect(basket).toMatchObject({ isASAP: false, orderReadyTimestamp: availableOrderTimes![0] });
  // The second argument is what setAvailableTimes passes with a preselected time. The guest's own
  // choice below goes without it.
  expect(dispatch).toHaveBeenCalledWith(new SetOrderReadyTime(availableOrderTimes![0], true));

  // When the checkout opens the day again, the guest's time must stay.
  await run(app, new SetOrderReadyTime(availableOrderTimes![3]));
  // With true, the order's time is compared with the slots. It is the fourth of them, so no new
  // time is set.
  await run(app, new SetAvailableOrderTimes(anotherDay, true));
  await app.settled();
  expect(app.store.snapshot.order.order!.orderReadyTimestamp).toEqual(availableOrderTimes![3]);
});

it('stays with the day that was opened last, whatever arrives first', async () => {
  const app = await startApp();
  await startOrder(app);
  const { order } = await run(app, new SetAvailableOrderDays());
  const [, tomorrow, dayAfter] = order.availableOrderDays!;
  const vendor = (await firstValueFrom(app.inject(OrderService).getService()))!;
  const getTimes = vendor.getAvailableOrderTimes;
  // Only the first request is delayed, which is tomorrow's, so its times arrive after those of the
  // day that was opened later.
  vi.spyOn(vendor, 'getAvailableOrderTimes').mockImplementationOnce((...args) =>
    getTimes(...args).pipe(delay(300)),
  );

  await Promise.all([
    run(app, new SetAvailableOrderTimes(tomorrow)),
    run(app, new SetAvailableOrderTimes(dayAfter)),
  ]);
  await app.settled();

  const { order: basket, availableOrderTimes } = app.store.snapshot.order;
  // Times of the earlier day would lie before the start of this one.
  expect(availableOrderTimes![0].getTime()).toBeGreaterThanOrEqual(dayAfter.getTime());
  expect(basket!.orderReadyTimestamp).toEqual(availableOrderTimes![0]);
});

it('falls back on the earliest time when the restaurant can’t begin at once', async () => {
  const app = await startApp();
  const { earliestReadyTimestamp: earliest } = await startOrder(app);
  // The basket was read twenty minutes ago.
  earliest!.setMinutes(earliest!.getMinutes() - 20);
  // Meets the request for "as soon as possible". The vendor has answered, if only with a refusal,
  // so the basket is read again and its earliest time is set instead.
  await answerNext({ call: 'timewanted', status: 400 });

  const { order } = await run(app, new SetOrderReadyTime('asap'));

  const { isASAP, orderReadyTimestamp, earliestReadyTimestamp } = order.order!;
  // Compared with the order as it is now: the time that was moved back above would be out of date.
  expect([isASAP, orderReadyTimestamp]).toEqual([false, earliestReadyTimestamp]);
});

it('gives an order at a table the earliest time where nothing is made at once', async () => {
  const app = await startApp({ path: '/?mode=tableside&location=106&tablenumber=5' });
  const start = { locationID: '106', handoffType: HandoffType.dineIn };
  const { isASAP, earliestReadyTimestamp: time } = await startOrder(app, start);
  // The order starts out as soon as possible, and only opening the checkout changes that.
  expect(isASAP).toBe(true);

  // As the checkout does when it opens.
  await run(app, new SetAvailableOrderTimes(time!, true));
  await app.settled();

  const { order } = app.store.snapshot.order;
  // The time may not stay, though keeping it was asked for, as this restaurant takes no order for
  // at once. At a table "asap" is then chosen again, the vendor refuses it, and the earliest time
  // takes its place.
  expect([order!.isASAP, order!.orderReadyTimestamp]).toEqual([false, order!.earliestReadyTimestamp]);
});

it('needs a basket', async () => {
  const app = await startApp();
  // No order was started, so the action has to fail with a message instead of passing silently.
  await expect(run(app, new SetOrderReadyTime('asap'))).rejects.toThrow('Please start a new one.');
});
