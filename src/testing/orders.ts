/** The first steps of an order, which many tests need. They go through the store, as the pages do. */
import { OloAPIService } from '@app/integrations/olo/olo-api.service';
import { toOrderItem } from '@app/core/utility/order-item';
import { BillingAccount, CardDetails } from '@app/records/card-details';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { SetMenu, SetProduct } from '@app/actions/menu.actions';
import { AddToOrder, CreateNewOrder, SetCustomField, SubmitPayment } from '@app/actions/order.actions';
import { Store } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { TestApp } from './start-app';

export const riverside = '101';
export const oldMarket = '102';

/** Lets this restaurant be open or closed, whatever the time is, by changing the record that the app remembers. */
export async function setOpen(app: TestApp, locationID: string, isOpen: boolean): Promise<void> {
  const restaurant = await firstValueFrom(app.inject(OloAPIService).getRestaurant(locationID));
  restaurant.iscurrentlyopen = isOpen;
}

/** The basket is as it is after a reload, until it is read again. */
export function unreadBasket({ inject, store: { snapshot } }: TestApp): void {
  inject(Store).reset({ ...snapshot, order: { ...snapshot.order, order: null } });
}

/** This address is two miles from both restaurants. */
export const home: DeliveryAddress = {
  address1: '12 Ferry Lane',
  address2: 'Apt 4',
  city: 'Columbus',
  state: 'OH',
  zipCode: '43215',
  latitude: 39.955,
  longitude: -83.001,
  specialInstructions: 'Blue door',
};

const guest = {
  firstName: 'Ana',
  lastName: 'Ruiz',
  emailAddress: 'ana.ruiz@example.com',
  phoneNumber: '614-555-0100',
};

/** Not accepted for deliveries. */
export const cash = { ...guest, paymentType: PaymentMethodType.cash } as CardDetails;

export const typedCard = {
  ...guest,
  paymentType: PaymentMethodType.creditCard,
  cardNumber: '4111111111111111',
  cvv: '123',
  expirationMonth: '12',
  expirationYear: '2040',
  billingAddress: { zipCode: '43215' },
} as CardDetails;

/** Only valid in a member's order. */
export const savedCard = {
  ...guest,
  paymentType: PaymentMethodType.savedCard,
  isSavedCard: true,
  savedCardID: 501,
} as CardDetails;

/** Only valid at kiosks. */
export const paidAtKiosk = {
  ...guest,
  paymentType: PaymentMethodType.prepaid,
  prepaidID: 'p1',
  prepaidDescription: 'Kiosk 4',
} as CardDetails;

/** A gift card pays the first five dollars, and a card the rest. */
export function giftCardAndCard(totalCents: number): CardDetails {
  const { cardNumber, cvv, expirationMonth, expirationYear } = typedCard;
  const part = { tipportion: 0 } as BillingAccount;
  return {
    ...typedCard,
    isMultiPayment: true,
    multiPaymentBillingAccounts: [
      { ...part, amount: 500, billingfields: [{ name: 'number', value: '6000000000009999' }] },
      {
        ...part,
        amount: totalCents - 500,
        cardnumber: cardNumber,
        cvv,
        expirymonth: expirationMonth,
        expiryyear: expirationYear,
      },
    ],
  };
}

/** What the same basket looks like when it is read again. The earliest time moves on with the clock. */
export function readAgain(order: Order | null): object {
  return { ...order, earliestReadyTimestamp: expect.any(Date), orderReadyTimestamp: expect.any(Date) };
}

/** Dispatches the action and waits for it. Fails if the action does. */
export function run(app: TestApp, action: object) {
  return firstValueFrom(app.store.dispatch(action));
}

export interface OrderStart {
  locationID?: string;
  handoffType?: HandoffType;
  address?: DeliveryAddress;
}

/** Starts a pickup at the first restaurant, unless `start` says otherwise. */
export async function startOrder(app: TestApp, start: OrderStart = {}): Promise<Order> {
  const { locationID = riverside, handoffType = HandoffType.pickup, address } = start;
  await run(app, new SetMenu(locationID, handoffType));
  const { order } = await run(app, new CreateNewOrder(locationID, handoffType, address));
  return order.order!;
}

export async function addProduct(app: TestApp, name?: string, guestName?: string): Promise<Order> {
  return (await run(app, new AddToOrder(await chooseProduct(app, name, guestName)))).order.order!;
}

/** One unit with its default options. */
export async function chooseProduct(
  app: TestApp,
  name = 'The Brinworth',
  guestName?: string,
): Promise<OrderItem> {
  const { location, handoffType } = app.store.snapshot.order.order!;
  // The page of the menu may only just be opening.
  const menu = await vi.waitUntil(() => app.store.snapshot.menu.menu);
  const category = menu.categories.find(({ products }) => products.some((each) => each.name === name))!;
  const { productID } = category.products.find((each) => each.name === name)!;
  const setProduct = new SetProduct(location.locationID, category.categoryID, productID, handoffType);
  const product = (await run(app, setProduct)).menu.selectedProduct!;

  const options = product.optionGroups!.flatMap((group) =>
    group.options.filter(({ isDefault }) => isDefault),
  );
  return toOrderItem(product, options, 1, null, guestName);
}

/** Answers the restaurant's required questions, and pays. */
export async function placeOrder(app: TestApp, payment = typedCard): Promise<Order> {
  const { customFields, handoffType, totalCents } = app.store.snapshot.order.order!;
  for (const { id, type, required, applicableHandoffs } of customFields ?? []) {
    if (!required || !applicableHandoffs.includes(handoffType)) continue;
    await run(app, new SetCustomField(id, type === 'checkbox' ? 'No' : '12'));
  }
  const { order } = await run(app, new SubmitPayment(payment, '', totalCents, false, null));
  return order.previousOrder!;
}
