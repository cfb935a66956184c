/*
 * Translates the brand's menu into the vendor's records at two depths: a restaurant's whole menu
 * with one price per item, and a single item with its pick lists. Pick lists come from option
 * groups, looked up by key, and an option with groups of its own leads back into the same
 * function. Prices are passed on in cents.
 */
import type {
  NovadineItemDetails,
  NovadineMenu,
  NovadinePickList,
} from '@app/integrations/novadine/novadine-store-records';
import type { Brand, OptionFacts, ProductFacts, Restaurant } from '../../brand';
import { itemOf } from '../../shop/choices';
import { menuOf } from '../../shop/menu';
import { nullIfEmpty } from '../unless-empty';

/**
 * Restaurant 12 has menu 120. Order lines use this too, so their menu_id agrees with the menu.
 */
export const menuIDOf = ({ id }: Restaurant) => id * 10;

export function toNovadineMenu(brand: Brand, restaurant: Restaurant): NovadineMenu {
  return {
    menu_id: menuIDOf(restaurant),
    categories: menuOf(brand, restaurant).map(({ id, name, description, products }) => ({
      category_id: id,
      name,
      short_desc: description,
      items: products
        .filter((product) => isSold(brand, product))
        .map((product) => ({
          item_id: product.id,
          name: product.name,
          long_desc: product.description,
          short_desc: product.description,
          variants: [{ price: product.priceCents }],
        })),
    })),
  };
}

/** The vendor's menu has no products that are sold out, or with a number to reach. */
function isSold(brand: Brand, { unavailable, minQuantity = 1, optionGroups }: ProductFacts): boolean {
  // One group with `quantities` is enough to leave the product out.
  return !unavailable && minQuantity === 1 && !optionGroups.some((key) => brand.optionGroups[key].quantities);
}

/** Without its category, which the app has asked for. */
export function toNovadineItem(brand: Brand, product: ProductFacts): NovadineItemDetails {
  return {
    item_id: product.id,
    item_name: product.name,
    long_description: product.description,
    short_desc: product.description,
    nutrition_matrix: { None: { None: { allergens: null } } },
    pick_list_matrix: {
      None: { None: { pick_lists: nullIfEmpty(toPickLists(brand, product.optionGroups)) } },
    },
    price_matrix: { None: { None: { baseprice: product.priceCents } } },
  };
}

function toPickLists(brand: Brand, keys: string[]): NovadinePickList[] {
  return keys.map((key) => {
    const { id, name, isRequired, min, max, options } = brand.optionGroups[key];
    // A required group asks for exactly one option, whatever its own limits. Otherwise a maximum
    // of 0 means no limit but the number of options: six options give a maxcount of 6.
    return {
      pick_list_id: id,
      prompt: name,
      mincount: isRequired ? 1 : min,
      maxcount: isRequired ? 1 : max || options.length,
      defaults_are_free: false,
      pick_list_items: options.map((option) => toPickListItem(brand, option, id)),
    };
  });
}

/**
 * Calls toPickLists again for nested groups. This ends at options without groups, so groups must
 * not contain each other in a circle.
 */
function toPickListItem(brand: Brand, option: OptionFacts, catid: number) {
  return {
    itemid: itemOf(option),
    name: option.name,
    default_qty: option.isDefault ? 1 : 0,
    baseprice: option.priceCents,
    catid,
    child_pick_list_data: option.optionGroups && { pick_lists: toPickLists(brand, option.optionGroups) },
  };
}
