import { productSlug } from '@app/core/utility/menu';
import { Menu } from '@app/records/menu';

/**
 * The page that a link into the app names: the category's and, for a product, the product's slug, too. If the
 * link names both, the category counts. Null if the menu has neither.
 */
export function linkedPage(
  menu: Menu,
  link: { product: string | null; category: string | null },
): [category: string, product?: string] | null {
  const { categories } = menu;
  const linked = categories.find(
    ({ categoryID, nameSlug }) => !!link.category && [categoryID, nameSlug].includes(link.category),
  );
  if (linked) return [linked.nameSlug ?? linked.categoryID];

  for (const { nameSlug, categoryID, products } of link.product ? categories : []) {
    const product = products.find(({ globalID }) => globalID === link.product);
    if (product) return [nameSlug ?? categoryID, productSlug(product, menu)];
  }
  return null;
}
