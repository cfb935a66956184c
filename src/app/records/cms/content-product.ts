import { AllergenCode } from '../product';
import { FileRecord } from './file-record';

/** The brand's content for the vendor's product of the same name. */
export interface ContentProduct {
  /** Null if the brand has only begun to write the record. */
  name: string | null;
  name_slug: string | null;
  category_slug: string | null;
  seo_description: string | null;
  image: FileRecord | null;
  badge_text: string | null;
  badge_color: string | null;
  badge_text_color: string | null;
  allergen_items: AllergenCode[] | null;
  /** Only members see the product. */
  hide_from_guests: boolean;
  /** Ids with which loyalty rewards of the point of sale name the product. */
  loyalty_pos_ids: string[] | null;

  /** Opens the product in a dialog instead of on its own page; null leaves the choice to the vendor. */
  show_as_modal: boolean | null;
  use_ingredient_images: boolean;
  /** Shows nested options one after the other. */
  modifier_wizard_flow: boolean;
  sort_modifier_groups: { modGroupId: number | string }[] | null;
  /** Ids of the option groups to show as sliders. */
  slider_sections: string[] | null;
  non_image_sections: string[] | null;
  ingredient_groups: unknown[] | null;
  /** Preset option sets, each offered as a button of its own. */
  config_1_name: string | null;
  config_1_ids: string[] | null;
  config_2_name: string | null;
  config_2_ids: string[] | null;

  is_upsell: boolean;
  /** Offered while this product isn't in the cart. */
  upsell_if_not_in_cart: { upsell_products: ContentProduct | null }[] | null;
  /** Offered with this product; `productId` holds a product's name. */
  upsell_ids: { productId: string }[] | null;

  is_featured_item: boolean;
  featured_item_sort_order: number | null;
  featured_item_image: FileRecord | null;
  featured_item_subheading: string | null;
  featured_item_main_heading: string | null;
  featured_item_description: string | null;

  calories: number | string | null;
  carbohydrates: number | string | null;
  cholesterol: number | string | null;
  dietary_fiber: number | string | null;
  grams_of_fat: number | string | null;
  protein: number | string | null;
  saturated_fats: number | string | null;
  serving_size: number | string | null;
  sodium: number | string | null;
  sugars: number | string | null;
  trans_fats: number | string | null;
}
