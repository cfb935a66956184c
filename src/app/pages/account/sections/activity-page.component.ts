/*
 * Wraps the activity section in the account page and hands it the activity from the store. In a
 * mode other than `mobile` or `desktop` it renders nothing.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { AppStore } from '@app/actions/app-store';
import { AccountPageComponent } from '../profile/account-page.component';
import { ActivitySectionComponent } from './activity-section.component';

@Component({
  selector: 'app-activity',
  imports: [AccountPageComponent, ActivitySectionComponent],
  template: `
    @if (mode.mode === 'mobile' || mode.mode === 'desktop') {
      <app-account-page><app-activity-section [activity]="activity()" /></app-account-page>
    }
  `,
})
export class ActivityPageComponent {
  protected readonly mode = inject(ModeService);
  /**
   * Stays a live signal, so activity that loads later reaches the section through its input.
   */
  protected readonly activity = inject(AppStore).selectSignal(({ user }) => user.activity);
}
