import { remembered } from '@app/core/storage/remembered';
import { User } from '@app/records/user';

/**
 * The name that marks a guest's lines in a group order. Members use their own; others type one when they
 * join.
 */
export function nameInGroup(user: User | null): string | null {
  if (!user || user.isGuest) return remembered.guestName.get();
  return [user.firstName, user.lastName].filter(Boolean).join(' ');
}
