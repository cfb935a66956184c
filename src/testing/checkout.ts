/*
 * Brings a test to the point where an order can be placed. It starts the app and an order with one
 * product, then fills in the contact and card forms through the services that hold them. The test
 * gets these services back, along with the expected total and a way to look up the placed order.
 */
import { Provider } from '@angular/core';
import { DialogService } from '@app/core/ui/dialog.service';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { CheckoutMessagesService } from '@app/pages/checkout/checkout-messages.service';
import { checkoutProviders } from '@app/pages/checkout/checkout.providers';
import { ContactService } from '@app/pages/checkout/contact/contact.service';
import { PaymentChoiceService } from '@app/pages/checkout/payment/payment-choice.service';
import { PlaceOrderService } from '@app/pages/checkout/place-order/place-order.service';
import { addProduct, startOrder } from './orders';
import { startApp } from './start-app';

/** Opens the checkout with everything filled in and a typed card. */
export async function openCheckout(
  handoffType = HandoffType.pickup,
  address?: DeliveryAddress,
  ...providers: Provider[]
) {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders, ...providers] });
  // The order must exist before the product, because `addProduct` reads the restaurant and handoff
  // type from the order in the store.
  await startOrder(app, { handoffType, address });
  const { totalCents } = await addProduct(app);
  // No dialog opens through this service: `open` resolves at once, with a `close` that does
  // nothing.
  vi.spyOn(app.inject(DialogService), 'open').mockResolvedValue({ close: () => {} } as never);

  const { userForm } = app.inject(ContactService);
  userForm.patchValue({
    firstName: 'Ana',
    lastName: 'Ruiz',
    emailAddress: 'ana.ruiz@example.com',
    phoneNumber: '6145550100',
  });
  const choice = app.inject(PaymentChoiceService);
  Object.defineProperty(choice, 'cardField', { value: () => null });
  choice.changePaymentMethod(PaymentMethodType.creditCard);
  choice.creditCardForm.patchValue({
    ccName: 'Ana Ruiz',
    ccNumber: '4242424242424242',
    ccCVV: '123',
    ccExpiration: '12/40',
    ccZip: '43215',
  });
  const placeOrder = app.inject(PlaceOrderService);
  await app.settled();
  return {
    app,
    totalCents,
    choice,
    userForm,
    placeOrder,
    messages: app.inject(CheckoutMessagesService),
    // A function, so that the store is read when the test asks and not now, before the order is
    // placed.
    placed: () => app.store.snapshot.order.previousOrder,
  };
}
