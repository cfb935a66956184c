/*
 * Runs the app for one brand and takes a guest through a whole order, once per handoff type. The
 * steps share one app and build on each other, so their order matters.
 */
import { HandoffType } from '@app/integrations/records/handoff-type';
import { addProduct, home, placeOrder, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

const { pickup, curbside, delivery, driveThru } = HandoffType;

it.each([
  ['pickup', pickup, undefined],
  ['curbside', curbside, undefined],
  ['drive-thru', driveThru, undefined],
  ['delivery', delivery, home],
])('takes a guest from nothing to a placed order: %s', async (_case, handoffType, address) => {
  const app = await startApp({ brand: 'brinworth-novadine' });
  expect(await startOrder(app, { handoffType, address })).toMatchObject({ handoffType, isASAP: true });
  const basket = await addProduct(app);

  const placed = await placeOrder(app);

  expect(placed).toMatchObject({
    handoffType,
    totalCents: basket.totalCents,
    items: [{ name: 'The Brinworth', quantity: 1 }],
  });
  // Without a delivery address both sides must be undefined, so this also checks that pickup
  // orders get none.
  expect(placed.deliveryAddress?.address1).toBe(address?.address1);
});
