import { remembered } from '@app/core/storage/remembered';
import { GroupOrder } from '@app/records/group-order';
import { User } from '@app/records/user';

/**
 * The name that marks a guest's lines in a group order. Members use their own; others type one when they
 * join. Until they leave the group, guests keep the name with which they joined, also after signing in.
 */
export function nameInGroup(user: User | null): string | null {
  return remembered.joinedAs.get() ?? memberName(user) ?? remembered.guestName.get();
}

/** Lets members who joined as guests keep that name in their other tabs. */
export function keepNameInTabs(group: GroupOrder | null, user: User): void {
  const name = remembered.joinedAs.get();
  const member = memberName(user);
  if (group && name && member) {
    remembered.joinedAsInTabs.set({ groupID: group.groupOrderID, name, member });
  }
}

/** The name with which a member joins. Null for guests, who type one. */
export function nameToJoin(groupID: string, user: User | null): string | null {
  const own = memberName(user);
  const joined = remembered.joinedAsInTabs.get();
  return joined?.groupID === groupID && joined.member === own ? joined.name : own;
}

/** Null for guests. */
export function memberName(user: User | null): string | null {
  return user && !user.isGuest ? [user.firstName, user.lastName].filter(Boolean).join(' ') : null;
}
