/*
 * Checks the kiosk's menu from the list of categories to a product in the order, and that a late
 * answer doesn't reach the next guest. The blocks are created directly instead of through their
 * page, so the tests set the store's state themselves and read the results from the router and the
 * store.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HandoffType } from '@app/records/handoff-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { MenuService } from '@app/pages/ordering/menu.service';
import { SetCategory } from '@app/actions/menu.actions';
import { LogOut } from '@app/actions/user.actions';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, riverside, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { KioskCategoryBlockComponent } from './kiosk-category-block.component';
import { KioskMenuBlockComponent } from './kiosk-menu-block.component';

// Loads the menu's routes up front, so that their first import doesn't use up a test's waiting
// time.
beforeAll(() => import('@app/pages/menu/menu.routes'));

const texts = (tile: Element, selector: string) =>
  [...tile.querySelectorAll(selector)].map(({ textContent }) => textContent.trim());

it('leads from the categories to products that can be added or customized', async () => {
  const app = await startApp({
    path: '/?mode=kiosk&location=101&kiosknumber=1',
    providers: [menuPageProviders],
  });
  await startOrder(app);

  const menu: HTMLElement = TestBed.createComponent(KioskMenuBlockComponent).nativeElement;
  // Returns undefined until the tile is there, which makes waitUntil try again.
  const sides = await vi.waitUntil(() =>
    [...menu.querySelectorAll('app-kiosk-category-card')].find((tile) => tile.textContent.includes('Sides')),
  );
  sides.querySelector<HTMLElement>('h3 button')!.click();
  await vi.waitFor(() => expect(app.inject(Router).url).toBe(`/menu/${riverside}/sides`));

  // The block below stands outside the routed page, so the test picks the category for it.
  await run(app, new SetCategory(riverside, HandoffType.pickup, 'sides'));
  const block: HTMLElement = TestBed.createComponent(KioskCategoryBlockComponent).nativeElement;
  const tiles = await vi.waitUntil(() => {
    const all = [...block.querySelectorAll('app-kiosk-product-card')];
    return all.length > 1 && all;
  });
  expect(block.querySelector('h2')!.textContent).toBe('Sides');
  const { products } = app.store.snapshot.menu.selectedCategory!;
  // The labels follow from each product's data. One that must be modified gets Customize without
  // Add, and so does a modifiable one with a price of 0.
  expect(tiles.map((tile) => texts(tile, 'app-kiosk-tile-buttons button'))).toEqual(
    products.map(({ canModify, requiresModification, priceCents }) => [
      ...(canModify ? ['Customize'] : []),
      ...(!requiresModification && priceCents > 0 ? ['Add'] : []),
    ]),
  );

  const index = products.findIndex(({ requiresModification }) => !requiresModification);
  // Tiles and products share their order, so one index serves both. Add comes after Customize,
  // hence the last button.
  [...tiles[index].querySelectorAll('button')].at(-1)!.click();
  await vi.waitFor(() =>
    expect(app.store.snapshot.order.order!.items).toMatchObject([
      { productID: products[index].productID, quantity: 1 },
    ]),
  );
});

it('adds nothing to the next guest’s order if the options of a dish come late', async () => {
  const app = await startApp({
    path: '/?mode=kiosk&location=101&kiosknumber=1',
    providers: [menuPageProviders],
  });
  await startOrder(app);
  const listed = app.store.snapshot.menu.menu!.categories.flatMap(({ products }) => products);
  const release = holdUp(/modifiers/);
  app.inject(MenuService).checkIfAlcohol(listed.find(({ name }) => name === 'Skillet Cornbread')!);
  // The request must be under way before the guest changes, or there would be no late answer.
  await untilAsked(/modifiers/);
  await run(app, new LogOut());
  await startOrder(app);
  release();
  // Adding another dish after the release gives the late one time to show up. A single name proves
  // that it stayed out.
  const { items } = await addProduct(app);
  expect(items.map(({ name }) => name)).toEqual(['The Brinworth']);
});
