/*
 * Turns the vendor's menu and item records into the app's menu, category, product and option
 * records, with pure functions that keep no state. There are two paths. The menu path runs from
 * toMenu down through categories, items and pick lists to flat options, handing down the menu's
 * and category's IDs as strings. The details path starts at toProductFromProductDetails and can
 * nest, because pickListToOptionGroup and pickListItemToOption call each other.
 */
import { Category, Menu } from '@app/records/menu';
import { AllergenCode, Option, OptionGroup, Product } from '@app/records/product';
import {
  NovadineCategory,
  NovadineItemDetails,
  NovadineMenu,
  NovadineMenuItem,
  NovadineMenuPickList,
  NovadinePickList,
  NovadinePickListItem,
} from './novadine-store-records';

/** The same for every product. */
const product = {
  isAvailable: true,
  currentlyAvailable: true,
  isAlcohol: false,
  minQuantity: 1,
  configurations: [],
  nutritionInfo: {},
  standardImageURL: null,
  thumbnailImageURL: null,
  canModify: null,
  requiresModification: null,
  seoDescription: null,
};

/**
 * Spreading copies just the reference to `nutritionInfo`, so the options built here share one
 * object. Changing it in place on one option would change it on the others.
 */
const option = {
  isSelected: false,
  nutritionInfo: {},
  standardImageURL: null,
  thumbnailImageURL: null,
};

export function toMenu({ menu_id, categories }: NovadineMenu): Menu {
  const menuID = String(menu_id);
  return {
    menuID,
    categories: categories?.map((category) => toCategory(category, menuID)) ?? [],
    singleUseProducts: null,
  };
}

export function toCategory(category: NovadineCategory, menuID: string): Category {
  const categoryID = String(category.category_id);
  return {
    categoryID,
    name: category.name,
    description: category.short_desc,
    products: category.items?.map((item) => toProduct(item, menuID, categoryID)) ?? [],
    hasAvailableProducts: true,
    isHidden: false,
    standardImageURL: null,
    thumbnailImageURL: null,
    seoDescription: null,
  };
}

export function toProduct(item: NovadineMenuItem, menuID: string, categoryID: string): Product {
  // Price and pick lists come from the first variant. `variants` must not be empty, or this
  // destructuring throws and the mapping of the whole menu fails with it.
  const [{ price, pick_lists }] = item.variants;
  return {
    ...product,
    menuID,
    categoryID,
    productID: String(item.item_id),
    name: item.name,
    longDesc: item.long_desc,
    shortDesc: item.short_desc,
    priceCents: price,
    optionGroups: pick_lists?.map(toOptionGroup) ?? null,
    allergenInfo: [],
  };
}

/**
 * A `min_qty` of 1 makes the choice mandatory, one of 0 leaves it open. `max_qty` is taken as it
 * is, without the cap that pickListToOptionGroup applies.
 */
export function toOptionGroup(list: NovadineMenuPickList): OptionGroup {
  return {
    optionGroupID: String(list.pick_list_id),
    name: list.prompt,
    description: null,
    minRequired: list.min_qty,
    maxAllowed: list.max_qty,
    mandatorySelection: list.min_qty > 0,
    showPricing: true,
    options: list.items?.map(toOption) ?? [],
  };
}

export function toOption(item: NovadineMenuItem): Option {
  const optionID = String(item.item_id);
  return {
    ...option,
    optionID,
    brandOptionID: optionID,
    name: item.name,
    addedCents: item.variants[0].price,
    isDefault: false,
    hasChildren: false,
    optionGroups: [],
  };
}

/**
 * The base price has to be there, or this throws. Missing allergens stay undefined, and missing
 * pick lists become an empty list. A null category stays null instead of turning into the text
 * "null", so that callers can still fill it in.
 */
export function toProductFromProductDetails(details: NovadineItemDetails, menuID: string | null): Product {
  const productID = String(details.item_id);
  return {
    ...product,
    menuID,
    categoryID: details.category_id == null ? null : String(details.category_id),
    productID,
    globalID: productID,
    name: details.item_name,
    longDesc: details.long_description,
    shortDesc: details.short_desc,
    priceCents: details.price_matrix.None!.None!.baseprice,
    allergenInfo: details.nutrition_matrix?.None?.None?.allergens as AllergenCode[] | undefined,
    optionGroups: details.pick_list_matrix?.None?.None?.pick_lists?.map(pickListToOptionGroup) ?? [],
  };
}

/**
 * The maximum is capped at the number of items: a `maxcount` of 10 with 3 items gives 3. An empty
 * list keeps its `maxcount`, since the cap would make it 0.
 */
export function pickListToOptionGroup(list: NovadinePickList): OptionGroup {
  const items = list.pick_list_items ?? [];
  return {
    optionGroupID: String(list.pick_list_id),
    name: list.prompt ?? '',
    description: list.prompt,
    minRequired: list.mincount,
    maxAllowed: items.length ? Math.min(list.maxcount, items.length) : list.maxcount,
    mandatorySelection: list.mincount > 0,
    showPricing: true,
    options: items.map((item) => pickListItemToOption(item, list.pick_list_id, list.defaults_are_free)),
  };
}

export function pickListItemToOption(
  item: NovadinePickListItem,
  pickListID: number,
  defaultsAreFree: boolean,
): Option {
  const optionID = String(item.itemid);
  // With `defaultsAreFree`, an item with `default_qty` 1 and `baseprice` 150 adds 0 cents. With
  // `default_qty` 0 it adds 150.
  const isDefault = item.default_qty > 0;
  // The recursion ends at items without child pick lists, which get an empty array and so
  // `hasChildren` false.
  const optionGroups = item.child_pick_list_data?.pick_lists?.map(pickListToOptionGroup) ?? [];
  return {
    ...option,
    optionID,
    brandOptionID: optionID,
    name: item.name,
    addedCents: isDefault && defaultsAreFree ? 0 : item.baseprice,
    isDefault,
    hasChildren: optionGroups.length > 0,
    optionGroups,
    whenSelected: null,
    parentOptionGroupID: String(pickListID),
    modifierCategoryID: item.catid,
  };
}
