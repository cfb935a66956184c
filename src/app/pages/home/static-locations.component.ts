import { Component, computed, inject, input } from '@angular/core';
import { SectionComponent } from '@app/core/ui/section.component';
import { Location } from '@app/integrations/records/location';
import { AppStore } from '@app/actions/app-store';

/** The cities in which the brand has restaurants. */
@Component({
  selector: 'app-static-locations',
  imports: [SectionComponent],
  template: `
    <app-section class="container" heading="Locations">
      <ul>
        @for (city of cities(); track city) {
          <li>{{ city }}</li>
        }
      </ul>
    </app-section>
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
