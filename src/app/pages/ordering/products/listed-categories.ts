import { availableCategories, availableProducts, visibleTo } from '@app/core/utility/menu';
import { Category } from '@app/integrations/records/menu';
import { Product } from '@app/integrations/records/product';
import { User } from '@app/integrations/records/user';
import { UserRole } from '@app/integrations/records/user-role';

/** What is for members only stays hidden from guests. */
export function roleOf(user: User | null): UserRole {
  return user?.isGuest ? UserRole.guest : UserRole.all;
}

/** The categories that the guest finds on the menu: all of them, or those with something to order now. */
export function listedCategories(categories: Category[], user: User | null, showAll: boolean): Category[] {
  if (!user) return [];
  const visible = availableCategories(visibleTo(categories, roleOf(user)), showAll) ?? [];
  return visible.filter(({ isHidden, products }) => !isHidden && products.length);
}

/** The same for the products of one of them. Null until category and guest are known. */
export function listedProducts(
  category: Category | null | undefined,
  user: User | null,
  showAll: boolean,
): Product[] | null {
  if (!category || !user) return null;
  return availableProducts(visibleTo(category.products, roleOf(user)), showAll) ?? [];
}
