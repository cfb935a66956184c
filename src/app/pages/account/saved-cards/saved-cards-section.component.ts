import { Component, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { LoyaltySection } from '@app/integrations/records/cms/main-settings';

/** The cards that the member has paid with, and the money in the loyalty account. */
@Component({
  selector: 'app-saved-cards-section',
  imports: [SectionComponent],
  template: `<app-section [heading]="section()?.section_title || 'Saved Payments'" />`,
})
export class SavedCardsSectionComponent {
  readonly section = input<LoyaltySection>();
  /** On phones the cards stand side by side. */
  readonly isResponsive = input(false);
}
