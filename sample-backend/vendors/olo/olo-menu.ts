/*
 * Converts a brand's menu and its option groups into Olo's records. The menu holds categories with
 * their products, while the options are converted separately, from the keys of their groups.
 * Groups and options call each other, so a group comes with everything nested below it. Each
 * category and each group ends with a nameless entry that the app has to cope with.
 */
import type {
  OloCategory,
  OloMenu,
  OloOption,
  OloOptionGroup,
  OloProduct,
} from '@app/integrations/olo/olo-menu-records';
import type { Brand, MenuSection, OptionFacts, ProductFacts, Restaurant } from '../../brand';
import { brandIDOf, menuOf } from '../../shop/menu';
import { toDollars } from '../../shop/money';

// The restaurant has only begun to write these, and guests don't see them.
const unfinishedProduct: OloProduct = {
  id: 1,
  chainproductid: 1,
  name: null,
  description: null,
  cost: 0,
  alcoholstatus: 'None',
  unavailablehandoffmodes: [],
};
const unfinishedOption: OloOption = {
  id: 1,
  chainoptionid: 1,
  name: null,
  cost: 0,
  isdefault: false,
  children: false,
};

/**
 * Only the regular categories depend on the restaurant. Single-use items come from the brand and
 * take the same form, or give an empty list if it has none.
 */
export function toOloMenu(brand: Brand, restaurant: Restaurant): OloMenu {
  return {
    imagepath: `/api/${brand.projectKey}/files/`,
    categories: menuOf(brand, restaurant).map(toOloCategory),
    singleusecategories: brand.singleUseItems ? [toOloCategory(brand.singleUseItems)] : [],
  };
}

function toOloCategory({ id, name, description, picture, products }: MenuSection): OloCategory {
  const filename = `${picture}.svg`;
  return {
    id,
    name,
    description,
    images: [
      { groupname: 'mobile-webapp-customize', filename },
      { groupname: 'responsive-large', filename },
    ],
    products: [...products.map(toOloProduct), unfinishedProduct],
  };
}

/**
 * The product carries two ids: its own, by which the app orders it, and the brand-wide one, which
 * upsells use.
 */
function toOloProduct(product: ProductFacts): OloProduct {
  const filename = `${product.picture}.svg`;
  return {
    id: product.id,
    chainproductid: brandIDOf(product),
    name: product.name,
    description: product.description,
    cost: toDollars(product.priceCents),
    minimumquantity: toLimit(product.minQuantity),
    availability: { now: !product.unavailable },
    alcoholstatus: product.isAlcohol ? 'Alcohol' : 'None',
    unavailablehandoffmodes: product.unavailableHandoffs ?? [],
    imagefilename: filename,
    images: [{ groupname: 'marketplace-product', filename }],
  };
}

/** The groups in the order in which they are shown, with all groups below their options. */
export function toOloOptionGroups(brand: Brand, keys: string[]): OloOptionGroup[] {
  return keys.map((key) => {
    // Each key must exist in the brand's groups, as taking undefined apart would throw.
    const { id, name, explanation, isRequired, min, max, quantities, options } = brand.optionGroups[key];
    // A required group is marked as mandatory and leaves its limits null, even if it has a min or
    // max. The increment and smallest quantity are only given where options can be taken several
    // times.
    return {
      id,
      chainmodifierid: id,
      description: name,
      explanationtext: explanation ?? null,
      mandatory: isRequired,
      minselects: isRequired ? null : toLimit(min),
      maxselects: isRequired ? null : toLimit(max),
      minaggregatequantity: toLimit(quantities?.minTotal),
      maxaggregatequantity: toLimit(quantities?.maxTotal),
      minchoicequantity: quantities ? '0' : null,
      maxchoicequantity: toLimit(quantities?.maxEach),
      choicequantityincrement: quantities ? '1' : null,
      options: [...options.map((option) => toOloOption(brand, option)), unfinishedOption],
    };
  });
}

/**
 * The recursion ends at options without groups of their own. A group that contained itself, even
 * through others, would never finish.
 */
function toOloOption(brand: Brand, option: OptionFacts): OloOption {
  const { id, name, priceCents, isDefault, place, optionGroups = [] } = option;
  return {
    id,
    chainoptionid: brandIDOf(option),
    name,
    cost: toDollars(priceCents),
    isdefault: !!isDefault,
    children: optionGroups.length > 0,
    modifiers: toOloOptionGroups(brand, optionGroups),
    metadata: place ? [{ key: 'half-and-half', value: place }] : null,
  };
}

/**
 * Olo's limits are strings, so 3 becomes "3". Both 0 and a missing limit become null, meaning no
 * limit.
 */
function toLimit(limit = 0): string | null {
  return limit ? String(limit) : null;
}
