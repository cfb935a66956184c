/*
 * Turns the screen pages and menu items of itwercs into the app's menu, categories, products and
 * options. A menu is built from pages and their buttons, which give products without options. The
 * details of a single item give a product with its option groups. Groups and options call each
 * other, so choices may be nested to any depth.
 */
import { Category, Menu } from '@app/records/menu';
import { Option, OptionGroup, Product } from '@app/records/product';
import { VendorID } from '@app/records/vendor-id';
import { toCents } from '../to-cents';
import {
  ItwercsLeadThrough,
  ItwercsLeadThroughItem,
  ItwercsMenuItem,
  ItwercsScreenButton,
  ItwercsScreenPage,
} from './itwercs-records';

/**
 * A page without buttons is left out, so the menu has no empty categories.
 */
export function screenPagesToMenu(siteID: VendorID, pages: ItwercsScreenPage[]): Menu {
  return {
    menuID: String(siteID),
    categories: pages.filter(({ Buttons }) => Buttons?.length).map(screenPageToCategory),
    singleUseProducts: null,
  };
}

export function screenPageToCategory({ Id, Name, Buttons }: ItwercsScreenPage): Category {
  return {
    categoryID: String(Id),
    name: Name,
    nameSlug: null,
    description: null,
    products: Buttons?.map(screenButtonToProduct) ?? [],
    hasAvailableProducts: true,
    isHidden: false,
    seoDescription: null,
    standardImageURL: null,
    thumbnailImageURL: null,
  };
}

/**
 * The price is the button's own, not that of its menu item. `optionGroups` is null because a
 * button doesn't tell them.
 */
export function screenButtonToProduct(button: ItwercsScreenButton): Product {
  return {
    ...withoutContent,
    productID: String(button.MenuItemId),
    menuID: null,
    categoryID: String(button.PageId),
    name: button.MenuItem?.Name ?? '',
    shortDesc: button.MenuItem?.Description,
    longDesc: null,
    priceCents: toCents(button.Price),
    isAvailable: true,
    currentlyAvailable: true,
    optionGroups: null,
    canModify: null,
    requiresModification: null,
  };
}

/**
 * A negative price counts as 0. The groups are mapped through an arrow function, because `map`
 * would otherwise pass the index as the `parent` of the group.
 */
export function menuItemToProduct(item: ItwercsMenuItem): Product {
  const groups = item.LeadThroughs ?? [];
  return {
    ...withoutContent,
    productID: String(item.Id),
    menuID: null,
    categoryID: null,
    name: item.Name,
    shortDesc: item.Description,
    longDesc: item.Description,
    priceCents: toCents(Math.max(item.Price, 0)),
    isAvailable: item.Available,
    currentlyAvailable: item.Available,
    optionGroups: groups.map((group) => leadThroughToOptionGroup(group)),
    canModify: groups.length > 0,
    requiresModification: groups.length > 0,
  };
}

/** `parent` is the option that the group belongs to. */
export function leadThroughToOptionGroup(
  { Id, Name, Min, Max, Items }: ItwercsLeadThrough,
  parent?: ItwercsLeadThroughItem,
): OptionGroup {
  // A group with a `Min` of 1 must be answered, one with 0 may be skipped. `optionGroupParent` is
  // the id of the group that holds the parent option, not of the option itself, and null at the
  // top level.
  return {
    optionGroupID: String(Id),
    name: Name ?? '',
    description: null,
    minRequired: Min,
    maxAllowed: Max,
    mandatorySelection: Min > 0,
    showPricing: true,
    options: Items?.map(leadThroughItemsToOptions) ?? [],
    optionGroupParent: parent ? String(parent.LTGroupID) : null,
  };
}

/**
 * Passes itself on as the parent of its nested groups. Only an `AutoSelectQty` of exactly 1 makes
 * an option a default, whereas any `QTY` above 0 makes it selected.
 */
export function leadThroughItemsToOptions(item: ItwercsLeadThroughItem): Option {
  const groups = item.LeadThroughs ?? [];
  return {
    optionID: String(item.MenuItemID),
    brandOptionID: String(item.MenuItemID),
    name: item.Text,
    addedCents: toCents(item.Price),
    isDefault: item.AutoSelectQty === 1,
    isSelected: item.QTY > 0,
    whenSelected: null,
    hasChildren: groups.length > 0,
    optionGroups: groups.map((group) => leadThroughToOptionGroup(group, item)),
    modifierCategoryID: item.LTGroupID,
    parentOptionGroupID: String(item.LTGroupID),
    nutritionInfo: null,
    standardImageURL: null,
    thumbnailImageURL: null,
  };
}

/** Only the brand's content has these. */
const withoutContent = {
  minQuantity: 1,
  isAlcohol: false,
  nameSlug: null,
  seoDescription: null,
  allergenInfo: null,
  nutritionInfo: null,
  standardImageURL: null,
  thumbnailImageURL: null,
};
