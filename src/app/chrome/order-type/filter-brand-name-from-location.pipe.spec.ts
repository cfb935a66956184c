/*
 * Pins down how brand words are cut from a restaurant's name: in either case, longest first, and
 * never down to nothing.
 */
import { FilterBrandNameFromLocationPipe } from './filter-brand-name-from-location.pipe';

// The "B.B." row fails without escaping: as a bare pattern it would match "BxBx" too, leave
// nothing, and so bring back the full name.
it.each([
  ['Grill House Downtown', ['Grill', 'Grill House'], 'Downtown'],
  ['GRILL Main', ['grill'], 'Main'],
  ['B.B. BxBx', ['B.B.'], 'BxBx'],
  ['Grill House', ['Grill House'], 'Grill House'],
  [' Main ', null, ' Main '],
])('%s without %s is %s', (name, brandWords, filtered) => {
  expect(new FilterBrandNameFromLocationPipe().transform(name, brandWords)).toBe(filtered);
});
