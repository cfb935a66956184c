/*
 * Pins down how restaurants, orders, payments and guests are translated between itwercs' records
 * and the app's own. The mapping functions are called directly with small partial records, which
 * are cast to the full type, so a field that a test leaves out is undefined. Opening hours and
 * order times depend on the clock, so those tests set the system time before they call a mapping.
 * The kitchen's order is also built from remembered values, which the last of its tests sets to
 * place the guest at a table.
 */
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { PaymentResponse } from '@app/records/payment-response';
import { siteToLocation } from './itwercs-location-mapping';
import { itwercsOrderToOrder, populateOrderItemsFromItwercsOrder } from './itwercs-order-mapping';
import { paymentResponseToOrderPayment } from './itwercs-payment-mapping';
import { ItwercsOrder, ItwercsOrderItem, ItwercsSite } from './itwercs-records';
import { orderToItwercsSubmitOrder } from './itwercs-submission-mapping';
import { cardDetailsToOVUser } from './itwercs-user-mapping';

// Both rows name the same hours, once on the 24-hour clock and once with several spellings of AM
// and PM. Each test below runs for both and has to give the same result.
describe.each([
  ['17:00', '01:00', '11:00:00', '21:30:00', '12:15', '12:45', '00:00'],
  ['5:00 PM', '1:00 AM', '11:00:00 AM', '9:30:00 PM', '12:15 p.m.', '12:45pm', '12:00 AM'],
])(
  'opening hours such as "%s"',
  (OOTueStart, OOTueEnd, OOWedStart, OOWedEnd, OOThuStart, OOThuEnd, midnight) => {
    // 2026-03-11 is a Wednesday.
    const wednesday = (time: string) => new Date(`2026-03-11T${time}`);
    // Tuesday ends at 01:00, before it starts, so it runs into Wednesday. Friday starts and ends
    // at midnight, which stands for a closed day, and the days from Saturday to Monday have no
    // hours at all.
    const site = {
      OOTueStart,
      OOTueEnd,
      OOWedStart,
      OOWedEnd,
      OOThuStart,
      OOThuEnd,
      OOFriStart: midnight,
      OOFriEnd: midnight,
    } as ItwercsSite;
    // The clock has to be set before the site is mapped, because `isOpen` and the first of the
    // pickup hours follow from the current time.
    const at = (time: string) => {
      vi.setSystemTime(wednesday(time));
      return siteToLocation(site, false);
    };

    // At 00:59 on Wednesday the restaurant is still open from Tuesday evening. The ends don't
    // belong to the hours, so 01:00 and 21:30 are closed, and neither does the exact start:
    // 11:00:00 is closed, 11:01 is open.
    it.each([
      ['00:59', true],
      ['01:00', false],
      ['11:00:00', false],
      ['11:01', true],
      ['21:30', false],
    ])('at %s the restaurant is open: %s', (time, isOpen) => expect(at(time).isOpen).toBe(isOpen));

    // Seen from Wednesday noon, Tuesday's hours come last, on the 17th of the next week, and end
    // on the 18th. Friday is missing because its start equals its end.
    it('begins with today, ends after midnight, and leaves out closed days', () => {
      const { pickupHours } = at('12:00');
      expect(pickupHours).toEqual([
        { start: wednesday('11:00'), end: wednesday('21:30') },
        { start: new Date('2026-03-12T12:15'), end: new Date('2026-03-12T12:45') },
        { start: new Date('2026-03-17T17:00'), end: new Date('2026-03-18T01:00') },
      ]);
    });
  },
);

// Both conditions are needed: a test site is hidden in the live app only, and a site without the
// mark stays visible there.
it.each([
  [true, true, true],
  [true, false, false],
  [null, true, false],
  [undefined, true, false],
])('with "IsTestSite" %s and live (%s) a restaurant is hidden: %s', (IsTestSite, isLive, isHidden) => {
  expect(siteToLocation({ IsTestSite } as ItwercsSite, isLive).isPrivate).toBe(isHidden);
});

describe('the lines of a placed order', () => {
  // Each line costs 2.30, which is why every expected option ends in 230 cents.
  const line = (ItemNumber: number, ParentNumber: number, MenuItemId: number, MenuItemDesc: string | null) =>
    ({ ItemNumber, ParentNumber, MenuItemId, MenuItemDesc, Amount: 2.3, Qty: 1 }) as ItwercsOrderItem;
  const note = (item: ItwercsOrderItem) => ({ ...item, IsInstruction: true });
  // Keeps only what the tests compare. The whole item could not be compared, as its `orderItemID`
  // is random.
  const read = (lines: ItwercsOrderItem[]) =>
    populateOrderItemsFromItwercsOrder(lines).map(({ name, guestName, instructions, options }) => ({
      name,
      guestName,
      instructions,
      options: options.map(({ optionID, addedCents }) => `${optionID} ${addedCents}`),
    }));

  it.each([
    [
      'numbered from 1',
      [
        line(4, 0, 8, 'Soda'),
        line(1, 0, 7, 'Burger'),
        line(2, 1, 55, 'Cheese'),
        line(9, 99, 56, 'Lost'),
        note(line(3, 1, 0, null)),
      ],
      [
        { name: 'Burger', guestName: null, instructions: null, options: ['55 230'] },
        { name: 'Soda', guestName: null, instructions: null, options: [] },
      ],
    ],
    [
      'numbered from 0, so that the first product’s lines look like products',
      [
        line(0, 0, 7, 'Burger'),
        line(1, 0, 0, 'Name: Ann'),
        note(line(2, 0, 0, 'No onions')),
        line(3, 0, 55, 'Cheese'),
        line(4, 0, 8, 'Soda'),
        line(5, 4, 60, 'Ice'),
      ],
      [
        { name: 'Burger', guestName: 'Ann', instructions: 'No onions', options: ['55 230'] },
        { name: 'Soda', guestName: null, instructions: null, options: ['60 230'] },
      ],
    ],
  ])('belong to their products: %s', (_case, lines, items) => expect(read(lines)).toEqual(items));
});

// The burger is ordered twice with one cheese. In the first row the subtotal is 15.00, and (5 + 2)
// × 2 + 1 meets it, so the burger's line becomes 1400 cents. In the second row the same sum would
// give 33 instead of 15, so the amounts stay as they are. In the third the subtotal is 104, which
// the sum of 15 misses too.
it.each([
  ['one unit, as they were sent', 10, [5, 2, 1], [1400, 100]],
  ['the whole line', 10, [14, 2, 1], [1400, 100]],
  ['something else', 99, [5, 2, 1], [500, 100]],
])('shows what each line of a receipt costs if it names the price of %s', (_case, rest, amounts, cents) => {
  const [burger, cheese, soda] = amounts;
  const line = (ItemNumber: number, ParentNumber: number, Amount: number, Qty: number) =>
    ({ ItemNumber, ParentNumber, MenuItemId: 7, MenuItemDesc: 'Dish', Amount, Qty }) as ItwercsOrderItem;
  const order = {
    SubTotal: 5 + rest,
    Items: [line(1, 0, burger, 2), line(2, 1, cheese, 1), line(3, 0, soda, 1)],
  } as ItwercsOrder;
  const { items } = itwercsOrderToOrder(order, {} as Location);
  expect(items.map(({ totalCents }) => totalCents)).toEqual(cents);
});

it('reads amounts, times and the state of a placed order', () => {
  // 4.35 × 100 is slightly less than 435 in floating point, so this subtotal also shows that cents
  // are rounded and not cut off.
  const placed = {
    Id: 9,
    Status: 3,
    SubTotal: 4.35,
    TaxTotal: 0.3,
    GrandTotal: 4.65,
    DiscountTotal: 0,
    PaymentTotal: 6.95,
    PickUpOnUTC: '2026-03-11T22:05:00',
    Items: [] as ItwercsOrderItem[],
  } as ItwercsOrder;
  // The 6.95 paid exceed the total of 4.65 by 2.30, which is read as the tip. The pickup time
  // comes without a zone and has to be read as UTC.
  expect(itwercsOrderToOrder(placed, {} as Location)).toMatchObject({
    orderID: '9',
    orderStatus: 'Fired',
    subTotalCents: 435,
    taxCents: 30,
    totalCents: 465,
    tipCents: 230,
    paidCents: 695,
    balanceCents: 0,
    orderReadyTimestamp: new Date('2026-03-11T22:05:00Z'),
  });
  // A payment below the total leaves a balance and no tip: 465 − 400 = 65. A missing payment
  // counts as nothing paid.
  const paidWith = (PaymentTotal?: number) =>
    itwercsOrderToOrder({ ...placed, PaymentTotal }, {} as Location);
  expect(paidWith(4)).toMatchObject({ tipCents: 0, balanceCents: 65 });
  expect(paidWith()).toMatchObject({ tipCents: 0, balanceCents: 465 });
});

describe('the order for the kitchen', () => {
  // The burger's `totalCents` holds both units with their cheese, 2 × (899 + 150) = 2098. The
  // kitchen's order must not use it, since itwercs gets the price of one unit.
  const basket = {
    location: siteToLocation({ Id: 31, LeadTime: 15 } as ItwercsSite, false),
    isASAP: true,
    orderReference: 'ours',
    specialInstructions: 'Ring the bell',
    tableNumber: '12',
    items: [
      {
        productID: '7',
        name: 'Burger',
        baseCents: 899,
        totalCents: 2098,
        quantity: 2,
        guestName: 'Ann',
        instructions: 'No onions',
        options: [{ optionID: '55', name: 'Cheese', addedCents: 150, quantity: 3 }],
      },
      { productID: '8', name: 'Soda', baseCents: 200, quantity: 1, options: [] },
    ],
  } as unknown as Order;
  const ana = cardDetailsToOVUser({ firstName: 'Ana', lastName: 'Ruiz' } as CardDetails);

  it('names prices of one unit, and everything that the guest has asked for', () => {
    // The half second shows that the order time is cut to whole seconds, while the pickup time
    // keeps it and adds the restaurant's lead time of 15 minutes.
    vi.setSystemTime(new Date('2026-03-11T12:00:00.500Z'));
    const now = { OrderTimeUTC: '2026-03-11T12:00:00Z', DestinationID: 21 };
    // The guest's name and wishes travel as lines without a menu item and without a price, and
    // only the wish is marked as an instruction.
    const text = { ...now, MenuItemId: 0, Amount: 0, Qty: 1 };
    expect(orderToItwercsSubmitOrder(basket, 21, ana)).toMatchObject({
      SiteId: 31,
      Guest: { Id: null, FirstName: 'Ana', LastName: 'Ruiz' },
      PickUpOnUTC: '2026-03-11T12:15:00.500Z',
      DestinationId: 21,
      TableId: 12,
      ReferenceId: 'ours',
      InterfaceItems: [
        { ItemNo: 1, Description: 'Ring the bell' },
        { ItemNo: 2, Description: 'Table: 12' },
      ],
      Items: [
        {
          ...now,
          ItemNumber: 0,
          MenuItemId: 7,
          Amount: 8.99,
          Qty: 2,
          SubItems: [
            { ...text, MenuItemDesc: 'Name: Ann' },
            { ...text, MenuItemDesc: 'No onions', IsInstruction: true },
            { ...now, MenuItemId: 55, MenuItemDesc: 'Cheese', Amount: 1.5, Qty: 1 },
          ],
        },
        { MenuItemId: 8, SubItems: [] },
      ],
    });
  });

  it('does without a table and a destination', () => {
    // Without a destination the order falls back to 14, but its lines get null. Without a user the
    // guest is called "Guest" and has the id 0.
    const order = orderToItwercsSubmitOrder({ ...basket, tableNumber: null }, NaN);
    expect(order).toMatchObject({
      DestinationId: 14,
      TableId: 0,
      Guest: { Id: '0', FirstName: 'Guest' },
      InterfaceItems: [{ ItemNo: 1 }],
    });
    expect(order.Items[0].DestinationID).toBeNull();
    // Only the first product carries a number, which is 0.
    expect(order.Items[1]).not.toHaveProperty('ItemNumber');
  });

  // In tableside mode the remembered guest and table win over the user that is passed in and over
  // the basket's table 12.
  it('belongs to no account at a table, and goes to the one that the guest named last', () => {
    remembered.mode.set('tableside');
    remembered.tableGuest.set('Bo');
    remembered.tableNumber.set('7');
    expect(orderToItwercsSubmitOrder(basket, 14, ana)).toMatchObject({
      Guest: { Id: '0', FirstName: 'Bo' },
      TableId: 7,
      InterfaceItems: [{}, { Description: 'Table: 7' }],
    });
  });
});

it('splits the reserved amount into price and tip', () => {
  const response = {
    account: 'XXXXXXXXXXXX1234',
    cardBrand: 'visa',
    authAmount: 17.85,
    tipAmount: 2.3,
  } as PaymentResponse;
  // The reserved 17.85 include the tip, so 15.55 remain as the price. The card's brand is
  // recognised in lower case too.
  expect(paymentResponseToOrderPayment(response)).toMatchObject({
    MaskedCC: '1234',
    TenderId: 7,
    TipAmount: 2.3,
    Amount: 15.55,
  });
});
