/*
 * Wraps the saved cards section in the account page and registers the page as `saved cards`. In a
 * mode other than `mobile` or `desktop` it renders nothing.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { AccountPageComponent } from '../profile/account-page.component';
import { SavedCardsSectionComponent } from './saved-cards-section.component';

@Component({
  selector: 'app-saved-cards',
  imports: [AccountPageComponent, SavedCardsSectionComponent],
  template: `
    @if (mode.mode === 'mobile' || mode.mode === 'desktop') {
      <app-account-page><app-saved-cards-section /></app-account-page>
    }
  `,
})
export class SavedCardsComponent {
  protected readonly mode = inject(ModeService);

  constructor() {
    // Runs at construction whatever the mode is, even when the template stays empty.
    inject(PageService).initialization('saved cards', '');
  }
}
