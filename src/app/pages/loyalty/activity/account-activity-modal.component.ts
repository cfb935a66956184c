/*
 * Lists the loyalty events from the user part of the store, one card for each, or an empty state
 * with an icon when there are none. It only reads: it starts no request itself, and the list
 * follows the store when the events there change.
 */
import { Component, inject } from '@angular/core';
import { CustomIconComponent } from '@app/core/ui/custom-icon.component';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SheetPageComponent } from '@app/core/ui/sheet-page.component';
import { AppStore } from '@app/actions/app-store';
import { ActivityEventCardComponent } from './activity-event-card.component';

/** What has happened in the member's loyalty account, in a sheet. */
@Component({
  selector: 'app-account-activity-modal',
  imports: [ActivityEventCardComponent, CustomIconComponent, EmptyStateComponent, SheetPageComponent],
  template: `
    <app-sheet-page heading="Rewards">
      <h1>Account Activity</h1>
      @if (activity()?.length) {
        <div class="ov-card">
          @for (event of activity(); track $index) {
            <app-activity-event-card [event]="event" />
          }
        </div>
      } @else {
        <app-empty-state>
          <app-custom-icon
            default="bi-activity"
            customIconKey="activity_navigation_icon"
            altText="Activity"
            color="var(--ov-accent-text)"
            [size]="88"
          />
          <h2>You don't have any activity</h2>
          <p>Check back later to see your account activity</p>
        </app-empty-state>
      }
    </app-sheet-page>
  `,
  styles: `
    h1 {
      margin-bottom: var(--ov-space-2);
      font-size: 1.5rem;
    }
  `,
})
export class AccountActivityModalComponent {
  /**
   * A missing list and an empty one both lead to the empty state, as the template only tests the
   * length. Cards are tracked by position: when a new event is put in front, the existing cards
   * get other events instead of moving.
   */
  protected readonly activity = inject(AppStore).selectSignal(({ user }) => user.activity);
}
