import { Menu } from '@app/integrations/records/menu';

/**
 * The page of what a link into the app named: the category and, for a product, its own slug. Of both links the one to a
 * category counts; what isn't on the menu leads nowhere.
 */
export function linkedPage(
  { categories }: Menu,
  link: { product: string | null; category: string | null },
): [category: string, product?: string] | null {
  const linked = categories.find(
    ({ categoryID, nameSlug }) => !!link.category && [categoryID, nameSlug].includes(link.category),
  );
  if (linked) return [linked.nameSlug ?? linked.categoryID];

  for (const { nameSlug, categoryID, products } of link.product ? categories : []) {
    const product = products.find(({ globalID }) => globalID === link.product);
    if (product) return [nameSlug ?? categoryID, product.nameSlug ?? product.productID];
  }
  return null;
}
