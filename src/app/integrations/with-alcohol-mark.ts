import { Menu } from '@app/records/menu';
import { Product } from '@app/records/product';

/**
 * Some vendors don't know which products are alcohol. The brand marks them in the menu, so a product that is read
 * by itself gets its mark from there.
 */
export function withAlcoholMark(product: Product, menu: Menu): Product {
  const isAlcohol = menu.categories
    .flatMap(({ products }) => products)
    .some((each) => each.productID === product.productID && each.isAlcohol);
  return { ...product, isAlcohol };
}
