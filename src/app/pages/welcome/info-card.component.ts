import { Component, computed, input, linkedSignal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { LocalTimePipe } from '@app/core/time/local-time.pipe';
import { Location } from '@app/records/location';
import { todaysPickup } from '@app/pages/location-card/pickup-window';

/** The restaurant of the current order. A tap opens its phone number and today's hours. */
@Component({
  selector: 'app-info-card',
  imports: [LocalTimePipe, RouterLink],
  templateUrl: './info-card.component.html',
  styleUrl: './info-card.component.scss',
  host: { '[class.ov-card]': '!!location()' },
})
export class InfoCardComponent {
  readonly location = input<Location | null>(null);
  /** If true, the details are folded away. */
  readonly expand = input(true);

  protected readonly isFolded = linkedSignal(() => this.expand());
  protected readonly hours = computed(() => {
    const location = this.location();
    return location && todaysPickup(location);
  });
  /** Without its first blank. */
  protected readonly phoneLink = computed(
    () => `tel:${(this.location()?.phoneNumber ?? '').replace(' ', '')}`,
  );
  protected readonly locationsRoute = pageSlug('locations');
}
