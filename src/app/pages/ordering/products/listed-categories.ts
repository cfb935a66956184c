import { availableCategories, availableProducts, visibleTo } from '@app/core/utility/menu';
import { Category } from '@app/records/menu';
import { Product } from '@app/records/product';
import { User } from '@app/records/user';
import { UserRole } from '@app/records/user-role';

/** Guests don't see categories and products that are for members only. */
export function roleOf(user: User | null): UserRole {
  return user?.isGuest ? UserRole.guest : UserRole.all;
}

/** The categories that the guest sees: all, or only those in which something can be ordered now. */
export function listedCategories(categories: Category[], user: User | null, showAll: boolean): Category[] {
  if (!user) return [];
  const visible = availableCategories(visibleTo(categories, roleOf(user)), showAll) ?? [];
  return visible.filter(({ isHidden, products }) => !isHidden && products.length);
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
