/*
 * Starts the app at the gift card address for two brands and waits until the router has settled on
 * the expected page.
 */
import { Router } from '@angular/router';
import { startApp } from '@testing/start-app';

it.each([
  ['brinworth', '/'],
  ['solmasa', '/gift-cards'],
])('leads guests of %s, who open the gift cards, to %s', async (brand, address) => {
  const router = (await startApp({ brand, path: '/gift-cards' })).inject(Router);
  router.initialNavigation();
  await vi.waitFor(() => expect([router.url, router.navigated]).toEqual([address, true]));
});
