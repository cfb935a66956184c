/*
 * Tells two ordering stories through the same `tellInTrouble`, a guest's that starts at the
 * curbside and a member's that ends with a saved card, each as a list of steps that ends in
 * placing the order.
 */
import { UpdateOrderItem } from '@app/actions/order.actions';
import { HandoffType } from '@app/records/handoff-type';
import { placeOrder, run, savedCard, startOrder } from '@testing/orders';
import {
  Step,
  Story,
  applyCoupon,
  deliver,
  fill,
  forTomorrow,
  order,
  start,
  tellInTrouble,
  tip,
} from '@testing/troubled-orders';
import { hurryClock } from '@testing/timers';

const startCurbside: Step = (app) => startOrder(app, { handoffType: HandoffType.curbside });
/** Two of the product, and back to one. */
const another: Step = async (app) => {
  const { items } = order(app)!;
  const quantity = items[0].quantity;
  // A quantity of 1 goes to 2 and back, while a quantity of 3 goes straight to 1. The item is read
  // anew for the second update, since the first may have replaced it in the basket.
  if (quantity === 1) await run(app, new UpdateOrderItem(items[0], 2));
  await run(app, new UpdateOrderItem(order(app)!.items[0], 1));
};

beforeEach(() => hurryClock());

// Order matters within `steps`: `another` reads the basket's first item, so it can't run before
// there is one.
describe.each<Story>([
  {
    who: 'guest of NovaDine',
    app: { brand: 'brinworth-novadine' },
    steps: [startCurbside, fill, another, deliver, tip, (app) => placeOrder(app)],
  },
  {
    who: 'member of NovaDine',
    app: { brand: 'brinworth-novadine' },
    isMember: true,
    steps: [start, fill, applyCoupon, forTomorrow, (app) => placeOrder(app, { ...savedCard, cvv: '123' })],
  },
])('a $who', tellInTrouble);
