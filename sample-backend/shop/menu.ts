import type { Brand, MenuSection, ProductFacts, Restaurant } from '../brand';

/** The part of the brand's menu that this restaurant sells. */
export function menuOf(brand: Brand, restaurant: Restaurant): MenuSection[] {
  return brand.menu
    .map((section) => ({
      ...section,
      products: section.products.filter(({ id }) => !restaurant.notOnMenu?.includes(id)),
    }))
    .filter(({ products }) => products.length);
}

export function findProduct(brand: Brand, restaurant: Restaurant, id: number): ProductFacts | undefined {
  const sections = [...menuOf(brand, restaurant), ...(brand.singleUseItems ? [brand.singleUseItems] : [])];
  return sections.flatMap(({ products }) => products).find((product) => product.id === Number(id));
}
