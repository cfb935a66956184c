import { Router } from '@angular/router';
import { OrderService } from '@app/core/providers/order.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { DeliveryAddress } from '@app/integrations/records/delivery-address';
import { HandoffType } from '@app/integrations/records/handoff-type';
import { PaymentMethodType } from '@app/integrations/records/payment-method-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { AddTip } from '@app/actions/order.actions';
import { InitializeUser, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { addProduct, home, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { ContactService } from '../contact/contact.service';
import { HandoffService } from '../handoff/handoff.service';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { PlaceOrderService } from './place-order.service';

/** A guest at the checkout who has filled in everything, and pays with a typed card. */
async function openCheckout(handoffType = HandoffType.pickup, address?: DeliveryAddress) {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app, { handoffType, address });
  const { totalCents } = await addProduct(app);
  vi.spyOn(app.inject(DialogService), 'open').mockResolvedValue({ result: Promise.resolve() } as never);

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
    ccExpiration: '12/35',
    ccZip: '43215',
  });
  await app.settled();
  return {
    app,
    totalCents,
    choice,
    userForm,
    placeOrder: app.inject(PlaceOrderService),
    messages: app.inject(CheckoutMessagesService),
    placed: () => app.store.snapshot.order.previousOrder,
  };
}

it('leads from the press to the confirmation, however often the guest presses', async () => {
  const { app, placeOrder, placed, totalCents } = await openCheckout();

  await Promise.all([placeOrder.requestToken(), placeOrder.requestToken()]);

  expect(placed()).toMatchObject({ totalCents });
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(`/checkout/confirmation/${placed()!.orderID}`));
  await vi.waitFor(() => expect(app.store.snapshot.order.order).toBeNull());
});

it('names what is missing, one thing after the other', async () => {
  const { app, placeOrder, placed, messages, userForm, choice } = await openCheckout(HandoffType.curbside);
  const press = async () => {
    await placeOrder.requestToken();
    return messages.errorMessage();
  };
  const { isAboutPayment } = messages;

  userForm.patchValue({ phoneNumber: '614555' });
  expect(await press()).toBe('Please fill out all contact info');
  userForm.patchValue({ phoneNumber: '6145550100' });
  expect(await press()).toBe('Please fill out your car information');
  expect(isAboutPayment()).toBe(false);
  const { controls } = app.inject(HandoffService).curbsideForm;
  Object.values(controls).forEach((control) => control.setValue('Red'));
  choice.creditCardForm.patchValue({ ccCVV: '1' });
  expect(await press()).toBe('Please check your card information.');
  choice.changePaymentMethod(PaymentMethodType.giftCard);
  expect(await press()).toBe('Please enter a gift card number');
  expect(isAboutPayment()).toBe(true);
  expect(placed()).toBeNull();
});

it('keeps everything after a refusal, and takes the next card', async () => {
  const { app, placeOrder, placed, messages, userForm } = await openCheckout();
  const message = 'This transaction has been declined.';
  await answerNext({ call: 'submit', status: 400, body: { code: 7, num: 7, message } });

  await placeOrder.requestToken();
  expect(messages.errorMessage()).toContain('declined');
  expect([placed(), placeOrder.isLoading()]).toEqual([null, false]);
  expect(userForm.value.firstName).toBe('Ana');
  expect(app.store.snapshot.order.order!.items).toHaveLength(1);

  await placeOrder.requestToken();
  expect(placed()).not.toBeNull();
});

it('charges what the guest sees', async () => {
  const { app, placeOrder, placed, messages, totalCents } = await openCheckout();
  const { orderID } = app.store.snapshot.order.order!;
  // In another tab.
  const tip$ = app.inject(OrderService).ask((vendor) => vendor.setTip(null, orderID, 5));
  await firstValueFrom(tip$);

  await placeOrder.requestToken();
  expect(messages.errorMessage()).toContain('Your order has changed');
  expect(placed()).toBeNull();

  // A change of the guest's own may still be on its way.
  app.store.dispatch(new AddTip(2));
  await placeOrder.requestToken();
  expect(placed()).toMatchObject({ tipCents: 200, totalCents: totalCents + 200 });
});

it('sends nothing for a member who has signed out in another tab meanwhile', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await app.settled();
  const release = holdUp(/validate/);

  const paying = placeOrder.requestToken();
  localStorage.clear();
  await run(app, new InitializeUser());
  release();
  await paying;

  expect(messages.errorMessage()).toContain('signed out');
  expect([placed(), app.store.snapshot.order.order!.items.length]).toEqual([null, 1]);
});

it('shows a placed order also when the device can’t keep anything more', async () => {
  const { app, placeOrder, placed, messages } = await openCheckout();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const keep = Storage.prototype.setItem;
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(function (this: Storage, key, value) {
    if (placed()) throw new DOMException('', 'QuotaExceededError');
    keep.call(this, key, value);
  });

  await placeOrder.requestToken();

  expect(messages.errorMessage()).toBe('');
  await vi.waitFor(() => expect(app.inject(Router).url).toContain(placed()!.orderID));
});

it('tells the driver and the restaurant what the guest has written', async () => {
  const { app, placeOrder, placed } = await openCheckout(HandoffType.delivery, home);
  const handoff = app.inject(HandoffService);
  expect(handoff.specialInstruction.value).toBe('Blue door');
  handoff.specialInstruction.setValue('Ring twice');
  handoff.specialInstruction.markAsDirty();
  const [allergies] = handoff.customFields();
  handoff.customFieldsForm.controls[allergies.label].setValue('Nuts');

  await placeOrder.requestToken();

  expect(placed()!.deliveryAddress).toMatchObject({ specialInstructions: 'Ring twice' });
});
