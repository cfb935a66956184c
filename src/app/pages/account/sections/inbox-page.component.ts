/*
 * Shows the inbox section framed by the account page, once the mode is 'mobile' or 'desktop'. With
 * another value of the mode the page renders nothing.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { AccountPageComponent } from '../profile/account-page.component';
import { InboxSectionComponent } from './inbox-section.component';

@Component({
  selector: 'app-inbox',
  imports: [AccountPageComponent, InboxSectionComponent],
  template: `
    @if (mode.mode === 'mobile' || mode.mode === 'desktop') {
      <app-account-page><app-inbox-section /></app-account-page>
    }
  `,
})
export class InboxPageComponent {
  protected readonly mode = inject(ModeService);
}
