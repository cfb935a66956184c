/*
 * Starts the app for several brands and reads what ThemeService leaves in the document. The
 * service works from its constructor, so injecting it is all that a test does to set it off. Brand
 * colours arrive as variables on the root element's inline style, while a restaurant's colours and
 * the fonts each have a style element of their own, found by id.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngxs/store';
import { startApp } from '@testing/start-app';
import { ThemeService } from './theme.service';

const root = () => document.documentElement.style;
const primary = () => root().getPropertyValue('--ion-color-primary');

it('shows returning guests the brand’s colours before the CMS has answered', async () => {
  (await startApp()).inject(ThemeService);
  const brandColor = primary();
  expect(brandColor).toMatch(/^#/);

  TestBed.resetTestingModule();
  // Replacing the whole inline style wipes the colours of the first start, so the brand's colour
  // can only come back from what the service remembered. The breakpoint stands for a variable that
  // the service must leave alone.
  root().cssText = '--mobile-breakpoint: 991px';
  // Not awaited until the end, so that the colour is checked before any asynchronous answer can be
  // handled.
  const starting = startApp();
  TestBed.inject(ThemeService);
  expect(primary()).toBe(brandColor);
  expect(root().getPropertyValue('--mobile-breakpoint')).toBe('991px');
  await starting;
});

it('shows a brand’s colours, texts and prices although it has settled nothing about texts and navbar', async () => {
  const { inject, store } = await startApp({ brand: 'brinworth-plain' });
  inject(ThemeService);
  expect(primary()).toBe('#a63f1b');
  expect(root().getPropertyValue('--nav-button-color')).toBe('');
  expect(store.snapshot.app).toMatchObject({ textField: {}, navbarSettings: { show_price_in_cart: true } });
});

it('gives the navbar and all buttons the navbar’s colours if the brand has no theme', async () => {
  const { inject, store } = await startApp({ brand: 'brinworth-novadine-paytronix' });
  inject(ThemeService);
  expect(root().getPropertyValue('--nav-button-color')).toBe('#a63f1b');
  expect([primary(), store.snapshot.app.menuView]).toEqual(['#a63f1b', 'card']);
});

it('takes on the colours of the restaurant that is ordered from', async () => {
  const { inject, store } = await startApp();
  inject(ThemeService);
  const orderFrom = (location: object) =>
    inject(Store).reset({ ...store.snapshot, order: { order: { location } } });
  const override = () => document.getElementById('concept-branding') as HTMLStyleElement | null;

  orderFrom({ conceptPrimaryColor: '#112233', conceptSecondaryColor: '#445566' });
  // The service sets the colours on the parsed rule, so they show in the sheet while the element's
  // text remains "body {}".
  expect(override()?.sheet?.cssRules[0].cssText).toContain('--ion-color-primary: #112233');

  // One colour isn't enough: each change of the order removes the old override, and a new one
  // needs both.
  orderFrom({ conceptPrimaryColor: '#112233' });
  expect(override()).toBeNull();
});

it('asks again for fonts that were lost', async () => {
  (await startApp()).inject(ThemeService);
  // Looks the element up on each call, because a retry puts a new one in its place.
  const fonts = () => document.getElementById('brand-fonts')!;
  const lost = fonts();
  // Must come before the error, whose handler starts the timer for the retry five seconds later.
  vi.useFakeTimers();
  lost.dispatchEvent(new Event('error'));
  vi.advanceTimersByTime(5000);
  vi.useRealTimers();
  expect(fonts()).not.toBe(lost);
  expect(fonts().textContent).toBe(lost.textContent);
});
