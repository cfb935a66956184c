/*
 * Runs the Olo provider against a started test app and checks what a caller gets back for baskets,
 * placed orders, group orders, menus and delivery checks. Calls go through OloProviderService, and
 * their observables become promises so that the steps of a test run strictly one after another.
 * Where the requests themselves matter, a spy on OloAPIService records them, and answerNext
 * prepares a failing answer for a named call. Order counts within a test: a basket has to be
 * started before its orderID can be used, and getCurrentOrder depends on the basket id that the
 * earlier steps left remembered.
 */
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { toOrderItem } from '@app/core/utility/order-item';
import { CardDetails } from '@app/records/card-details';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { firstValueFrom as answerOf } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloProviderService } from './olo-provider.service';
import { toOLODateString } from './olo-time';

const { pickup, curbside, delivery, dispatch, driveThru, dineIn } = HandoffType;
/**
 * The second address line and the instructions are filled in because tests check that they survive
 * starting an order and reordering it.
 */
const home: DeliveryAddress = {
  address1: '12 Ferry Lane',
  address2: 'Apt 4',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  latitude: null,
  longitude: null,
  specialInstructions: 'Blue door',
};
const card = {
  firstName: 'Ana',
  lastName: 'Lee',
  emailAddress: 'ana@example.com',
  phoneNumber: '614-555-0106',
  paymentType: PaymentMethodType.creditCardToken,
  token: 'tok',
  cardLastFour: '4242',
  expirationMonth: '08',
  expirationYear: '40',
} as CardDetails;

/**
 * The api handed back is the instance that the services inject, which is why a spy on it sees the
 * requests that olo makes.
 */
async function start() {
  const app = await startApp();
  const olo = app.inject(OloProviderService);
  // The product is read first because toOrderItem builds the item from the full record. It is read
  // from restaurant 101 for pickup, whatever restaurant and handoff the basket has, so the id must
  // exist there. The answer is the whole order after the change.
  const add = async (orderID: string, productID: string) => {
    const product = await answerOf(olo.getProduct('101', pickup, null, null, productID));
    return answerOf(olo.addToOrder(toOrderItem(product, [], 1), orderID));
  };
  return { app, olo, api: app.inject(OloAPIService), add };
}

describe('a new basket', () => {
  // The last column lists the modes expected in separate handoff requests, in order. An empty list
  // means that no such request may be made.
  it.each([
    ['curbside', curbside, 'riverside', ['curbside']],
    // A delivery is set together with its address, so no other request is needed.
    ['delivery', delivery, 'riverside', []],
    ['dispatch', dispatch, 'old-market', ['dispatch']],
  ])('is for %s', async (_, handoffType, location, modes) => {
    const { olo, api } = await start();
    // The spy has no implementation of its own, so the real method still runs and the basket
    // really gets its handoff.
    const setHandoff = vi.spyOn(api, 'setHandoffMethod');

    const order = await answerOf(olo.startOrder(null, location, handoffType, '0', home));

    expect(order).toMatchObject({ handoffType, location: { slugURL: location }, items: [] });
    // The address is passed in for curbside as well but must not end up in that order. Optional
    // chaining then gives undefined, while both kinds of delivery keep the apartment.
    expect(order.deliveryAddress?.address2).toBe(handoffType === curbside ? undefined : 'Apt 4');
    expect(setHandoff.mock.calls.map(([, mode]) => mode)).toEqual(modes);
    // Starting an order must also make it the current one, which is looked up by the remembered
    // basket id and not by anything passed here.
    expect(await answerOf(olo.getCurrentOrder())).toMatchObject({ orderID: order.orderID });
  });

  it('is for a delivery before the address is known, too', async () => {
    const { olo } = await start();

    expect(await answerOf(olo.startOrder(null, 'riverside', delivery))).toMatchObject({
      handoffType: delivery,
      deliveryAddress: null,
    });
  });

  it("is a guest's when the token of the member has expired", async () => {
    const { app, olo } = await start();
    // Logging in still works for this account. The user is then handed to startOrder, which has to
    // finish with the address in place although the token is no longer accepted.
    const user = await answerOf(olo.logIn('expired@example.com', 'sample-password'));

    const order = await answerOf(olo.startOrder(user, 'riverside', delivery, '0', home));

    expect(order.deliveryAddress).toMatchObject({ address1: home.address1 });
    // The stored token has to be gone afterwards, not merely left out of this one basket.
    expect(await app.inject(PreferencesService).get(PreferencesKey.OLO_AUTH_TOKEN)).toBeNull();
  });

  it('takes the place of the former one only when it is complete', async () => {
    const { olo } = await start();
    const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));
    // The failure is prepared after the first basket is complete, because starting a pickup makes
    // this call too and would use it up.
    await answerNext({ call: 'deliverymode', status: 400 });

    await expect(answerOf(olo.startOrder(null, 'old-market', pickup))).rejects.toMatchObject({ status: 400 });

    // The basket id is remembered as the last step of opening a basket, so a start that fails on
    // the way leaves the riverside order current.
    expect(await answerOf(olo.getCurrentOrder())).toMatchObject({ orderID });
  });

  it('carries the token that the guest came with, once', async () => {
    const { app, olo, api } = await start();
    const preferences = app.inject(PreferencesService);
    await preferences.set(PreferencesKey.GOOGLE_RWG_TOKEN, 'a1b2');
    // The expiration is stored as ISO text, one minute ahead, so the token is still valid when the
    // order starts.
    await preferences.set(
      PreferencesKey.GOOGLE_RWG_TOKEN_EXPIRATION,
      new Date(Date.now() + 60_000).toISOString(),
    );
    const addReferral = vi.spyOn(api, 'addReferralToBasket');

    const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));

    // The token may be cleared after startOrder has already answered, so this polls until it is
    // gone. Checking at once could fail depending on timing.
    await vi.waitFor(async () => expect(await preferences.get(PreferencesKey.GOOGLE_RWG_TOKEN)).toBeNull());
    expect(addReferral).toHaveBeenCalledExactlyOnceWith(orderID, [{ source: 'rwg_token', token: 'a1b2' }]);
  });
});

describe('the basket', () => {
  it('is filled, priced, timed and emptied', async () => {
    const { olo, add } = await start();
    const { orderID, location } = await answerOf(olo.startOrder(null, 'riverside', pickup));

    const { items } = await add(orderID, '1506');
    expect(items).toMatchObject([{ name: 'Skillet Cornbread', nameSlug: 'skillet-cornbread', quantity: 1 }]);
    // The item was added with quantity 1, so its first total is the price of one, and three must
    // cost exactly three times as much.
    expect(await answerOf(olo.updateBasketItem(items[0], orderID, null, 3))).toMatchObject({
      items: [{ quantity: 3, totalCents: items[0].totalCents * 3 }],
    });
    expect(await answerOf(olo.addCoupon(orderID, 'TENOFF'))).toMatchObject({ appliedCouponCode: 'TENOFF' });
    expect(await answerOf(olo.removeCoupon(orderID))).toMatchObject({ appliedCouponCents: 0 });
    // Tips go in as dollars and come back as cents, so 2.5 becomes 250. The donation total below
    // stays in dollars.
    expect(await answerOf(olo.setTip(null, orderID, 2.5))).toMatchObject({ tipCents: 250 });
    expect(await answerOf(olo.addDonation(orderID, 1, 1.5))).toMatchObject({ donationsTotal: 1.5 });

    // The second day is used because the times left today would depend on the hour at which the
    // test runs.
    const days = await answerOf(olo.getAvailableOrderDays(location.locationID));
    const times = await answerOf(olo.getAvailableOrderTimes(location.locationID, orderID, days[1]));
    expect(days).toHaveLength(location.orderAheadDays);
    expect(times[0].getTime()).toBeGreaterThanOrEqual(days[1].getTime());
    // The chosen time must come back as the same instant: dates are compared here by value, so a
    // shift between time zones would show.
    expect(await answerOf(olo.setTimePreference(orderID, null, times[3]))).toMatchObject({
      isASAP: false,
      orderReadyTimestamp: times[3],
    });
    expect(await answerOf(olo.setTimePreferenceToASAP(orderID))).toMatchObject({ isASAP: true });

    // The item from the first answer still serves, since removal uses nothing but its orderItemID,
    // and that outlasts the change of quantity.
    expect(await answerOf(olo.removeFromOrder(items[0], orderID))).toMatchObject({ items: [] });
  });

  // Honolulu and Tokyo are 19 hours apart, so for most of the day their calendars show different
  // dates, and at least one guest's date then differs from the restaurant's.
  it.each(['Pacific/Honolulu', 'America/New_York', 'Europe/London', 'Asia/Tokyo'])(
    'offers the days of the restaurant’s calendar to a guest in %s',
    async (zone) => {
      // The zone is set before the app starts, so that all dates in the test are made under it.
      vi.stubEnv('TZ', zone);
      // This runs even if the test fails, which keeps the zone from leaking into later tests.
      onTestFinished(() => void vi.unstubAllEnvs());
      const { olo, api } = await start();
      const getTimes = vi.spyOn(api, 'getAvailableTimeWantedTimes');
      const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));

      const days = await answerOf(olo.getAvailableOrderDays('101'));
      await answerOf(olo.getAvailableOrderTimes('101', orderID, days[1]));

      // The day that was asked for and the restaurant's offset are taken from the request itself,
      // as its third and fourth arguments.
      const [, , asked, utcOffset] = getTimes.mock.lastCall!;
      // Olo writes times like '20400314 23:30', so the first eight characters are the calendar
      // day, here at the restaurant's offset and not in the guest's zone.
      const dayThere = (time: Date) => toOLODateString(time, utcOffset).slice(0, 8);
      expect(dayThere(days[0])).toBe(dayThere(new Date()));
      // 86,400,000 ms are 24 hours. At a fixed offset that is always the next calendar day, at the
      // same time of day.
      expect(dayThere(asked)).toBe(dayThere(new Date(Date.now() + 86_400_000)));
    },
  );

  it('takes a topping for one half of a product', async () => {
    const app = await startApp({ brand: 'solmasa' });
    const olo = app.inject(OloProviderService);
    const { orderID } = await answerOf(olo.startOrder(null, 'mercado', pickup));
    const fundido = await answerOf(olo.getProduct('mercado', pickup, null, null, '3303'));
    const [chorizo] = fundido.optionGroups![0].options;
    // The choice of a half is nested one level deeper, in a group that belongs to the topping.
    const [onLeft] = chorizo.optionGroups[0].options;

    // The half is sent along with its additionalOptions. The basket must then show exactly two
    // options, the half and the topping, with the 100 cents on the topping.
    const item = toOrderItem(fundido, [...onLeft.additionalOptions!, onLeft], 1);
    const { items } = await answerOf(olo.addToOrder(item, orderID));

    expect(items).toMatchObject([{ options: [{ name: 'Left' }, { name: 'Chorizo', addedCents: 100 }] }]);
  });

  it('says all that is wrong with a product', async () => {
    const { olo, add } = await start();
    const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));
    const errors = [{ message: 'Choose a side.' }, { message: 'Choose a drink.' }];
    // The status is 200, so the request itself counts as a success and the refusal is found only
    // in the body. The basket service has to look for errors there and joins their messages with a
    // space.
    await answerNext({ call: 'products/batch', status: 200, body: { errors } });

    await expect(add(orderID, '1506')).rejects.toThrow(new ProviderError('Choose a side. Choose a drink.'));
  });

  it('says which products the new handoff does not allow', async () => {
    const { olo, add } = await start();
    const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));
    // Products are added one after another, so their order in the basket is fixed and the text can
    // be compared exactly. The cornbread, 1506, goes in between the two beers and must not be
    // named, as it is allowed for the new handoff.
    for (const product of ['1801', '1506', '1802']) await add(orderID, product);

    // The checkout reads the names from this text.
    await expect(answerOf(olo.setHandoffType(orderID, null, driveThru))).rejects.toMatchObject({
      error: { message: 'Tannery Lager, Millrace Hazy IPA are not available for drivethru' },
    });
  });

  it('moves to another restaurant without what is not sold there', async () => {
    const { olo, add } = await start();
    const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));
    await add(orderID, '1506');
    await add(orderID, '1301');

    // The cornbread is sold at both restaurants and must survive the move. The flatbread, 1301, is
    // dropped, and the guest is told so in a single toast.
    const moved = await answerOf(olo.transferBasket(orderID, 'old-market'));

    expect(moved).toMatchObject({ location: { locationID: '102' }, items: [{ productID: '1506' }] });
    expect(toasts()).toEqual([
      'Build Your Own Flatbread is not available at this location, it has been removed from your cart',
    ]);
    // The comparison uses the id from the transfer's answer and not the former one, so the
    // remembered basket has to be the one that was moved.
    expect(await answerOf(olo.getCurrentOrder())).toMatchObject({ orderID: moved.orderID });
  });
});

describe('a placed order', () => {
  it('goes to the same door again', async () => {
    const { olo, add } = await start();
    // The login comes first because the order history is read for the member. The user argument of
    // startOrder can still be null.
    await answerOf(olo.logIn('ana@example.com', 'sample-password'));
    const { orderID } = await answerOf(olo.startOrder(null, 'old-market', dispatch, '0', home));
    await add(orderID, '1506');
    // This restaurant wants to know whether to include cutlery.
    await answerOf(olo.setBasketCustomfield(orderID, 11, 'No'));
    const placed = await answerOf(olo.submitPayment(orderID, card, 0, false));
    expect(await answerOf(olo.checkDeliveryStatus(placed.orderID, 'id at a loyalty vendor'))).toMatchObject({
      deliveries: [{ drivername: 'Marisol' }],
    });

    // The order just placed has to head the history, since the address expected below is the one
    // it was given.
    const [latest] = (await answerOf(olo.getOrderHistory()))!;
    const again = await answerOf(olo.reorderFromHistory(null, null, latest.orderID, false));

    expect(again).toMatchObject({ handoffType: dispatch, items: [{ name: 'Skillet Cornbread' }] });
    expect(again.deliveryAddress).toMatchObject({
      address1: home.address1,
      address2: home.address2,
      specialInstructions: home.specialInstructions,
    });
    expect(await answerOf(olo.getCurrentOrder())).toMatchObject({ orderID: again.orderID });
  });

  it('waits for the guest, who can still change or cancel it', async () => {
    const { olo, add } = await start();
    // Holding must be requested while the order is still a basket, so setManualFire comes before
    // the payment. The helper is used twice because an order that has been fired can't serve for
    // the editing part.
    const placeHeldOrder = async () => {
      const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));
      await add(orderID, '1506');
      await answerOf(olo.setManualFire(orderID));
      return answerOf(olo.submitPaymentAsGuest(orderID, card));
    };

    const held = await placeHeldOrder();
    expect(held).toMatchObject({ isManualFire: true, isEditable: true });
    const fire = () => answerOf(olo.fireOrder(held.orderID));
    expect(await fire()).toMatchObject({ isManualFire: false });
    // The same request once more, as after a lost answer.
    expect(await fire()).toMatchObject({ isManualFire: false });
    expect(await answerOf(olo.notifyOfArrival(held.orderID, 'Here'))).toMatchObject({
      arrivalstatus: 'Arrived',
    });

    const { orderID } = await placeHeldOrder();
    // Editing opens a basket with the items of the placed order and makes it current. The order
    // keeps its own id, by which it is then canceled.
    const basket = await answerOf(olo.editOrder(orderID));
    expect(basket.items).toMatchObject([{ name: 'Skillet Cornbread' }]);
    expect(await answerOf(olo.getCurrentOrder())).toMatchObject({ orderID: basket.orderID });
    expect(await answerOf(olo.cancelOrder(orderID))).toMatchObject({ orderStatus: 'Canceled' });
  });
});

describe('a group order', () => {
  it('belongs to the member who started it, not to a guest of the same name', async () => {
    const { olo, add } = await start();
    await answerOf(olo.logIn('ana@example.com', 'sample-password'));
    const { orderID } = await answerOf(olo.startOrder(null, 'riverside', pickup));
    // The time is rounded up to a full minute before 30 minutes are added, so 12:00:20 gives
    // 12:31:00. Olo's times end at the minute, and a deadline with seconds would not come back
    // equal.
    const deadline = new Date(Math.ceil(Date.now() / 60_000) * 60_000 + 1_800_000);
    const group = await answerOf(olo.startGroupOrder(101, orderID, deadline, [], 'On me', 'Ana Lee'));
    expect(group).toMatchObject({ role: 'owner', groupOrderDeadline: deadline, groupOrderIsOpen: true });
    expect(await answerOf(olo.getCurrentGroupOrder(101, orderID, 'Ana Lee'))).toMatchObject({
      role: 'owner',
    });

    // Without the login there is no token, and without the remembered group id there is no current
    // group, hence the null below.
    await answerOf(olo.logOut(null));
    await answerOf(olo.clearGroupOrder());
    expect(await answerOf(olo.getCurrentGroupOrder(101, orderID, 'Ana Lee'))).toBeNull();
    // Joining under the owner's name must still give the role of a member, because ownership also
    // needs a token. It makes the shared basket current again, so the guest's cornbread lands in
    // the owner's order.
    const joined = await answerOf(olo.joinGroupOrder(group.groupOrderID, 'Ana Lee', orderID));
    await add(orderID, '1506');

    expect(joined.role).toBe('member');
    expect(await answerOf(olo.getCurrentOrder())).toMatchObject({
      orderID,
      items: [{ name: 'Skillet Cornbread' }],
    });
  });
});

describe('restaurants and menus', () => {
  it('leave out what the handoff does not allow', async () => {
    const { olo } = await start();
    const getNames = async (handoffType: HandoffType) =>
      (await answerOf(olo.getMenuByHandoffType('riverside', handoffType))).categories.flatMap(
        ({ products }) => products.map(({ name }) => name),
      );

    // Finding the lager here first proves that it is on the menu at all, so its absence below is
    // due to the handoff.
    expect(await getNames(dineIn)).toContain('Tannery Lager');
    expect(await getNames(delivery)).not.toContain('Tannery Lager');
  });

  it('are asked for a delivery only to a complete address', async () => {
    const { olo, api } = await start();
    const check = vi.spyOn(api, 'checkRestaurantDelivery');
    const ask = (time: Date, address = home) =>
      answerOf(olo.checkForDelivery('101', delivery, time, address));

    // An incomplete address is refused before any request is made. An address that no courier
    // serves is different: it gives a normal answer with canDeliver false and a reason.
    await expect(ask(new Date(), { ...home, zipCode: '' })).rejects.toThrow(
      'may not be a valid delivery address',
    );
    expect(check).not.toHaveBeenCalled();

    expect(await ask(new Date())).toEqual({ canDeliver: true, failureReason: '' });
    expect(await ask(new Date(), { ...home, address1: '5 Lost Courier Lane' })).toMatchObject({
      canDeliver: false,
      failureReason: expect.stringContaining('no delivery services'),
    });
    // Months count from zero in Date.UTC, so 2 is March. The time is fixed in UTC, and the text
    // expected below is the same in whatever zone the test runs.
    await ask(new Date(Date.UTC(2040, 2, 14, 23, 30)));
    expect(
      check.mock.calls.map(([, { timewantedmode, timewantedutc }]) => [timewantedmode, timewantedutc]),
    ).toEqual([
      ['asap', undefined],
      ['asap', undefined],
      ['advance', '20400314 23:30'],
    ]);
  });
});
