/*
 * Calls the mapping functions directly, without Angular's injector or any request. The cases
 * follow opening hours into a week of openings and into the open state at a given time, then
 * dishes into categories, payment codes into types, and an order's time into the restaurant's
 * clock. The records are partial and cast, so they hold little more than what each case needs.
 */
import { CardDetails } from '@app/records/card-details';
import { Category } from '@app/records/menu';
import { Order } from '@app/records/order';
import { PaymentMethodType } from '@app/records/payment-method-type';
import {
  restaurantToLocation,
  tiPaymentMethodsToOVPaymentTypes,
  toPickupHours,
} from './tastyigniter-location-mapping';
import { tiMenusToOVProducts } from './tastyigniter-menu-mapping';
import { basketToOrderSubmission } from './tastyigniter-order-mapping';
import { TastyIgniterLocation, TastyIgniterMenu } from './tastyigniter-records';

/**
 * Fits the days 1 to 9 only. day(2, '09:00-21:00') opens at "2026-03-02 09:00:00" and closes at
 * "2026-03-02 21:00:00".
 */
const day = (date: number, hours: string, end = date) => {
  const [from, to] = hours.split('-');
  return { open: `2026-03-0${date} ${from}:00`, close: `2026-03-0${end} ${to}:00` };
};
/**
 * Without an offset the time is read in the machine's own zone.
 */
const local = (date: number, time: string) => new Date(`2026-03-0${date}T${time}`);

// 2 March 2026 is a Monday.
it.each([
  ['repeats a single day', [day(2, '09:00-21:00')], 7, { start: local(8, '09:00'), end: local(8, '21:00') }],
  [
    'gives each weekday its own times, and keeps the others closed',
    [day(2, '09:00-21:00'), day(7, '11:00-23:00')],
    2,
    { start: local(7, '11:00'), end: local(7, '23:00') },
  ],
  ['ends after midnight', [day(1, '17:00-01:00')], 7, { start: local(7, '17:00'), end: local(8, '01:00') }],
  ['is closed between equal times', [day(2, '00:00-00:00')], 0, undefined],
  ['is closed without any', [], 0, undefined],
])('%s', (_case, hours, count, last) => {
  const openings = toPickupHours(hours);
  expect(openings).toHaveLength(count);
  // Without openings, at(-1) is undefined, as the closed cases expect.
  expect(openings.at(-1)).toEqual(last);
});

it.each([
  ['open during its hours', '2026-03-02T12:00', true],
  ['closed before them', '2026-03-02T08:00', false],
  ['closed on another weekday', '2026-03-03T12:00', false],
  ['still open after midnight', '2026-03-01T00:30', true],
  ['open in a later week, too', '2026-03-16T12:00', true],
])('is %s, and in the lists at all times', (_case, now, isOpen) => {
  // Only Date is faked, so timers keep running.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
  const restaurant = { id: '1', attributes: { location_status: true } } as TastyIgniterLocation;
  // The second entry closes on Sunday at 01:00. Sunday 1 March, 00:30, is 160.5 hours before its
  // opening; a week of 168 hours added makes 7.5, which is within the eight hours it lasts.
  const hours = [day(2, '09:00-21:00'), day(7, '17:00-01:00')];
  const shown = { isLive: true, isPrivate: false };
  expect(restaurantToLocation(restaurant, hours)).toMatchObject({ isOpen, ...shown });
  expect(restaurantToLocation(restaurant, [])).toMatchObject({ isOpen: true, ...shown });
});

it('shows a dish in each of its categories that the restaurant has', () => {
  // The ids mix text and numbers, which must match all the same. The restaurant lacks category 3,
  // and its category 4 has no dish.
  const relationships = { categories: { data: ['3', '1', 2].map((id) => ({ id })) } };
  const menu = { id: '7', attributes: {}, relationships } as object as TastyIgniterMenu;
  const own = ['1', '2', '4'].map((categoryID) => ({ categoryID }) as Category);
  const { categories } = tiMenusToOVProducts('101', { data: [menu] }, own);
  const dish = (categoryID: string) => expect.objectContaining({ productID: '7', categoryID });
  expect(categories.map(({ products }) => products)).toEqual([[dish('1')], [dish('2')], []]);
});

it('knows the payments of the site', () => {
  const { cash, stripe } = PaymentMethodType;
  // A code without a counterpart, such as 'points', is left out.
  expect(tiPaymentMethodsToOVPaymentTypes(['cod', 'points', 'stripe'])).toEqual([cash, stripe]);
  expect(tiPaymentMethodsToOVPaymentTypes('0')).toEqual([]);
});

it('tells the kitchen the time of its own clock, wherever the guest is', () => {
  // 04:15 UTC less nine and a half hours is 18:45 on the day before, so both date and time must
  // change.
  const hours = { open: '2026-03-13 11:00:00 -0930', close: '2026-03-13 21:00:00 -0930' };
  const location = restaurantToLocation({ id: '1', attributes: {} } as TastyIgniterLocation, [hours]);
  const basket = { location, items: [], orderReadyTimestamp: new Date('2026-03-14T04:15:00Z') } as object;
  const sent = basketToOrderSubmission(basket as Order, {} as CardDetails);
  expect(sent).toMatchObject({ order_date: '2026-03-13', order_time: '18:45' });
});
