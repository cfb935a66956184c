/*
 * Turns TastyIgniter's categories, dishes and options into the app's menu. Categories come first:
 * they are picked by location and mapped with empty product lists, which tiMenusToOVProducts then
 * fills in copies. A dish finds its categories through its relationships, but its option groups
 * through the menu_id of the included records. Ids become strings on the way, so that they can be
 * compared whatever their type was.
 */
import { Category, Menu } from '@app/records/menu';
import { Option, OptionGroup, Product } from '@app/records/product';
import { toCents } from '../to-cents';
import { getMediaURL } from './tastyigniter-media';
import {
  TastyIgniterCategory,
  TastyIgniterMenu,
  TastyIgniterMenuOption,
  TastyIgniterOptionValue,
  TastyIgniterReply,
  TastyIgniterResource,
} from './tastyigniter-records';

/** The answer contains the categories of all locations. */
export function tiCategoriesToOVCategories(
  locationID: string,
  { data }: TastyIgniterReply<TastyIgniterCategory[]>,
): Category[] {
  return data.filter((category) => isIn(category, 'locations', locationID)).map(tiCategoryToOVCategory);
}

/**
 * The empty product list and the false availability hold until tiMenusToOVProducts replaces them.
 */
export function tiCategoryToOVCategory({ id, attributes }: TastyIgniterCategory): Category {
  const imageURL = getMediaURL(attributes.media?.[0]);
  return {
    categoryID: String(id),
    name: attributes.name,
    nameSlug: attributes.permalink_slug,
    description: attributes.description,
    seoDescription: attributes.description,
    standardImageURL: imageURL,
    thumbnailImageURL: imageURL,
    isHidden: !attributes.status,
    categoryOrder: attributes.priority,
    products: [],
    hasAvailableProducts: false,
  };
}

/** A product shows in each of its categories that the restaurant has, and names the one in which it stands. */
export function tiMenusToOVProducts(
  locationID: string,
  { data, included }: TastyIgniterReply<TastyIgniterMenu[]>,
  categories: Category[],
): Menu {
  // The included records can be of several types, so the type is checked before the cast.
  const options = (included ?? [])
    .filter(({ type }) => type === 'menu_options')
    .map(({ attributes }) => attributes as TastyIgniterMenuOption);
  // `menu_id` is a number and the dish's id is text, so "7" has to become 7 for the strict
  // comparison.
  const toProduct = (menu: TastyIgniterMenu) =>
    tiProductToOVProduct(
      menu,
      options.filter(({ menu_id }) => menu_id === parseInt(menu.id, 10)).map(tiMenuOptionToOVOptionGroup),
    );
  return {
    menuID: locationID,
    categories: categories.map((category) => {
      const { categoryID } = category;
      // A dish in categories 1 and 2 becomes two products with the same productID. The categoryID
      // comes after the spread, so it replaces the one tiProductToOVProduct has set.
      const own = data
        .filter((menu) => isIn(menu, 'categories', categoryID))
        .map((menu) => ({ ...toProduct(menu), categoryID }));
      // Dishes that are unavailable stay in the list. The flag is false if all of them are, or if
      // there are none.
      return {
        ...category,
        products: own,
        hasAvailableProducts: own.some(({ currentlyAvailable }) => currentlyAvailable),
      };
    }),
    singleUseProducts: null,
  };
}

/**
 * A record without this relationship is in no group, so a category without locations shows at no
 * restaurant.
 */
function isIn({ relationships }: TastyIgniterResource, groups: string, groupID: string): boolean {
  return !!relationships?.[groups]?.data?.some(({ id }) => String(id) === groupID);
}

export function tiProductToOVProduct(
  { id, attributes, relationships }: TastyIgniterMenu,
  optionGroups: OptionGroup[],
): Product {
  const { menu_name: name, menu_description: description, menu_status: isAvailable } = attributes;
  // Just the first category, or null without any.
  const category = relationships?.['categories']?.data?.[0];
  const imageURL = getMediaURL(attributes.media?.[0]);
  return {
    productID: String(id),
    categoryID: category ? String(category.id) : null,
    menuID: '0',
    name,
    nameSlug: name,
    shortDesc: description,
    longDesc: description,
    seoDescription: description,
    standardImageURL: imageURL,
    thumbnailImageURL: imageURL,
    priceCents: toCents(attributes.menu_price),
    isAvailable,
    currentlyAvailable: isAvailable,
    optionGroups,
    isAlcohol: false,
    allergenInfo: [],
    nutritionInfo: null,
    requiresModification: null,
    canModify: null,
    minQuantity: 1,
  };
}

export function tiMenuOptionToOVOptionGroup(group: TastyIgniterMenuOption): OptionGroup {
  const optionGroupID = String(group.option_id);
  // A required group asks for at least one choice: a minimum of 0 or null becomes 1, while 3 stays
  // 3. In an optional group, null becomes 0.
  const least = group.min_selected ?? 0;
  return {
    optionGroupID,
    name: group.option_name ?? '',
    description: '',
    minRequired: group.required ? Math.max(least, 1) : least,
    maxAllowed: group.max_selected,
    mandatorySelection: group.required,
    showPricing: true,
    options:
      group.menu_option_values?.map((value) => tiMenuOptionValueToOVOption(value, optionGroupID)) ?? [],
  };
}

/**
 * A default option isn't selected yet; it is only marked as the default. The parent's id must be
 * the optionGroupID of its group, which is how the two stay linked.
 */
export function tiMenuOptionValueToOVOption(
  { option_value_id: id, name, price, is_default: isDefault }: TastyIgniterOptionValue,
  parentOptionGroupID: string,
): Option {
  return {
    optionID: String(id),
    brandOptionID: String(id),
    name,
    addedCents: toCents(price),
    isDefault,
    isSelected: false,
    parentOptionGroupID,
    hasChildren: false,
    optionGroups: [],
    whenSelected: null,
    modifierCategoryID: null,
    nutritionInfo: null,
    standardImageURL: null,
    thumbnailImageURL: null,
  };
}
