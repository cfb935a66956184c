/*
 * Compares the wanted role with the user in the store to decide whether the projected content is
 * drawn.
 */
import { Component, inject, input } from '@angular/core';
import { UserRole } from '@app/records/user-role';
import { AppStore } from '@app/actions/app-store';

/** Shows its content to members or to guests only. */
@Component({
  selector: 'app-show-for-role',
  template: `
    @if (isShown) {
      <ng-content />
    }
  `,
})
export class ShowForRoleComponent {
  readonly role = input(UserRole.all);

  private readonly user = inject(AppStore).selectSignal(({ user }) => user.user);

  protected get isShown(): boolean {
    const role = this.role();
    // Without a user `isGuest` is undefined. The strict comparisons then fail for both roles,
    // whereas `!isGuest` would take a missing user for a member.
    if (role === UserRole.member) return this.user()?.isGuest === false;
    if (role === UserRole.guest) return this.user()?.isGuest === true;
    return true;
  }
}
