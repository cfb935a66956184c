import { Router } from '@angular/router';
import { SetAddressSearch } from '@app/actions/location.actions';
import { SignIn } from '@app/actions/user.actions';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { home, run } from '@testing/orders';
import { startApp } from '@testing/start-app';

it('starts only with the address that it shows', async () => {
  const app = await startApp();
  const formattedAddress = '12 Ferry Lane, Columbus, OH';
  await run(app, new SetAddressSearch({ formattedAddress, addressComponents: home }));
  app.inject(OrderTypeService).startDeliveryOrder();

  const start = await vi.waitFor(() => {
    const button = document.querySelector<HTMLButtonElement>('ngb-modal-window form .ov-primary-btn');
    expect(button?.disabled).toBe(false);
    return button!;
  });
  const field = document.querySelector<HTMLInputElement>('#delivery-address')!;
  expect(field.value).toBe(formattedAddress);

  field.value = '12 Ferry Lane, Cleveland, OH';
  field.dispatchEvent(new Event('input'));
  await vi.waitFor(() => expect(start.disabled).toBe(true));
});

it('sends members whom the driver can’t call to their profile', async () => {
  await answerNext({ call: 'contactdetails', status: 200, body: { contactdetails: '' }, count: 9 });
  const app = await startApp();
  await run(app, new SignIn('ana+nophone@example.com', 'sample-password'));
  await app.settled();
  app.inject(OrderTypeService).setNewOrderType(false);

  await press('Delivery');

  await vi.waitFor(() => expect(app.inject(Router).url).toBe('/incomplete-profile'));
  await vi.waitFor(() => expect(dialogText()).toBe(''));
});
