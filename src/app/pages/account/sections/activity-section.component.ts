import { Component, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { LoyaltySection } from '@app/integrations/records/cms/main-settings';
import { HistoryEvent } from '@app/integrations/records/history-event';

/** What has happened in the member's loyalty account. */
@Component({
  selector: 'app-activity-section',
  imports: [SectionComponent],
  template: `<app-section [heading]="section()?.section_title || 'Activity'" />`,
})
export class ActivitySectionComponent {
  readonly section = input<LoyaltySection>();
  readonly activity = input<HistoryEvent[] | null>([]);
  /** One section of several, with a way to all of the activity. */
  readonly isDashboard = input(false);
}
