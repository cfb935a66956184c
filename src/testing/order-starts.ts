import { Router } from '@angular/router';
import { Location } from '@app/records/location';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { TestApp, startApp } from './start-app';

/** Opens the app at this address, where an order is about to start. */
export async function openApp(path = '/', brand?: string) {
  // A start loads the menu's page ahead. If that page is still loading, the test loader gives the next test a
  // half-loaded file.
  await import('@app/pages/menu/menu.routes');
  const app = await startApp({ path, brand });
  const service = app.inject(OrderTypeService);
  const router = app.inject(Router);
  await router.navigateByUrl(path);
  return { app, service, router, find: (slug: string) => findRestaurant(app, slug) };
}

export function findRestaurant({ store }: TestApp, slug: string): Location {
  return store.snapshot.location.staticLocations!.find(({ slugURL }) => slugURL === slug)!;
}

/** Where and how the order is made. */
export function place({ store }: TestApp) {
  const { location, handoffType, items } = store.snapshot.order.order!;
  return { at: location.slugURL, handoffType, items: items.length };
}
