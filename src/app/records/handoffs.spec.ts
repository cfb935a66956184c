/*
 * Runs handoffsOf and isOnlyDelivered on the same restaurant flags and brand switches. Each row
 * gives the expected choices, then whether the order has to be sent.
 */
import { HandoffType } from './handoff-type';
import { handoffsOf, isOnlyDelivered } from './handoffs';
import { Location } from './location';

const { pickup, curbside, delivery, dineIn } = HandoffType;
const counter = { supportsPickup: true, supportsCurbside: true, supportsTableside: true };
const drivers = { supportsDelivery: true };
type Switches = Partial<Record<'order' | 'pickup' | 'delivery', 'none'>>;

describe('guests can choose what the restaurant offers and the brand allows', () => {
  // Choices stand in the order of the list in handoffs.ts, since toEqual compares positions. "A
  // brand without pickup" expects true although dineIn remains, because only pickup, curbside and
  // driveThru count as fetched.
  it.each<[string, Partial<Location>, Switches, HandoffType[], boolean]>([
    ['everything', { ...counter, ...drivers }, {}, [pickup, curbside, delivery, dineIn], false],
    ['couriers, too', { supportsDispatch: true }, {}, [delivery], true],
    ['a brand without pickup', { ...counter, ...drivers }, { pickup: 'none' }, [delivery, dineIn], true],
    [
      'a brand without deliveries',
      { ...counter, ...drivers },
      { delivery: 'none' },
      [pickup, curbside, dineIn],
      false,
    ],
    ['its restaurant that only delivers', drivers, { delivery: 'none' }, [], false],
    ['a brand without orders', { ...counter, ...drivers }, { order: 'none' }, [], false],
  ])('%s', (_case, location, switches, choices, isOnly) => {
    // Switches that a row omits become 'olo'; anything but 'none' leaves a handoff on.
    const brand = {
      order_provider: switches.order ?? ('olo' as const),
      pickup_provider: switches.pickup ?? 'olo',
      delivery_provider: switches.delivery ?? 'olo',
    };
    expect(handoffsOf(location as Location, brand)).toEqual(choices);
    expect(isOnlyDelivered(location as Location, brand)).toBe(isOnly);
  });
});
