import { checkIfModificationRequired } from '@app/core/utility/product-options';
import { Category, Menu } from '@app/records/menu';
import { Product } from '@app/records/product';
import { ProviderError } from '@app/records/provider-error';
import { pricedSlug } from './place-on-menu';

/** Puts the categories in the brand's order, and marks those of which something can be ordered now. */
export function arranged(menu: Menu): Menu {
  const place = ({ categoryOrder }: Category) => categoryOrder ?? Number.MAX_VALUE;
  return {
    ...menu,
    categories: menu.categories
      .map((category) => ({
        ...category,
        hasAvailableProducts: category.products.some(({ currentlyAvailable }) => currentlyAvailable),
      }))
      .sort((one, other) => place(one) - place(other)),
  };
}

export function isAllAvailable({ categories }: Menu): boolean {
  return categories.every(({ products }) => products.every(({ currentlyAvailable }) => currentlyAvailable));
}

/**
 * Finds a record by its name in the page's address: the slug, or else the id. A slug can be a number, too, even the
 * id of another record. See also `placeOnMenu()`.
 */
export function find<T extends Category | Product>(records: T[], name: string): T {
  const idOf = (record: Category | Product) => ('productID' in record ? record.productID : record.categoryID);
  const record =
    records.find((each) => each.nameSlug === name) ??
    records.find((each) => idOf(each) === name) ??
    records.find((each) => 'productID' in each && pricedSlug(each) === name);
  if (!record) throw new ProviderError('This is not on the menu.');
  return record;
}

/** Notes on the product whether the guest can and must choose something before ordering. */
export function withChoices(product: Product): Product {
  return {
    ...product,
    canModify: !!product.optionGroups?.length,
    requiresModification: !!product.optionGroups?.some(checkIfModificationRequired),
  };
}
