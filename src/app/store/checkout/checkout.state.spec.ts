/*
 * Starts the app with the checkout slice and checks that its flag turns true once the card
 * interface is initialized.
 */
import { provideStates } from '@ngxs/store';
import { InitializePaymentInterface } from '@app/actions/checkout.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { CheckoutState } from './checkout.state';

it('knows when the brand’s payment processor is ready', async () => {
  // The slice has to be registered here, or the snapshot has no checkout.
  const app = await startApp({ providers: [provideStates([CheckoutState])] });
  expect(app.store.snapshot.checkout?.paymentInterfaceInitialized).toBe(false);

  const { checkout } = await run(app, new InitializePaymentInterface('card', null, null));
  expect(checkout?.paymentInterfaceInitialized).toBe(true);
});
