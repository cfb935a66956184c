/*
 * Shows loyalty events either as a page of their own or as one section of a dashboard. Two sources
 * work together: `read` loads the activity and tells whether it has arrived, while the `activity`
 * input supplies the events to show. The combined `list` hides unwanted types and shortens the
 * rest before the template sees them.
 */
import { Component, OnInit, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { LoyaltySection } from '@app/records/cms/main-settings';
import { HistoryEvent } from '@app/records/history-event';
import { AppStore } from '@app/actions/app-store';
import { SetLoyaltyActivity } from '@app/actions/user.actions';
import { ActivityEventCardComponent } from '@app/pages/loyalty/activity/activity-event-card.component';
import { hasPage } from '@app/pages/loyalty/dashboard-sections';
import { ListSectionComponent } from './list-section.component';
import { shownList } from './shown-list';

/** What has happened in the member's loyalty account. */
@Component({
  selector: 'app-activity-section',
  imports: [ActivityEventCardComponent, ListSectionComponent, RouterLink, SpinnerComponent],
  template: `
    <app-list-section
      iconKey="activity_navigation_icon"
      icon="bi-activity"
      iconText="Activity"
      emptyHeading="Oops, you have no activity."
      emptyText="Check back after placing an order"
      [heading]="section()?.section_title || 'Activity'"
      [isPage]="!isDashboard()"
      [list]="list"
    >
      @if (isDashboard() && hasPage) {
        <a action class="ov-pill" [routerLink]="allActivity">View All Activity</a>
      }
      @if (list.entries(); as events) {
        <div class="ov-card">
          @for (event of events; track $index) {
            <app-activity-event-card [event]="event" />
          }
        </div>
      } @else {
        <p>Loading loyalty activity</p>
        <app-spinner />
      }
    </app-list-section>
  `,
  styles: `
    p {
      text-align: center;
    }
  `,
})
export class ActivitySectionComponent implements OnInit {
  readonly section = input<LoyaltySection>();
  /**
   * The parent has to bind this. With the default empty list no events show, even after the store
   * has loaded some.
   */
  readonly activity = input<HistoryEvent[] | null>([]);
  readonly maxEvents = input<number>();
  /** One section of several, with a way to all of the activity. */
  readonly isDashboard = input(false);

  private readonly page = inject(PageService);
  private readonly read = shownList(
    ({ user }) => user.activity,
    () => new SetLoyaltyActivity(),
    0,
  );
  protected readonly allActivity = pageSlug('activity');
  /**
   * Worked out once, with the mode at creation. The link to all activity needs this and
   * `isDashboard` to be true.
   */
  protected readonly hasPage = hasPage(inject(ModeService).mode, 'activity');
  private readonly hiddenTypes = inject(AppStore).selectSignal(
    ({ app }) => app.mainSettings?.transaction_type_tags,
  );
  /**
   * Only the event's type is lowercased, so a tag has to be in lower case to match: `bonus` hides
   * `Bonus`. Without any tags, each event is shown.
   */
  private readonly isShown = ({ type }: HistoryEvent) => !this.hiddenTypes()?.includes(type.toLowerCase());
  /**
   * Keeps everything from `read` but replaces `entries`. A falsy `read.entries()` passes through
   * and leaves the spinner on, whereas a null `activity` after loading becomes an empty list.
   * Filtering comes before cutting: with a maximum of 2 and events A, B, C, D of which A is
   * hidden, B and C remain. Without a maximum, `slice` keeps them all.
   */
  protected readonly list = {
    ...this.read,
    entries: computed(
      () => this.read.entries() && (this.activity() ?? []).filter(this.isShown).slice(0, this.maxEvents()),
    ),
  };

  /**
   * Inputs aren't set yet in the constructor, so `isDashboard` can first be relied on here. A
   * dashboard section leaves the page's title to its host.
   */
  ngOnInit(): void {
    if (!this.isDashboard()) this.page.initialization('Activity', '');
  }
}
