import { Mode } from '@app/core/mode/settled-mode';
import { PageKey } from '@app/core/navigation/route-slugs';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { VendorSetup } from '@app/records/cms/vendor-setup';

/**
 * The brand sorts the sections of the dashboard and of its navigation separately. Those without a number come
 * last.
 */
export function sortSections(
  sections: LoyaltySection[] | null | undefined,
  by: 'section_order' | 'route_order' = 'section_order',
): LoyaltySection[] {
  const place = (section: LoyaltySection) => {
    const number = parseInt(String(section[by]), 10);
    return Number.isNaN(number) ? Number.MAX_SAFE_INTEGER : number;
  };
  return [...(sections ?? [])].sort((a, b) => place(a) - place(b));
}

/** Tells whether one of the brand's vendors supports the section. Tables have no past orders. */
export function isFilled({ section_type }: LoyaltySection, vendors: VendorSetup, mode: Mode): boolean {
  switch (section_type) {
    case 'rewards':
      return vendors.loyalty_provider !== 'none';
    case 'orders':
      return mode !== 'tableside' && vendors.order_history_provider !== 'none';
    case 'activity':
      return vendors.user_provider !== 'none';
    default:
      return true;
  }
}

const missingAtTables: PageKey[] = ['rewards', 'activity', 'savedCards', 'previousOrders', 'inbox'];

/** Tables show the member's dashboard, but lack most of the pages that it leads to. */
export function hasPage(mode: Mode, page: PageKey): boolean {
  return mode !== 'tableside' || !missingAtTables.includes(page);
}
