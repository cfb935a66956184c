/*
 * Checks the tile by itself: which outputs a tap triggers, which buttons and picture text it
 * shows, and which description its dialog prefers. The tests share one product and a helper that
 * renders the tile and records its outputs by name.
 */
import { TestBed } from '@angular/core/testing';
import { Product } from '@app/records/product';
import { startApp } from '@testing/start-app';
import { KioskCardComponent } from './kiosk-card.component';

const soup = { productID: '1', name: 'Soup', priceCents: 450, canModify: true } as Product;

async function show(inputs: Record<string, unknown>) {
  await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  const fixture = TestBed.createComponent(KioskCardComponent);
  // Set before the first rendering, so the buttons collected below already fit the inputs.
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  const told: string[] = [];
  for (const name of ['clickedCard', 'addToOrder', 'modifyProduct'] as const)
    fixture.componentInstance[name].subscribe(() => told.push(name));
  fixture.detectChanges();
  const tile: HTMLElement = fixture.nativeElement;
  const buttons = [...tile.querySelectorAll<HTMLElement>('app-kiosk-tile-buttons button')];
  return { card: fixture.componentInstance, tile, buttons, told };
}

it('reports each tap once', async () => {
  const { tile, buttons, told } = await show({ isProduct: true, product: soup });
  for (const target of [...buttons, tile]) target.click();
  // Three taps, on Customize, Add and the tile itself, give three reports. If a button's click
  // also reached the host, there would be more.
  expect(told).toEqual(['modifyProduct', 'addToOrder', 'modifyProduct']);
});

it.each([
  ['no price', { isProduct: true, product: { ...soup, priceCents: 0 } }, ['Customize'], 'Soup'],
  ['a skeleton', { isProduct: true, product: soup, isSkeleton: true }, [], ''],
  [
    'a picture',
    { isProduct: true, product: soup, imageURL: '/a.png' },
    ['Customize', 'Add'],
    'product image',
  ],
])('shows a product with %s', async (_, inputs, labels, alt) => {
  const { tile, buttons } = await show(inputs);
  expect(buttons.map(({ textContent }) => textContent.trim())).toEqual(labels);
  // The picture's text is the product's name without an image, a general one with an image, and
  // empty for a skeleton.
  expect(tile.querySelector('img')!.alt).toBe(alt);
});

it('prefers the long description in its dialog', async () => {
  const product = { ...soup, longDesc: 'Slowly cooked', shortDesc: 'Hot' };
  const { card } = await show({ isProduct: true, product });
  card.openInfoModal(new Event('click'));
  // Searches the whole document, because the dialog opens outside the tile.
  await vi.waitFor(() =>
    expect(document.querySelector('.card-info-modal')!.textContent.trim()).toBe('Slowly cooked'),
  );
});
