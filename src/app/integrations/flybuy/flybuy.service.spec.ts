/*
 * Connects orders to Flybuy and follows them, once in the browser against the sample backend and
 * once with a fake phone plugin. The web tests make the HTTP calls and look at what the backend or
 * the browser's storage then holds, while the phone tests record what the plugin receives. The
 * order being followed is visible as an ID in sessionStorage, which shows whether tracking goes on
 * or has ended. Since updateCustomerLocation() returns nothing to wait for, its effects are polled
 * or given time.
 */
import { FlybuyPlugin, NewFlybuyOrder, flybuyPlugin } from '@app/core/platform/flybuy-plugin';
import { PlatformService } from '@app/core/platform/platform.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { CardDetails } from '@app/records/card-details';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { answerNext } from '@testing/answer-next';
import { addProduct, cash, placeOrder, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { FlybuyAPIService } from './flybuy-api.service';
import { FlybuyTripStatus } from './flybuy-records';
import { FlybuyService } from './flybuy.service';

const order = {
  customerFacingID: '4711',
  handoffType: HandoffType.pickup,
  orderReadyTimestamp: new Date(),
  location: { externalRef: 'riverside' },
} as Order;
const guest = { firstName: 'Ana', lastName: 'Reyes', phoneNumber: '614-555-0100' } as CardDetails;
const position = { longitude: -83, latitude: 40, accuracy: 5, speed: null };

const trackedOrder = () => sessionStorage.getItem('FlybuyOrderID');

describe('Flybuy on the web', () => {
  async function connect() {
    const app = await startApp();
    const flybuy = app.inject(FlybuyService);
    const api = app.inject(FlybuyAPIService);
    expect(await firstValueFrom(flybuy.connectOrder(order, guest))).toBe(true);
    // The ID is read at each call, so a test sees the order that is tracked at that moment.
    const atFlybuy = () => firstValueFrom(api.getOrderByFlybuyIdentifier(trackedOrder()!));
    return { flybuy, api, atFlybuy };
  }

  it('tells the restaurant of the order and the arrival, but can’t follow the guest', async () => {
    const { flybuy, atFlybuy } = await connect();
    expect(await atFlybuy()).toMatchObject({
      data: { partner_identifier: '4711', customer_state: 'created' },
    });
    // The web plugin's error reaches the subscriber, because the service calls the plugin inside
    // defer().
    await expect(firstValueFrom(flybuy.startOrderTracking())).rejects.toThrow('Method not implemented.');

    await firstValueFrom(flybuy.notifyOfArrival());
    expect(await atFlybuy()).toMatchObject({ data: { customer_state: 'arrived' } });
  });

  it('tells nobody of an order at a restaurant that Flybuy doesn’t know', async () => {
    // Places the order through the app instead of calling connectOrder() directly, so the missing
    // ID is the result of the whole checkout.
    const app = await startApp({ brand: 'brinworth-tastyigniter' });
    await startOrder(app);
    await addProduct(app);
    await placeOrder(app, cash);
    await app.settled();
    expect(trackedOrder()).toBeNull();
  });

  it('takes the first of several orders', async () => {
    // A list instead of a single order: the service has to store 31 and ignore 32.
    await answerNext({ call: 'POST .*flybuy/orders', status: 200, body: { data: [{ id: 31 }, { id: 32 }] } });
    await connect();
    expect(trackedOrder()).toBe('31');
  });

  it('ends when the guest has the order', async () => {
    const { flybuy, api } = await connect();
    const event = { event_type: 'state_change', customer_state: FlybuyTripStatus.COMPLETED } as const;
    await firstValueFrom(
      api.sendStateChangeEvent({ ...event, order_id: Number(trackedOrder()), eta_seconds: 0 }),
    );
    // The position is only the trigger: the service first fetches the order, finds it completed
    // and clears the ID instead of sending the location.
    flybuy.updateCustomerLocation(order, position);
    await vi.waitFor(() => expect(trackedOrder()).toBeNull());
  });

  it('ends when Flybuy has forgotten the order, not when it is out of reach', async () => {
    const { flybuy } = await connect();
    await answerNext({ call: 'GET .*flybuy/orders', status: 503 });
    flybuy.updateCustomerLocation(order, position);
    // An ID that should stay can't be waited for, since vi.waitFor() would succeed at once. The
    // pause gives the failed request time to take effect.
    await new Promise((resolve) => setTimeout(resolve, 50));
    expect(trackedOrder()).not.toBeNull();

    // 4711 is the order's partner identifier, not the ID that Flybuy gave it, so the lookup finds
    // no such order.
    sessionStorage.setItem('FlybuyOrderID', '4711');
    flybuy.updateCustomerLocation(order, position);
    await vi.waitFor(() => expect(trackedOrder()).toBeNull());
  });
});

describe('Flybuy on a phone', () => {
  const newGuest = { name: 'Ana Reyes', phone: '614-555-0100', carType: null, carColor: null };
  const knownGuest = { name: 'A. Reyes', phone: '1', carType: 'Honda Fit', carColor: 'blue' };

  // Starts the app with a plugin that knows the given guest, or nobody. The orders handed to
  // createOrder() are collected in `orders`.
  async function start(known?: typeof knownGuest) {
    const orders: NewFlybuyOrder[] = [];
    const plugin: Partial<FlybuyPlugin> = {
      getCurrentCustomer: async () => ({ customer: known && { info: known } }),
      // Differs from the 101 of the sample backend, so the expected siteID shows which way the
      // site was looked up.
      getSiteByPartnerID: async () => ({ site: { id: 8 } }),
      createCustomer: async ({ customerInfo }) => ({ customer: { info: customerInfo } }),
      createOrder: async (created) => {
        orders.push(created);
        return { order: { id: 32 } };
      },
      updateCustomerState: async ({ orderID }) => ({ order: { id: orderID } }),
      registerForPushNotifications: vi.fn(async () => {}),
    };
    // Replaced by the service's own listener when FlybuyService is created; register() then plays
    // the phone and hands that listener a token.
    let sendToken = (_token: string) => {};
    const push: Partial<PushNotificationsService> = {
      onRegistered: async (listener) => void (sendToken = listener),
      requestPermission: async () => true,
      register: async () => sendToken('token 1'),
    };
    const app = await startApp({
      providers: [
        { provide: flybuyPlugin, useValue: () => plugin },
        { provide: PushNotificationsService, useValue: push },
      ],
    });
    // Set only after the start, because the rest of the app would look for the phone's own storage.
    Object.assign(app.inject(PlatformService), { isNative: true });
    return { flybuy: app.inject(FlybuyService), plugin, orders };
  }

  // The known guest keeps the stored name and phone number but not the stored blue Honda: this is
  // a pickup order, so the car is null.
  it.each([
    ['a new guest', undefined, { siteID: 101, customerInfo: newGuest }],
    [
      'a known one',
      knownGuest,
      { siteID: 8, customerInfo: { ...knownGuest, carType: null, carColor: null } },
    ],
  ])('follows %s', async (_case, known, expected) => {
    const { flybuy, plugin, orders } = await start(known);
    expect(await firstValueFrom(flybuy.connectOrder(order, guest))).toBe(true);
    expect(orders).toMatchObject([{ ...expected, partnerIdentifier: '4711', pickupType: 'pickup' }]);
    expect(plugin.registerForPushNotifications).toHaveBeenCalledWith({ token: 'token 1' });
    // The 32 from createOrder() was stored, went to updateCustomerState() and comes back as text.
    expect(await firstValueFrom(flybuy.startOrderTracking())).toBe('32');
  });
});
