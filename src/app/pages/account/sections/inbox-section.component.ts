import { Component } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';

/** The loyalty program's messages, and in the phone app its notifications. */
@Component({
  selector: 'app-inbox-section',
  imports: [SectionComponent],
  template: `<app-section heading="Inbox" />`,
})
export class InboxSectionComponent {}
