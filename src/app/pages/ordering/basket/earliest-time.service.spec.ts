/*
 * Checks that `keepUp` moves a started order to the earliest time, and that it fails with a
 * message for the guest when the restaurant is closed or the order is gone.
 */
import { HandoffType } from '@app/records/handoff-type';
import { SetOrderReadyTime } from '@app/actions/order.actions';
import { run, setOpen, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { EarliestTimeService } from './earliest-time.service';

it.each([
  ['tableside', 'keeps up with the clock', true],
  ['kiosk', 'keeps up with the clock', true],
  ['tableside', 'sends nothing for another day', false],
  ['kiosk', 'sends nothing for another day', false],
])('%s, which shows no other time, %s', async (mode, _, isOpen) => {
  const app = await startApp({ path: `/?mode=${mode}&location=106&tablenumber=5&kiosknumber=1` });
  await setOpen(app, '106', isOpen);
  await startOrder(app, { locationID: '106', handoffType: HandoffType.dineIn });
  const basket = () => app.store.snapshot.order.order!;
  // Five minutes (300,000 ms) before the earliest time, so the order holds a time that `keepUp`
  // has to renew.
  const early = new Date(Number(basket().earliestReadyTimestamp) - 300_000);
  await run(app, new SetOrderReadyTime(early));

  const change = app.inject(EarliestTimeService).keepUp();
  // A closed restaurant is reported after the renewal, so the timestamps below have to agree in
  // both cases.
  if (isOpen) await change;
  else await expect(change).rejects.toThrow('Restaurant is Currently Closed');
  expect(basket().orderReadyTimestamp).toEqual(basket().earliestReadyTimestamp);
});

it.each([
  ['brinworth', '104'],
  // It takes no orders for later at all.
  ['solmasa', '304'],
])(
  '%s %s: says that a restaurant is closed, where no later time can be chosen',
  async (brand, locationID) => {
    const app = await startApp({ brand, path: `/?mode=kiosk&location=${locationID}&kiosknumber=1` });
    expect(await startOrder(app, { locationID })).toMatchObject({ isASAP: true });
    // The order started as one for now, so this fails because the renewal is refused or makes it
    // an order for later.
    await expect(app.inject(EarliestTimeService).keepUp()).rejects.toThrow('Restaurant is Currently Closed');
  },
);

it.each([
  ['brinworth-novadine', '/', '101'],
  ['brinworth', '/?mode=kiosk&location=104&kiosknumber=1', '104'],
])('%s %s: says that the vendor has forgotten the order', async (brand, path, locationID) => {
  const app = await startApp({ brand, path });
  await startOrder(app, { locationID });
  // `renew` passes on a `BasketClosed` and turns other failures into an answer, so `keepUp` fails
  // here instead of going on with a lost order.
  await tellBackend('reset');
  await expect(app.inject(EarliestTimeService).keepUp()).rejects.toThrow('Your order has expired');
});
