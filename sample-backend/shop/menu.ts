import type { Brand, MenuSection, ProductFacts, Restaurant } from '../brand';

/** By this id the CMS and the rewards know the product or option. */
export function brandIDOf({ id, brandID = id }: Pick<ProductFacts, 'id' | 'brandID'>): number {
  return brandID;
}

/** The part of the brand's menu that this restaurant sells. */
export function menuOf(brand: Brand, restaurant: Restaurant): MenuSection[] {
  return brand.menu
    .map((section) => ({
      ...section,
      products: section.products.filter((product) => !restaurant.notOnMenu?.includes(brandIDOf(product))),
    }))
    .filter(({ products }) => products.length);
}

export function findProduct(brand: Brand, restaurant: Restaurant, id: number): ProductFacts | undefined {
  const sections = [...menuOf(brand, restaurant), ...(brand.singleUseItems ? [brand.singleUseItems] : [])];
  return sections.flatMap(({ products }) => products).find((product) => product.id === Number(id));
}
