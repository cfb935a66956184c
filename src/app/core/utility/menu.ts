import { Category, Menu } from '@app/records/menu';
import { Order } from '@app/records/order';
import { Product } from '@app/records/product';
import { User } from '@app/records/user';
import { UserRole } from '@app/records/user-role';

/** Lists are null until they are loaded. */
type List<T> = T[] | null | undefined;

/** A product, or a line of an order, which names its product in the same way. */
type ProductRef = Pick<Product, 'productID'> | { productID: string | null };

/** The first category of the menu that contains the product. */
export function categoryOf(product: ProductRef, menu: Menu | null): Category | null {
  return menu?.categories.find((category) => lists(category, product)) ?? null;
}

/**
 * The product's name in the addresses of pages. If an earlier product of its category has the same slug, the id
 * takes its place.
 */
export function productSlug(
  { nameSlug, productID }: Pick<Product, 'nameSlug' | 'productID'>,
  menu: Menu | null,
): string {
  const isTaken = menu?.categories
    .filter((category) => lists(category, { productID }))
    .some(({ products }) => products.find((each) => each.nameSlug === nameSlug)?.productID !== productID);
  return (!isTaken && nameSlug) || productID;
}

/** The smallest number in which the restaurant sells the product. */
export function leastQuantity(product: ProductRef, menu: Menu | null): number {
  const { products } = categoryOf(product, menu) ?? { products: [] };
  return products.find(({ productID }) => productID === product.productID)?.minQuantity || 1;
}

/** Cutlery, napkins and the like. */
export function isSingleUse(product: ProductRef, menu: Menu | null): boolean {
  return !!menu?.singleUseProducts && lists(menu.singleUseProducts, product);
}

export function availableCategories(categories: List<Category>, showAll = false): List<Category> {
  return showAll ? categories : categories?.filter((category) => category.hasAvailableProducts);
}

export function availableProducts(products: List<Product>, showAll = false): List<Product> {
  return showAll ? products : products?.filter((product) => product.currentlyAvailable);
}

/** Pass the role `all` for members: the role `member` keeps only what is hidden from guests. */
export function visibleTo<T extends { hideFromGuests?: boolean }>(
  entries: List<T>,
  role: UserRole | null | undefined,
): List<T> {
  if (role === UserRole.member) return entries?.filter((entry) => entry.hideFromGuests);
  if (role === UserRole.guest) return entries?.filter((entry) => !entry.hideFromGuests);
  return entries;
}

/** Guests don't see categories and products that are for members only. Who isn't known yet counts as a guest. */
export function roleOf(user: User | null): UserRole {
  return user && !user.isGuest ? UserRole.all : UserRole.guest;
}

/** Without the categories that the brand hides from everybody, or from this guest. */
export function shownCategories(categories: Category[], user: User | null): Category[] {
  return visibleTo(categories, roleOf(user))!.filter(({ isHidden }) => !isHidden);
}

export function notInOrder(products: List<Product>, order: Order | null): List<Product> {
  if (!order) return products;
  return products?.filter(({ productID }) => !order.items.some((item) => item.productID === productID));
}

/** The category's own picture, or the first one among its products. */
export function categoryImage(category: Category | null | undefined): string | null {
  if (!category) return null;
  const images = category.products.map((product) => product.thumbnailImageURL || product.standardImageURL);
  return category.thumbnailImageURL || images.find(Boolean) || null;
}

function lists({ products }: Category, { productID }: ProductRef): boolean {
  return products.some((product) => product.productID === productID);
}
