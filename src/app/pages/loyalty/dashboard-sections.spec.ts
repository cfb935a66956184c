/*
 * Tests the sorting and the vendor filter on bare objects, without starting the app.
 */
import { LoyaltySection } from '@app/records/cms/main-settings';
import { VendorSetup } from '@app/records/cms/vendor-setup';
import { isFilled, sortSections } from './dashboard-sections';

it('compares the places of sections as numbers, and puts those without one last', () => {
  // Each title is the section's index, so the joined titles spell the order. The places parse as
  // 10, none, 3, none and 2, which gives 42013: sections 1 and 3 tie and keep their order. The
  // route order runs from 5 down to 1 and reverses the list.
  const sections = ['10', 'x', ' 3a', null, 2].map((order, index) => ({
    section_title: `${index}`,
    section_order: order,
    route_order: 5 - index,
  })) as LoyaltySection[];
  const titles = (sorted: LoyaltySection[]) => sorted.map((section) => section.section_title).join('');

  expect(titles(sortSections(sections))).toBe('42013');
  expect(titles(sortSections(sections, 'route_order'))).toBe('43210');
  // The input must keep its order, since sortSections sorts a copy.
  expect(titles(sections)).toBe('01234');
  expect(sortSections(null)).toEqual([]);
});

it('leaves out what no vendor fills', () => {
  const nobody = {
    loyalty_provider: 'none',
    order_history_provider: 'none',
    user_provider: 'none',
  } as VendorSetup;
  const olo = {
    loyalty_provider: 'punchh-olo',
    order_history_provider: 'olo',
    user_provider: 'olo',
  } as never;
  // Payments has no case of its own in isFilled, so it stays even without vendors.
  const types = ['rewards', 'orders', 'activity', 'payments'] as const;
  const filled = (vendors: VendorSetup, mode: 'desktop' | 'tableside') =>
    types.filter((section_type) => isFilled({ section_type } as LoyaltySection, vendors, mode));

  expect(filled(nobody, 'desktop')).toEqual(['payments']);
  expect(filled(olo, 'desktop')).toEqual(types);
  expect(filled(olo, 'tableside')).toEqual(['rewards', 'activity', 'payments']);
});
