/*
 * Lays out the offers it is given as cards, or has the list section say that there are none. It
 * reads nothing itself, so it passes on entries alone, without a failure state or a retry.
 */
import { Component, computed, input } from '@angular/core';
import { Offer } from '@app/records/offer';
import { ListSectionComponent } from './list-section.component';
import { OfferCardComponent } from '@app/pages/loyalty/offers/offer-card.component';

@Component({
  selector: 'app-offers-section',
  imports: [ListSectionComponent, OfferCardComponent],
  template: `
    <app-list-section
      heading="Offers"
      iconKey="offers_navigation_icon"
      icon="bi-tag"
      iconText="Offers"
      emptyHeading="You currently have no offers."
      emptyText="Check back later for new offers!"
      [list]="list"
    >
      <div class="cards">
        @for (offer of offers(); track offer.id) {
          <app-offer-card [offer]="offer" />
        }
      </div>
    </app-list-section>
  `,
  styles: `
    @use 'cards';

    .cards {
      display: grid;
      gap: var(--ov-space-2);
      grid-template-columns: repeat(auto-fill, minmax(250px, 1fr));

      @include cards.strip-on-phones(80%);
    }
  `,
})
export class OffersSectionComponent {
  readonly offers = input<Offer[] | null>([]);

  /**
   * Null has to become an empty list: the empty state needs a length of 0, and null would leave a
   * bare grid.
   */
  protected readonly list = { entries: computed(() => this.offers() ?? []) };
}
