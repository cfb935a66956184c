/*
 * Lists the cities of a brand's restaurants, grouped by country and state. The static locations
 * come from the store, `citiesByRegion` groups them, and the template walks through the result in
 * three nested loops. Until the store has locations, a spinner takes the place of the list.
 */
import { Component, computed, inject, input } from '@angular/core';
import { SpinnerComponent } from '@app/core/ui/spinner.component';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import { citiesByRegion } from './cities-by-region';

/** The cities in which the brand has restaurants. */
@Component({
  selector: 'app-static-locations',
  imports: [SpinnerComponent],
  template: `
    @if (countries(); as countries) {
      @for (country of countries; track country.name) {
        <section class="container">
          <h2>{{ country.name }}</h2>
          <div>
            @for (state of country.states; track $index) {
              <section>
                <h3>{{ state.name }}</h3>
                <ul>
                  @for (city of state.cities; track city) {
                    <li>{{ city }}</li>
                  }
                </ul>
              </section>
            }
          </div>
        </section>
      }
    } @else {
      <app-spinner />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .container {
      padding-block: var(--ov-space-4);
    }

    h2 {
      margin-bottom: var(--ov-space-3);
      font-family: var(--ov-header-font);
      text-align: center;
      text-transform: uppercase;
    }

    h3 {
      font-size: 1.25rem;
    }

    div {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-3) var(--ov-space-6);
      justify-content: center;
    }

    ul {
      margin: 0;
      padding: 0;
      list-style: none;
    }

    app-spinner {
      margin: var(--ov-space-4) auto;
    }
  `,
})
export class StaticLocationsComponent {
  readonly additionalLocations = input<Location[] | null>(null);

  private readonly locations = inject(AppStore).selectSignal(({ location }) => location.staticLocations);
  /**
   * The grouping is worked out again when the store's locations change. Null or undefined passes
   * through `&&` unchanged, and that is what brings up the spinner. An empty list is truthy, so it
   * does go to `citiesByRegion` and isn't mistaken for one that is still loading.
   */
  protected readonly countries = computed(() => {
    const locations = this.locations();
    return locations && citiesByRegion(locations);
  });
}
