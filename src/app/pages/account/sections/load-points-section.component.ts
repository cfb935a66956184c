import { Component, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { LoyaltySection } from '@app/integrations/records/cms/main-settings';

/** Earns points with the code on a receipt. */
@Component({
  selector: 'app-load-points-section',
  imports: [SectionComponent],
  template: `<app-section [heading]="section()?.section_title || 'Load Points'" />`,
})
export class LoadPointsSectionComponent {
  readonly section = input<LoyaltySection>();
}
