import { Component, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { Offer } from '@app/integrations/records/offer';

@Component({
  selector: 'app-offers-section',
  imports: [SectionComponent],
  template: `<app-section heading="Offers" />`,
})
export class OffersSectionComponent {
  readonly offers = input<Offer[] | null>([]);
}
