import { checkIfModificationRequired } from '@app/core/utility/product-options';
import { Category, Menu } from '@app/integrations/records/menu';
import { Product } from '@app/integrations/records/product';
import { ProviderError } from '@app/integrations/records/provider-error';

/** The categories in the brand's order, each with whether something of it can be ordered now. */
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

/** Addresses in the app name categories and products by their slug, or by their id where they have none. */
export function find<T extends Category | Product>(records: T[], name: string): T {
  const isID = !isNaN(Number(name));
  const idOf = (record: Category | Product) => ('productID' in record ? record.productID : record.categoryID);
  const record = records.find((each) => (isID ? idOf(each) : each.nameSlug) === name);
  if (!record) throw new ProviderError('This is not on the menu.');
  return record;
}

/** Tells whether the guest can and must choose something before ordering. */
export function withChoices(product: Product): Product {
  return {
    ...product,
    canModify: !!product.optionGroups?.length,
    requiresModification: !!product.optionGroups?.some(checkIfModificationRequired),
  };
}
