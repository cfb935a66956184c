import { Router } from '@angular/router';
import { Injector } from '@angular/core';
import { DialogService } from '@app/core/ui/dialog.service';
import { PaymentMethodType } from '@app/integrations/records/payment-method-type';
import { menuPageProviders } from '@app/pages/menu/menu.providers';
import { answerNext } from '@testing/answer-next';
import { addProduct, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { CheckoutMessagesService } from '../checkout-messages.service';
import { checkoutProviders } from '../checkout.providers';
import { ContactService } from '../contact/contact.service';
import { HandoffService } from '../handoff/handoff.service';
import { PaymentChoiceService } from '../payment/payment-choice.service';
import { PlaceOrderService } from './place-order.service';

/** A guest at the checkout who has filled in everything, and pays at the restaurant. */
async function openCheckout() {
  const app = await startApp({ providers: [menuPageProviders, checkoutProviders] });
  await startOrder(app);
  await addProduct(app);
  const dialogs = app.inject(DialogService);
  vi.spyOn(dialogs, 'open').mockResolvedValue({ result: Promise.resolve() } as never);
  const { userForm } = app.inject(ContactService);
  userForm.patchValue({
    firstName: 'Ana',
    lastName: 'Ruiz',
    emailAddress: 'ana.ruiz@example.com',
    phoneNumber: '6145550100',
  });
  app.inject(PaymentChoiceService).changePaymentMethod(PaymentMethodType.cash);
  await app.settled();
  return { app, userForm, placeOrder: app.inject(PlaceOrderService) };
}

const messageOf = (app: TestApp) => app.inject(CheckoutMessagesService).errorMessage();
const placed = (app: TestApp) => app.store.snapshot.order.previousOrder;

it('leads from one press to the confirmation, however often the guest presses', async () => {
  const { app, placeOrder } = await openCheckout();
  const { totalCents } = app.store.snapshot.order.order!;

  await Promise.all([placeOrder.requestToken(), placeOrder.requestToken()]);
  await app.settled();

  expect(placed(app)).toMatchObject({ totalCents });
  await vi.waitFor(() =>
    expect(app.inject(Router).url).toBe(`/checkout/confirmation/${placed(app)!.orderID}`),
  );
  await vi.waitFor(() => expect(app.store.snapshot.order.order).toBeNull());
});
