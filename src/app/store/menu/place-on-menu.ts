import { categoryOf } from '@app/core/utility/menu';
import { Menu, categorySlug } from '@app/records/menu';
import { Product } from '@app/records/product';

/** The names of a category and its product, as `SetProduct` takes them. */
export type PlaceOnMenu = [category: string, product: string];

/**
 * Finds a product again after the restaurant has published its menu anew, with other ids. Products of one name are told
 * apart by their prices, and keep their id as the name if these are the same, too.
 */
export function placeOnMenu(
  { productID }: Pick<Product, 'productID'>,
  menu: Menu | null,
): PlaceOnMenu | null {
  const category = categoryOf({ productID }, menu);
  if (!category) return null;
  const product = category.products.find((each) => each.productID === productID)!;
  const isAlone = (nameOf: (each: Product) => unknown) =>
    category.products.filter((each) => nameOf(each) === nameOf(product)).length === 1;
  const names = [(each: Product) => each.nameSlug, pricedSlug];
  const nameOf = product.nameSlug ? names.find(isAlone) : null;
  return [categorySlug(category), nameOf?.(product) ?? productID];
}

export function pricedSlug({ nameSlug, priceCents }: Product): string {
  return `${nameSlug} for ${priceCents}`;
}
