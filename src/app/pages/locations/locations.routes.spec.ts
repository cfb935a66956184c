/*
 * Navigates with the router of a started app and compares the URL it ends at, so that routes,
 * guards and the resolver are tested together. Redirects are waited for, as they may still be
 * under way when navigateByUrl settles.
 */
import { Router } from '@angular/router';
import { HandoffType } from '@app/records/handoff-type';
import { answerNext } from '@testing/answer-next';
import { home, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { LocationResolver } from './location.resolver';

// The first two paths match ':id' and can only be turned away by the resolver. The third has a
// segment too many for ':id' and falls through to the '**' route.
it.each([
  ['/locations/nowhere', '/404'],
  ['/locations/999', '/404'],
  ['/locations/riverside/menu', '/404'],
  ['/locations/riverside', '/locations/riverside'],
  ['/locations/101', '/locations/101'],
])('%s leads to %s', async (path, expected) => {
  const router = (await startApp()).inject(Router);
  await router.navigateByUrl(path);
  await vi.waitFor(() => expect(router.url).toBe(expected));
});

it.each([[404], [429], [503], [403, '<html>Are you a robot?</html>']])(
  'stays at a restaurant that answers %s %s, and shows it when it can',
  async (status, body?) => {
    const app = await startApp();
    const router = app.inject(Router);
    const resolver = app.inject(LocationResolver);
    // Only the next such call gets this answer, so the later call of resolve reaches the
    // restaurant and clears isOutOfReach.
    await answerNext({ call: 'GET .*/restaurants/101$', status, body });

    await router.navigateByUrl('/locations/riverside');
    await app.settled();
    expect([router.url, resolver.isOutOfReach()]).toEqual(['/locations/riverside', true]);

    expect(await firstValueFrom(resolver.resolve('riverside'))).toMatchObject({ locationID: '101' });
    expect(resolver.isOutOfReach()).toBe(false);
  },
);

// Both brands open the same path. DeliveryInfoGuard decides by the brand's delivery_provider.
it.each([
  ['brinworth', '/locations/order-info/delivery'],
  ['brinworth-itwercs', '/locations'],
])('%s asks for an address only if it delivers', async (brand, expected) => {
  const router = (await startApp({ brand })).inject(Router);
  await router.navigateByUrl('/locations/order-info/delivery');
  await vi.waitFor(() => expect(router.url).toBe(expected));
});

it('sends guests with a delivery to the menu, unless they want to switch', async () => {
  const app = await startApp();
  const router = app.inject(Router);
  await startOrder(app, { handoffType: HandoffType.delivery, address: home });

  await router.navigateByUrl('/locations');
  await vi.waitFor(() => expect(router.url).toBe('/menu/riverside'));

  await router.navigateByUrl('/locations?switchTo=pickup');
  // Needs no waiting, since the guard returns true as soon as it sees switchTo, whatever its
  // value.
  expect(router.url).toBe('/locations?switchTo=pickup');
});
