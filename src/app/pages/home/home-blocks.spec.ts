import { Type, inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Feature } from '@app/records/cms/feature';
import { Location } from '@app/records/location';
import { startApp } from '@testing/start-app';
import { citiesByRegion } from './cities-by-region';
import { FeaturedContainerComponent } from './featured-container.component';
import { HomeMenuComponent } from './home-menu.component';
import { HomeReorderComponent } from './home-reorder.component';

async function show(component: Type<unknown>, inputs: Record<string, unknown>): Promise<HTMLElement> {
  const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
  const fixture = TestBed.createComponent(component, { bindings });
  await fixture.whenStable();
  return fixture.nativeElement;
}

it('sorts the cities by their regions, with the United States first', () => {
  const locations = [
    ['CA', 'NB', 'Moncton'],
    ['US', 'TX', 'Waco'],
    ['US', 'tx', 'Austin'],
    ['us', 'DC', 'Washington'],
    ['US', 'TX', 'Dallas'],
    ['US', 'TX', 'Waco'],
    ['CA', 'ON', 'Ottawa'],
  ].map(([country, state, city]) => ({ address: { country, state, city } }) as Location);
  const shown = citiesByRegion(locations).map(({ name, states }) => [
    name,
    ...states.map((state) => `${state.name}: ${state.cities.join()}`),
  ]);
  expect(shown).toEqual([
    ['United States', 'Texas: Dallas,Waco', 'Texas: Austin'],
    ['United States', 'District of Columbia: Washington'],
    ['Canada', 'NB: Moncton', 'Ontario: Ottawa'],
  ]);
});

it('shows eight categories, or all in the row of a phone, with or without pictures', async () => {
  await startApp();
  const categories = Array.from({ length: 12 }, (_, index) => ({
    categoryID: `${index}`,
    name: `Category ${index}`,
    products: [],
    standardImageURL: index ? `/${index}.svg` : null,
  }));
  const inputs = { displayMenu: { categories }, displayTheme: { card_text_color: '#fff' } };
  const menu = await show(HomeMenuComponent, inputs);
  expect(menu.querySelectorAll('li')).toHaveLength(8);
  expect(menu.querySelector('.placeholder')!.textContent).toContain('Category 0');
  expect(menu.querySelectorAll('img')[1].getAttribute('src')).toBe('/1.svg');
  const row = await show(HomeMenuComponent, { ...inputs, isMobile: true });
  expect(row.querySelectorAll('li')).toHaveLength(12);
  expect((await show(HomeMenuComponent, { displayMenu: null })).textContent).toBe('');
});

it('shows past orders and invites to more, but leaves the page’s title alone', async () => {
  const app = await startApp();
  const { title } = app.store.snapshot.app;
  const location = { name: 'Riverside', locationID: '101', slugURL: 'riverside', utcOffset: '-5' };
  const orders = ['1', '2'].map((orderID) => ({
    orderID,
    location,
    totalCents: 2902,
    handoffType: 1,
    items: [],
  }));
  const block = await show(HomeReorderComponent, { displayPreviousOrders: orders });
  expect(block.querySelectorAll('li')).toHaveLength(5);
  expect(block.querySelectorAll('h3')).toHaveLength(2);
  expect(app.store.snapshot.app.title).toBe(title);
  expect((await show(HomeReorderComponent, { displayPreviousOrders: null })).textContent).toBe('');
});

it('begins again after the last card, and shows cards of which the brand has filled in little', async () => {
  await startApp();
  const card = { section: 'deals', main_heading: 'Tacos', button_text: 'No link' } as Feature;
  const items = [{ ...card, button_link: 'locations' }, card, card, {} as Feature];
  const block = await show(FeaturedContainerComponent, { items });
  expect([...block.querySelectorAll('a')].map((link) => link.getAttribute('href'))).toEqual(['/locations']);
  const [previous, next] = block.querySelectorAll('button');
  const active = () => [...block.querySelectorAll('.dots i')].findIndex((dot) => dot.matches('.active'));
  previous.click();
  await vi.waitFor(() => expect(active()).toBe(3));
  next.click();
  await vi.waitFor(() => expect(active()).toBe(0));
  const three = await show(FeaturedContainerComponent, { items: items.slice(1) });
  expect(three.querySelectorAll('button')).toHaveLength(0);
});
