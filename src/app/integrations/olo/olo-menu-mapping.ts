/*
 * Turns a menu of Olo's into the app's menu, from categories down to products, with the image path
 * handed along to build picture addresses. Products start without option groups;
 * productModifiersToProduct adds them later. Groups and options are mapped by functions that call
 * each other, so nesting of any depth is followed. Limits arrive as text or not at all and leave
 * as numbers, with 0 where none was sent.
 */
import { mobileBreakpoint } from '@app/core/mode/mobile-breakpoint';
import { Category, Menu } from '@app/records/menu';
import { Option, OptionGroup, Product } from '@app/records/product';
import { OloCategory, OloImage, OloMenu, OloOption, OloOptionGroup, OloProduct } from './olo-menu-records';
import { toCents } from '../to-cents';

type ImagePath = string | null | undefined;

/** The title and description are the brand's texts for the single-use items. */
export function restaurantMenuToMenu(
  menuID: string,
  menu: OloMenu,
  title?: string | null,
  description?: string | null,
): Menu {
  // The single-use mapping reads the first category, so the length check below must stay in front
  // of it. It also turns an empty list into null.
  const { categories, singleusecategories, imagepath } = menu;
  return {
    menuID,
    categories: categories?.map((category) => toCategory(category, menuID, imagepath)) ?? [],
    singleUseProducts: singleusecategories?.length
      ? toSingleUseCategory(singleusecategories, menuID, imagepath, title, description)
      : null,
    imageBaseUrl: imagepath ?? undefined,
  };
}

export function toCategory(category: OloCategory, menuID: string, imagePath: ImagePath): Category {
  const categoryID = String(category.id);
  // The width is read at the time of mapping. Resizing the window later doesn't change the picture
  // of a category that is already mapped.
  const shape = window.innerWidth <= mobileBreakpoint ? 'mobile-webapp-customize' : 'responsive-large';
  return {
    categoryID,
    menuID,
    name: category.name ?? '',
    description: category.description,
    products: category.products?.map((product) => toProduct(product, menuID, categoryID, imagePath)) ?? [],
    isHidden: false,
    hasAvailableProducts: true,
    standardImageURL: getImage(category.images, shape, imagePath),
  };
}

export function toSingleUseCategory(
  categories: OloCategory[],
  menuID: string,
  imagePath: ImagePath,
  title?: string | null,
  description?: string | null,
): Category {
  const [first] = categories;
  const categoryID = String(first.id);
  // An empty title or description falls back to the first category's text. The products of the
  // later categories follow in order, filed under the first one's id: with categories 7 and 8,
  // both kinds get '7'.
  return {
    categoryID,
    menuID,
    name: title || first.name || '',
    description: description || first.description,
    products: categories
      .flatMap(({ products }) => products ?? [])
      .map((product) => toProduct(product, menuID, categoryID, imagePath)),
    isHidden: false,
    hasAvailableProducts: true,
    categoryOrder: -1,
    show_category_banner: true,
  };
}

export function toProduct(
  product: OloProduct,
  menuID: string,
  categoryID: string,
  imagePath: ImagePath,
): Product {
  // The imagefilename decides whether there is a picture, while its address comes from the
  // matching entry in images. Both are needed.
  const imageURL = product.imagefilename ? getImage(product.images, 'marketplace-product', imagePath) : null;
  // The least quantity '6' gives 6; a missing, empty or '0' one gives 1, so a product can't start
  // at none. Missing availability counts as available. Any alcohol status other than 'None' marks
  // the product, so food sold with a drink is included. Null optionGroups means that they haven't
  // been added yet.
  return {
    productID: String(product.id),
    globalID: String(product.chainproductid),
    menuID,
    categoryID,
    name: product.name ?? '',
    shortDesc: product.description,
    longDesc: product.description,
    priceCents: toCents(product.cost),
    minQuantity: Number(product.minimumquantity) || 1,
    isAvailable: true,
    currentlyAvailable: product.availability?.now ?? true,
    isAlcohol: product.alcoholstatus !== 'None',
    optionGroups: null,
    nutritionInfo: {},
    standardImageURL: imageURL,
    thumbnailImageURL: imageURL,
  };
}

/** Adds the option groups to the product. */
export function productModifiersToProduct(
  product: Product,
  optionGroups: OloOptionGroup[] | null | undefined,
  imagePath: ImagePath,
): Product {
  // The deep copy keeps later changes to nested parts, such as nutritionInfo, from reaching the
  // product passed in. An empty list now says that the groups are known and there are none.
  return {
    ...structuredClone(product),
    optionGroups: toOptionGroups(optionGroups, imagePath),
  };
}

export function toOptionGroup(group: OloOptionGroup, imagePath: ImagePath): OptionGroup {
  return {
    optionGroupID: String(group.id),
    brandOptionGroupID: String(group.chainmodifierid),
    name: group.description ?? '',
    nameSlug: toNameSlug(group.description),
    description: group.explanationtext,
    // A mandatory group needs exactly one choice, even if its limits say otherwise.
    minRequired: group.mandatory ? 1 : toNumber(group.minselects),
    maxAllowed: group.mandatory ? 1 : toNumber(group.maxselects),
    mandatorySelection: !!group.minselects,
    minTotalQuantity: toNumber(group.minaggregatequantity),
    maxTotalQuantity: toNumber(group.maxaggregatequantity),
    minChoiceQuantity: toNumber(group.minchoicequantity),
    maxChoiceQuantity: toNumber(group.maxchoicequantity),
    incrementValue: toNumber(group.choicequantityincrement),
    showPricing: true,
    metadata: group.metadata ?? [],
    options: group.options?.map((option) => mapOption(option, imagePath)) ?? [],
  };
}

/**
 * Options opened by this one are mapped through toOptionGroups, which leads back here for their
 * own options. The recursion ends where modifiers is missing or empty.
 */
export function mapOption(option: OloOption, imagePath: ImagePath): Option {
  const imageURL = getImage(option.images, 'mobileweb-modifier-choice', imagePath);
  return {
    optionID: String(option.id),
    brandOptionID: String(option.chainoptionid),
    name: option.name ?? '',
    nameSlug: toNameSlug(option.name),
    addedCents: toCents(option.cost),
    isDefault: option.isdefault,
    isSelected: false,
    hasChildren: option.children,
    optionGroups: toOptionGroups(option.modifiers, imagePath),
    standardImageURL: imageURL,
    thumbnailImageURL: imageURL,
    metadata: option.metadata ?? [],
  };
}

function toOptionGroups(groups: OloOptionGroup[] | null | undefined, imagePath: ImagePath): OptionGroup[] {
  return groups?.map((group) => toOptionGroup(group, imagePath)) ?? [];
}

function getImage(images: OloImage[] | null | undefined, shape: string, imagePath: ImagePath): string | null {
  const image = images?.find(({ groupname }) => groupname === shape);
  // The path and the file name are joined as they are, so the path has to end with its slash:
  // '/img/' and 'pizza.jpg' give '/img/pizza.jpg'. A missing path or shape gives null and not half
  // an address.
  return imagePath && image ? imagePath + image.filename : null;
}

function toNameSlug(name: string | null): string {
  // Spaces must become hyphens before the last step, which would otherwise remove them and run the
  // words together. That step keeps ASCII letters, digits, underscores and hyphens, so accented
  // letters drop out. Different names can end in the same slug, as 'A&B' and 'AB' do, so it can't
  // replace the id.
  return (name ?? '')
    .toLowerCase()
    .replaceAll(' ', '-')
    .replace(/[^\w-]/g, '');
}

function toNumber(limit: string | null | undefined): number {
  // An empty text becomes 0 as well, because Number('') is 0. A result of 0 therefore doesn't tell
  // whether Olo sent a zero or no limit.
  return Number(limit ?? 0);
}
