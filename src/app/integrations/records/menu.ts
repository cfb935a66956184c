import { Product } from './product';

/** What one restaurant sells for one handoff. */
export interface Menu {
  /** The restaurant's `locationID`. */
  menuID: string;
  categories: Category[];
  /** Cutlery, napkins and the like, gathered into one category. */
  singleUseProducts: Category | null;
  /** The vendor's image path prefix. */
  imageBaseUrl?: string;
}

export interface Category {
  categoryID: string;
  menuID?: string;
  name: string;
  nameSlug?: string | null;
  description?: string | null;
  products: Product[];
  /** At least one product can be ordered now. */
  hasAvailableProducts: boolean;
  /** The brand hides the category. */
  isHidden: boolean;
  /** Members only. */
  hideFromGuests?: boolean;
  /** The brand's position of the category; those without one come last. */
  categoryOrder?: number | null;
  seoDescription?: string | null;
  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  show_category_banner?: boolean;
  badge_text?: string | null;
  badge_color?: string | null;
  badge_text_color?: string | null;
}

/** How addresses in the app name the category. */
export function categorySlug({ nameSlug, categoryID }: Pick<Category, 'nameSlug' | 'categoryID'>): string {
  return nameSlug || categoryID;
}
