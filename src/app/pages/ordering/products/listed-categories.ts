import {
  availableCategories,
  availableProducts,
  roleOf,
  shownCategories,
  visibleTo,
} from '@app/core/utility/menu';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { User } from '@app/records/user';

/** The categories that the guest sees: all, or only those in which something can be ordered now. */
export function listedCategories(categories: Category[], user: User | null, showAll: boolean): Category[] {
  if (!user) return [];
  const available = availableCategories(shownCategories(categories, user), showAll) ?? [];
  return available.filter(({ products }) => products.length);
}

/** The products of a category that the guest sees. Null until the category and the user are known. */
export function listedProducts(
  category: Category | null | undefined,
  user: User | null,
  showAll: boolean,
): Product[] | null {
  if (!category || !user) return null;
  return availableProducts(visibleTo(category.products, roleOf(user)), showAll) ?? [];
}
