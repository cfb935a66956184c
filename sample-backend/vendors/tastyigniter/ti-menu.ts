import type {
  TastyIgniterCategory,
  TastyIgniterMenu,
  TastyIgniterMenuOption,
} from '@app/integrations/tastyigniter/tastyigniter-records';
import type { Brand, MenuSection, ProductFacts, Restaurant } from '../../brand';
import { menuOf } from '../../shop/menu';
import { toDollars } from '../../shop/money';

export function toCategory(brand: Brand, section: MenuSection): TastyIgniterCategory {
  return {
    type: 'categories',
    id: String(section.id),
    attributes: {
      name: section.name,
      permalink_slug: section.name.toLowerCase().replace(/\W+/g, '-'),
      description: section.description,
      status: section.name !== turnedOff,
      priority: brand.menu.indexOf(section),
      media: [{ file_name: `${section.picture}.svg` }],
    },
    relationships: {
      locations: {
        data: brand.restaurants.filter((restaurant) =>
          menuOf(brand, restaurant).some(({ id }) => id === section.id),
        ),
      },
    },
  };
}

/** The restaurants have turned this category off, which the brand's CMS doesn't know. */
const turnedOff = 'Kids';

/** TastyIgniter can't tell guests that a product is only sold from several up, so these aren't sold here. */
export function productsOf(brand: Brand, restaurant: Restaurant): ProductFacts[] {
  const products = menuOf(brand, restaurant).flatMap((section) => section.products);
  return [...new Set(products)].filter(({ minQuantity = 1 }) => minQuantity === 1);
}

/** Names all of the brand's categories that have the product, also those that the restaurant lacks. */
export function toMenu(brand: Brand, product: ProductFacts): TastyIgniterMenu {
  const categories = brand.menu.filter(({ products }) => products.some(({ id }) => id === product.id));
  return {
    type: 'menus',
    id: String(product.id),
    attributes: {
      menu_name: product.name,
      menu_description: product.description,
      menu_price: toDollars(product.priceCents),
      menu_status: !product.unavailable,
      media: [{ file_name: `${product.picture}.svg` }],
    },
    relationships: { categories: { data: categories.map(({ id }) => ({ id: String(id) })) } },
  };
}

/**
 * TastyIgniter's options can't open further ones, so those that do aren't sold here. If that leaves nothing to
 * choose in a group, the shop takes its default.
 */
export function toMenuOptions(brand: Brand, { id: menuID, optionGroups }: ProductFacts) {
  return optionGroups
    .map((key) => brand.optionGroups[key])
    .map((group) => ({ ...group, options: group.options.filter((option) => !option.optionGroups) }))
    .filter(({ isRequired, options }) => options.length > (isRequired ? 1 : 0))
    .map(({ id, name, isRequired, min, max, quantities, options }) => ({
      type: 'menu_options',
      id: `${menuID}-${id}`,
      attributes: {
        menu_id: menuID,
        option_id: id,
        option_name: name,
        // That one of several has to be chosen is only said by `required`.
        min_selected: quantities?.minTotal || (max === 1 ? 0 : min),
        max_selected: quantities?.maxTotal || max,
        required: isRequired,
        menu_option_values: options.map((option) => ({
          option_value_id: option.id,
          name: option.name,
          price: toDollars(option.priceCents),
          is_default: !!option.isDefault,
        })),
      } satisfies TastyIgniterMenuOption,
    }));
}
