import { categoryOf } from '@app/core/utility/menu';
import { Menu, categorySlug } from '@app/records/menu';
import { Product } from '@app/records/product';

/** The names of a category and its product, as `SetProduct` takes them. */
export type PlaceOnMenu = [category: string, product: string];

/**
 * Finds a product again after the restaurant has published its menu anew, with other ids. Products of one name can
 * differ in price, so these keep their id as the name.
 */
export function placeOnMenu(
  { productID, nameSlug }: Pick<Product, 'productID' | 'nameSlug'>,
  menu: Menu | null,
): PlaceOnMenu | null {
  const category = categoryOf({ productID }, menu);
  if (!category) return null;
  const isAlone = category.products.filter((other) => other.nameSlug === nameSlug).length === 1;
  return [categorySlug(category), (isAlone && nameSlug) || productID];
}
