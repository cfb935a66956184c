import { FileRecord } from './file-record';

/** The brand's own pictures for icons. Without one the icon font is used. */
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
