import { remembered } from '@app/core/storage/remembered';
import { User } from '@app/records/user';

/**
 * The name that marks a guest's lines in a group order. Members use their own; others type one when they
 * join. Until they leave the group, guests keep the name with which they joined, also after signing in.
 */
export function nameInGroup(user: User | null): string | null {
  return remembered.joinedAs.get() ?? memberName(user) ?? remembered.guestName.get();
}

/** Null for guests. */
export function memberName(user: User | null): string | null {
  return user && !user.isGuest ? [user.firstName, user.lastName].filter(Boolean).join(' ') : null;
}
