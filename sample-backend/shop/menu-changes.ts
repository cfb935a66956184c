import type { ProductFacts } from '../brand';
import { chooseOne } from '../brands/options';
import { Refusal } from './refusal';
import type { Shop } from './shop';

const newNumbers = 100_000;

/** Everything on the menu gets another id. Baskets and orders follow, since they hold the same records. */
export function publishAnew({ brand }: Shop): void {
  const sections = [...brand.menu, ...(brand.singleUseItems ? [brand.singleUseItems] : [])];
  const products = new Set(sections.flatMap((section) => section.products));
  const options = Object.values(brand.optionGroups).flatMap((group) => group.options);
  for (const record of [...products, ...options]) {
    record.brandID ??= record.id;
    record.id += newNumbers;
  }
  for (const section of sections) section.id += newNumbers;
}

/** What is in baskets and orders keeps its price. */
export function raisePrice(shop: Shop, name: string): void {
  const product = productNamed(shop, name);
  const dearer = { ...product, priceCents: product.priceCents + 100 };
  for (const section of shop.brand.menu) {
    section.products = section.products.map((each) => (each === product ? dearer : each));
  }
}

/** The dish gets a group that needs a choice. */
export function askMore(shop: Shop, name: string): void {
  const product = productNamed(shop, name);
  shop.brand.optionGroups['howHot'] ??= chooseOne(299, 'How hot?', ['Mild'], ['Hot', 50]);
  product.optionGroups = [...new Set([...product.optionGroups, 'howHot'])];
}

function productNamed({ brand }: Shop, name: string): ProductFacts {
  const product = brand.menu.flatMap(({ products }) => products).find((each) => each.name === name);
  if (!product) throw new Refusal(`There is no "${name}" on the menu.`);
  return product;
}
