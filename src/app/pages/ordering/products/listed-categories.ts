import { availableCategories, visibleTo } from '@app/core/pipes/menu';
import { Category } from '@app/integrations/records/menu';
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
