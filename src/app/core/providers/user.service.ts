import { Injectable } from '@angular/core';
import { User } from '@app/records/user';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class UserService extends ProviderSelector<'user_provider'> {
  constructor() {
    super('user_provider');
  }

  /**
   * The name under which the app remembers a member; null for guests. Some vendors' ids are tokens, which
   * change, and members can change their e-mail address where the phone number is fixed.
   */
  nameOf(user: User): string | null {
    return user.isGuest ? null : this.fixedFor(user) || user.userID;
  }

  /**
   * Whether this remembered name is the user's. Who lacked the address when it was remembered had the id for a
   * name.
   */
  isNamed(name: string | null, user: User): boolean {
    return !!name && !user.isGuest && [this.fixedFor(user), user.userID].includes(name);
  }

  private fixedFor({ phoneNumber, email }: User) {
    return this.facts().fixesPhoneNumber ? phoneNumber : email;
  }
}
