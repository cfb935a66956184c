import { Component, computed, inject, input } from '@angular/core';
import { Location } from '@app/integrations/records/location';
import { AppStore } from '@app/store/catalogue/app-store';

/** The cities in which the brand has restaurants. */
@Component({
  selector: 'app-static-locations',
  template: `
    <section class="container py-4">
      <h2>Locations</h2>
      <ul>
        @for (city of cities(); track city) {
          <li>{{ city }}</li>
        }
      </ul>
    </section>
  `,
})
export class StaticLocationsComponent {
  readonly additionalLocations = input<Location[] | null>(null);

  private readonly locations = inject(AppStore).selectSignal(({ location }) => location.staticLocations);
  protected readonly cities = computed(() => {
    const cities = this.locations()?.map(({ address: { city, state } }) => `${city}, ${state}`);
    return [...new Set(cities)].sort();
  });
}
