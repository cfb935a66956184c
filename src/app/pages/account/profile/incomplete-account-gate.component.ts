/*
 * Puts the profile page, in its mode for incomplete accounts, under the loyalty logo if the
 * branding yields one. Saving and moving on happen in that inner page. The constructor here only
 * runs SetLoyaltyLocations and starts watching for the member turning into a guest.
 */
import { Component, computed, inject } from '@angular/core';
import { loyaltyLogo } from '@app/records/cms/branding';
import { AppStore } from '@app/actions/app-store';
import { SetLoyaltyLocations } from '@app/actions/user.actions';
import { leaveWithMember } from './leave-with-member';
import { MobileEditPageComponent } from './mobile-edit-page.component';

/** Asks members for missing data before they can order. */
@Component({
  selector: 'app-incomplete-account-gate',
  imports: [MobileEditPageComponent],
  template: `
    @if (logo(); as logo) {
      <img [src]="logo" alt="loyalty logo" />
    }
    <app-mobile-edit-page [isIncompleteProfile]="true" />
  `,
  styles: `
    img {
      display: block;
      max-width: 50%;
      max-height: 100px;
      margin: var(--ov-space-3) auto 0;
    }
  `,
})
export class IncompleteAccountGateComponent {
  private readonly store = inject(AppStore);
  private readonly branding = this.store.selectSignal(({ app }) => app.branding);
  protected readonly logo = computed(() => loyaltyLogo(this.branding()));

  constructor() {
    this.store.tryRun(new SetLoyaltyLocations());
    // Has to be called during construction, because it uses inject() and takeUntilDestroyed()
    // without arguments.
    leaveWithMember();
  }
}
