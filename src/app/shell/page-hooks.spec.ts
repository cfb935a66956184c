import { TestBed } from '@angular/core/testing';
import { openApp } from '@testing/order-starts';
import { startOrder, unreadBasket } from '@testing/orders';
import { followPageHooks } from './page-hooks';

it('leads from the brand’s own button to the menu of a basket that is still being restored', async () => {
  const { app, router } = await openApp();
  TestBed.runInInjectionContext(followPageHooks);
  await startOrder(app);
  unreadBasket(app);
  document.documentElement.dispatchEvent(new Event('dynamicMenuLink'));
  await vi.waitFor(() => expect(router.url).toBe('/menu/riverside'));
});
