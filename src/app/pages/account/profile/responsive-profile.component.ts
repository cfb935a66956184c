/*
 * Stacks the saved cards, the brief profile form and the account actions on one page. The store
 * comes from the base class, and the form's `saved` event, which follows a save with no further
 * edits, leads on to the profile page.
 */
import { Component, inject } from '@angular/core';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { SavedCardsSectionComponent } from '@app/pages/account/saved-cards/saved-cards-section.component';
import { AccountActionsComponent } from './account-actions.component';
import { ProfileBaseComponent } from './profile-base.component';
import { ProfileFormComponent } from './profile-form.component';

@Component({
  selector: 'app-responsive-profile',
  imports: [AccountActionsComponent, ProfileFormComponent, SavedCardsSectionComponent],
  template: `
    <h1>Your Profile</h1>
    <!-- The section reads the cards itself, so it is there before they are. -->
    <app-saved-cards-section [isResponsive]="true" [class.d-none]="!savedCards()?.length" />
    <h2 id="editProfileHeader">Edit Profile</h2>
    <app-profile-form kind="brief" (saved)="navigation.navigateToProfilePage()" />
    <app-account-actions />
  `,
  styles: `
    :host {
      display: block;
      padding-block: var(--ov-space-2);
    }

    h2 {
      margin-bottom: var(--ov-space-2);
    }
  `,
  host: { class: 'container' },
})
export class ResponsiveProfileComponent extends ProfileBaseComponent {
  protected readonly navigation = inject(NavigationService);
  /**
   * A missing list and an empty one both give a falsy length, so the section is hidden, though not
   * removed, until there is a card.
   */
  protected readonly savedCards = this.store.selectSignal(({ user }) => user.savedCards);
}
