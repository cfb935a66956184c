/*
 * Navigates to protected paths in a started app and checks the URL where the guest ends up. The
 * cases cover a basket that has to be fetched again, an empty one and none at all.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { answerNext } from '@testing/answer-next';
import { addProduct, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';

const open = async (path: string) => {
  const app = await startApp({ path });
  const router = app.inject(Router);
  await router.navigateByUrl(path);
  return { app, router };
};

it('finds the basket again before it decides', async () => {
  const before = await startApp();
  await startOrder(before);
  await addProduct(before);
  // Drops the first app with its injector, so the next one starts like a reloaded page.
  TestBed.resetTestingModule();
  await answerNext({ call: 'GET .*/baskets/[^/]+$' });

  const { router } = await open('/checkout/details');

  expect(router.url).toBe('/checkout/details');
});

it('leads to the menu with an empty basket', async () => {
  const { app, router } = await open('/');
  await startOrder(app);
  await router.navigateByUrl('/checkout/details');
  // Retried, because the guard starts a second navigation, which the first promise need not wait
  // for.
  await vi.waitFor(() => expect(router.url).toBe('/menu/riverside'));
});

it.each([
  ['the restaurants', '/checkout/details', '/locations'],
  ['the restaurants', '/cart/101', '/locations'],
  ['the kiosk’s start', '/checkout/details?mode=kiosk&kiosknumber=1', '/?mode=kiosk'],
])('leads to %s without a basket', async (_place, path, url) => {
  const { router } = await open(path);
  await vi.waitFor(() => expect(router.url).toBe(url));
});
