import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { addProduct, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { checkoutProviders } from '../checkout.providers';
import { GiftCardsService } from './gift-cards.service';

it.each([
  ['while the guest is there', false],
  ['and none that is read after the guest has left', true],
])('keeps a gift card %s', async (_, isLeft) => {
  const app = await startApp({ providers: menuPageProviders });
  await startOrder(app);
  await addProduct(app);
  const checkout = createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector));
  const giftCards = checkout.get(GiftCardsService);
  giftCards.giftCardForm.patchValue({ number: '6000000000000025', pin: '1234' });

  const reading = giftCards.applyGiftCard();
  if (isLeft) checkout.destroy();
  await reading;

  expect(sessionStorage.getItem('giftCards')?.includes('1234') ?? false).toBe(!isLeft);
});

it('pays for the basket it was applied to, and for no other', async () => {
  const app = await startApp({ providers: menuPageProviders });
  const openCheckout = () =>
    createEnvironmentInjector(checkoutProviders, app.inject(EnvironmentInjector)).get(GiftCardsService);
  await startOrder(app);
  const giftCards = openCheckout();
  giftCards.giftCardForm.patchValue({ number: '6000000000000025', pin: '1234' });
  await giftCards.applyGiftCard();
  expect(openCheckout().giftCards()).toMatchObject([{ pinNumber: '1234' }]);

  await startOrder(app);
  expect(openCheckout().giftCards()).toEqual([]);
  expect(sessionStorage.getItem('giftCards')).toBeNull();
});
