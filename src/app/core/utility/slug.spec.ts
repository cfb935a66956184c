/*
 * Pairs texts with their slugs, including dropped letters and repeated hyphens.
 */
import { toSlug } from './slug';

it.each([
  ['Mac & Cheese', 'mac-cheese'],
  [' Café Latte ', 'caf-latte'],
  ['Fish - Chips', 'fish---chips'],
])('%s', (text, slug) => {
  expect(toSlug(text)).toBe(slug);
});
