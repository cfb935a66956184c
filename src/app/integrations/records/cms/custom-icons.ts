import { FileRecord } from './file-record';

/** The brand's own pictures for icons; an icon without one keeps its glyph. */
export interface CustomIcons {
  empty_cart_icon: FileRecord | null;
  filled_cart_icon: FileRecord | null;
  profile_navigation_icon: FileRecord | null;
  rewards_navigation_icon: FileRecord | null;
  offers_navigation_icon: FileRecord | null;
  activity_navigation_icon: FileRecord | null;
  orders_navigation_icon: FileRecord | null;
  payments_navigation_icon: FileRecord | null;
  purchase_rewards_navigation_icon: FileRecord | null;
}
