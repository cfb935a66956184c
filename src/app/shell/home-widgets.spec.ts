/*
 * Runs the home page tags in a real document, as a brand's HTML would hold them. It follows one
 * block through its life: attributes and properties go in, an output comes back as a DOM event,
 * then the element is moved and finally removed.
 */
import { TestBed } from '@angular/core/testing';
import { startApp } from '@testing/start-app';
import { defineHomeWidgets } from './home-widgets';

it('puts blocks of the home page into the brand’s own HTML', async () => {
  const app = await startApp({ brand: 'solmasa' });
  TestBed.runInInjectionContext(defineHomeWidgets);

  document.body.innerHTML = '<orvanta-deals></orvanta-deals><orvanta-menu is-mobile="true"></orvanta-menu>';
  const [deals, menu] = Array.from(document.body.children) as (HTMLElement & Record<string, unknown>)[];
  const deal = app.store.snapshot.app.features!.find(({ section }) => section === 'deals')!;
  await vi.waitFor(() => expect(deals.textContent).toContain(deal.main_heading));
  expect(menu['isMobile']).toBe('true');

  const category = { categoryID: '1', name: 'Tacos' };
  menu['displayMenu'] = { categories: [category] };
  menu['displayTheme'] = {};
  const onClick = vi.fn();
  menu.addEventListener('categoryClick', (event) => onClick((event as CustomEvent).detail));
  // The block's code arrives by a dynamic import. Until then there is no button, the click throws,
  // and `waitFor` tries again, so exactly one click gets through.
  await vi.waitFor(() => menu.querySelector('button')!.click());
  expect(onClick).toHaveBeenCalledExactlyOnceWith(category);

  // A block that is moved keeps its state; one that is taken out is destroyed.
  const button = menu.querySelector('button');
  document.body.prepend(menu);
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(menu.querySelector('button')).toBe(button);
  menu.remove();
  await new Promise((resolve) => setTimeout(resolve, 20));
  // The button kept from before still takes clicks outside the document. A count that stays at 1
  // shows that its listener is gone.
  button!.click();
  expect(onClick).toHaveBeenCalledTimes(1);
});
