import { FileRecord } from './file-record';

export interface Branding {
  main_logo: FileRecord | null;
  homepage_logo: FileRecord | null;
  favicon: FileRecord | null;
  /** Map pin of restaurants without one of their own. */
  location_pin_icon: FileRecord | null;
  /** Stands in for products without a picture. */
  default_image: FileRecord | null;
  empty_cart_image: FileRecord | null;
  upsell_page_background_image: FileRecord | null;
  more_page_background_image: FileRecord | null;
  more_page_logo: FileRecord | null;
  default_more_tile_background_image: FileRecord | null;
  loyalty_club_logo: FileRecord | null;
  loyalty_background_image: FileRecord | null;
  default_reward_background_image: FileRecord | null;
  show_default_reward_imagery: boolean;
  instagram_profile: FileRecord | null;
}

/** The address of the logo for start pages. */
export function homepageLogo(branding: Branding | null): string | undefined {
  return (branding?.homepage_logo ?? branding?.main_logo)?.data.full_url;
}

/** The address of the loyalty program's logo, or else the brand's own. */
export function loyaltyLogo(branding: Branding | null): string | undefined {
  return (branding?.loyalty_club_logo ?? branding?.main_logo)?.data.full_url;
}
