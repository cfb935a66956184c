import type { ContentCategory } from '@app/records/cms/content-category';
import type { ContentIngredient } from '@app/records/cms/content-ingredient';
import type { ContentLocation } from '@app/records/cms/content-location';
import type { ContentModifierGroup } from '@app/records/cms/content-modifier-group';
import type { ContentProduct } from '@app/records/cms/content-product';
import type { FileRecord } from '@app/records/cms/file-record';
import type { LoyaltySection, LoyaltySectionType } from '@app/records/cms/main-settings';
import type { MenuSection, OptionGroupFacts, Restaurant } from '../brand';
import type { VendorConfigurations } from './collections';

/**
 * Makes the file records of a brand's pictures. They are drawings, which are sharp in any size, so one file
 * is enough.
 */
export function picturesOf(projectKey: string) {
  return (name: string): FileRecord => {
    const url = `/api/${projectKey}/files/${name}.svg`;
    return {
      type: 'image/svg+xml',
      data: {
        full_url: url,
        thumbnails: [
          { width: 600, url },
          { width: 400, url },
        ],
      },
    };
  };
}

type Picture = ReturnType<typeof picturesOf>;

/**
 * The text of an onboarding slide. It has its own background, since each screen shows another part of the
 * picture behind it.
 */
export function slideText(heading: string, text: string): string {
  const style =
    'position: absolute; inset: auto 0 0; min-height: 36%; padding: 8px 24px 112px; background: var(--ion-background-color); text-align: center';
  return `<div style="${style}"><h1>${heading}</h1><p>${text}</p></div>`;
}

export function contentLocations(restaurants: Restaurant[], picture: Picture): ContentLocation[] {
  return restaurants.map((restaurant, index) => ({
    status: 'published',
    menu_id: String(restaurant.id),
    location_name: restaurant.name,
    location_slug: restaurant.slug,
    location_address: restaurant.street,
    location_address_line_2: `${restaurant.city}, ${restaurant.state} ${restaurant.zip}`,
    latitude: String(restaurant.latitude),
    longitude: String(restaurant.longitude),
    location_image: picture('restaurant'),
    seo_description: `${restaurant.name}, ${restaurant.street}, ${restaurant.city}: menu, hours and online ordering.`,
    is_hidden: false,
    is_static_menu: index === 0,
    external_link: null,
    catering_link: null,
    concept_primary_color: null,
    concept_secondary_color: null,
    concept_map_pin: null,
    concept_logo: null,
    pickup_instructions: null,
    curbside_instructions: null,
    delivery_instructions: null,
    dispatch_instructions: null,
    tableside_instructions: null,
    drivethru_instructions: null,
    ...restaurant.content,
  }));
}

export function contentCategories(menu: MenuSection[], picture: Picture): ContentCategory[] {
  return menu.map((section, index) => ({
    id: section.id,
    name: section.name,
    name_slug: toSlug(section.name),
    description: section.description,
    seo_description: section.description,
    image: picture(section.picture),
    category_order: index + 1,
    hide_category: false,
    hide_from_guests: false,
    is_alcohol: section.products.every(({ isAlcohol }) => isAlcohol),
    show_category_banner: false,
    badge_text: null,
    badge_color: null,
    badge_text_color: null,
    show_on_homepage: true,
    home_page_menu_sort: index + 1,
    ...section.content,
  }));
}

/**
 * `upsells` holds the ids of the products that are offered with any order. The first record has no name, since
 * the brand has only begun to write it.
 */
export function contentProducts(menu: MenuSection[], upsells: number[], picture: Picture): ContentProduct[] {
  const products = menu.flatMap((section) =>
    section.products.map((product) => ({
      name: product.name,
      name_slug: toSlug(product.name),
      category_slug: section.content?.name_slug ?? toSlug(section.name),
      seo_description: product.description,
      image: picture(product.picture),
      badge_text: null,
      badge_color: null,
      badge_text_color: null,
      allergen_items: null,
      hide_from_guests: false,
      loyalty_pos_ids: [String(product.id)],

      show_as_modal: null,
      use_ingredient_images: false,
      modifier_wizard_flow: false,
      sort_modifier_groups: null,
      slider_sections: null,
      non_image_sections: null,
      ingredient_groups: null,
      config_1_name: null,
      config_1_ids: null,
      config_2_name: null,
      config_2_ids: null,

      is_upsell: upsells.includes(product.id),
      upsell_if_not_in_cart: null,
      upsell_ids: null,

      is_featured_item: false,
      featured_item_sort_order: null,
      featured_item_image: null,
      featured_item_subheading: null,
      featured_item_main_heading: null,
      featured_item_description: null,

      calories: product.calories,
      carbohydrates: null,
      cholesterol: null,
      dietary_fiber: null,
      grams_of_fat: null,
      protein: null,
      saturated_fats: null,
      serving_size: null,
      sodium: null,
      sugars: null,
      trans_fats: null,
      ...product.content,
    })),
  );
  const [first] = products;
  return [
    { ...first, name: null, name_slug: null, image: null, is_upsell: false, is_featured_item: false },
    ...products,
  ];
}

/**
 * Groups in `pictured` show their options as pictures, those in `buttons` as a row of buttons, and all others
 * as a plain list. Guests don't see those in `hidden`.
 */
export function contentModifierGroups(
  groups: Record<string, OptionGroupFacts>,
  pictured: string[],
  buttons: string[],
  hidden: string[] = [],
): ContentModifierGroup[] {
  return Object.entries(groups).map(([key, group]) => ({
    chain_group_id: String(group.id),
    group_type: buttons.includes(key) ? 'button-group' : null,
    use_ingredient_images: pictured.includes(key),
    tableside_group_type: buttons.includes(key) ? 'button-group' : null,
    use_tableside_images: pictured.includes(key),
    show_pricing: true,
    hide_on_edit: hidden.includes(key),
  }));
}

/**
 * One row for each option that has a picture, and one for each option that removes something. If an option is
 * also a product, such as a side, it has that product's picture.
 */
export function contentIngredients(
  groups: Record<string, OptionGroupFacts>,
  menu: MenuSection[],
  picture: Picture,
  pictures: Record<string, string>,
): ContentIngredient[] {
  const names = new Set(Object.values(groups).flatMap(({ options }) => options.map(({ name }) => name)));
  const products = menu.flatMap((section) => section.products).filter(({ name }) => names.has(name));
  const leftOut = [...names].filter((name) => name.startsWith('No '));
  return [
    ...products.map((product) => ({
      name: product.name,
      image: picture(product.picture),
      invert_choice: false,
    })),
    ...Object.entries(pictures).map(([name, file]) => ({ name, image: picture(file), invert_choice: false })),
    ...leftOut.map((name) => ({ name, image: null, invert_choice: true })),
  ];
}

/** The sections of the member's dashboard, in the order in which they are shown. */
export function loyaltySections(
  ...rows: [type: LoyaltySectionType, title: string, icon: string][]
): LoyaltySection[] {
  return rows.map(([type, title, icon], index) => ({
    section_type: type,
    show_section: true,
    show_route: true,
    section_title: title,
    section_icon: icon,
    section_order: index + 1,
    route_order: index + 1,
  }));
}

export const noVendorConfigurations: VendorConfigurations = {
  olo_configuration: [],
  punchh_configuration: [],
  paytronix_configuration: [],
  personica_config: [],
  spendgo_configuration: [],
  itwercs_config: [],
  novadine_config: [],
  datacap_config: [],
};

/** Makes slugs in the same way as the app: "Kid's Burger" becomes "kids-burger". */
function toSlug(name: string): string {
  return name
    .toLowerCase()
    .trim()
    .replace(/[^a-z0-9 -]/g, '')
    .replace(/ +/g, '-');
}
