/*
 * Walks the app's routes towards the upsells and checks where the guest ends up: at the locations
 * without an order, at the menu with an empty basket, and at the checkout when there is nothing to
 * offer.
 */
import { Router } from '@angular/router';
import { answerNext } from '@testing/answer-next';
import { visit } from '@testing/group-pages';
import { holdUp } from '@testing/hold-up';
import { addProduct, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

it('offers further products before the checkout, but never blocks the way there', async () => {
  const app = await startApp({ brand: 'solmasa' });
  const router = app.inject(Router);
  const expectToLandOn = async (address: string) => {
    // By default the router ignores a navigation to the address that is already open, so each
    // check starts from the home page.
    await router.navigateByUrl('/');
    router.navigateByUrl('/checkout/upsells');
    await vi.waitFor(() => expect(router.url).toMatch(address));
  };
  await expectToLandOn('/locations');

  await startOrder(app, { locationID: '301' });
  await expectToLandOn('/menu/mercado');

  await addProduct(app, 'Al Pastor');
  await expectToLandOn('/checkout/upsells');

  const suggestions = 'GET .*/upsell';
  await answerNext({ call: suggestions, status: 200, body: { groups: [] } });
  await expectToLandOn('/checkout/details');
  await answerNext({ call: suggestions });
  await expectToLandOn('/checkout/details');
});

it('shows the vendor’s suggestions before it has told their options', async () => {
  const app = await startApp({ brand: 'solmasa' });
  await startOrder(app, { locationID: '301' });
  await addProduct(app, 'Al Pastor');
  // The call for the options stays unanswered, so the name can only appear if the page doesn't
  // wait for it.
  holdUp(/modifiers/);
  const { find } = await visit(app, '/checkout/upsells');
  await find('app-product-card .name');
});
