/*
 * Sends the events of the brand's HTML to the running app and checks the page it ends on. The
 * hooks and the deep links are both followed before the press, as the address of a category has to
 * end on the menu of the guest's own order.
 */
import { TestBed } from '@angular/core/testing';
import { openApp } from '@testing/order-starts';
import { startOrder, unreadBasket } from '@testing/orders';
import { followDeepLinks } from './deep-links';
import { followPageHooks } from './page-hooks';

it.each([
  ['button', new Event('dynamicMenuLink'), '/menu/riverside'],
  [
    'link to a category',
    new CustomEvent('brochureLink', { detail: '/locations?category=burgers' }),
    '/menu/101/burgers',
  ],
])(
  'leads from the brand’s own %s to the menu of a basket that is still being restored',
  async (_, press, menu) => {
    const { app, router } = await openApp();
    TestBed.runInInjectionContext(() => {
      followPageHooks();
      followDeepLinks();
    });
    await startOrder(app);
    unreadBasket(app);
    // `followPageHooks` listens on the root element itself, so the event has to be sent there.
    document.documentElement.dispatchEvent(press);
    await vi.waitFor(() => expect(router.url).toBe(menu));
  },
);
