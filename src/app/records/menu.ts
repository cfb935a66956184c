import { Product } from './product';

/** The products that one restaurant sells for one handoff. */
export interface Menu {
  menuID: string;
  /** The restaurant, for vendors whose menus have ids of their own. With others it is the `menuID`. */
  locationID?: string;
  categories: Category[];
  /** Cutlery, napkins and the like, gathered into one category. */
  singleUseProducts: Category | null;
  /** The first part of the pictures' addresses. */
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
  /** Only members see the category. */
  hideFromGuests?: boolean;
  /** The category's position in the brand's order. Categories without one come last. */
  categoryOrder?: number | null;
  seoDescription?: string | null;
  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  show_category_banner?: boolean;
  badge_text?: string | null;
  badge_color?: string | null;
  badge_text_color?: string | null;
}

/** The category's name in the addresses of pages. */
export function categorySlug({ nameSlug, categoryID }: Pick<Category, 'nameSlug' | 'categoryID'>): string {
  return nameSlug || categoryID;
}
