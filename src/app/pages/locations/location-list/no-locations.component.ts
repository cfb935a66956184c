import { Component, inject, input } from '@angular/core';
import { LocationFinderService } from '@app/pages/locations/location-finder.service';
import { Branding } from '@app/integrations/records/cms/branding';

/** In the place of a list that has nothing to show. */
@Component({
  selector: 'app-no-locations',
  template: `
    @if (branding()?.favicon; as logo) {
      <img [src]="logo.data.full_url" alt="Empty Location List Image" />
    }
    <h2>Use Location Search</h2>
    <p>{{ locations.infoMessage }}</p>
  `,
  styles: `
    :host {
      /* Doesn't flash up where the search begins by itself. */
      animation: appear 0.2s 0.3s backwards;
    }

    img {
      width: 100px;
      height: 100px;
      object-fit: contain;
    }

    h2 {
      margin: 0;
      font-weight: 700;
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
  host: { class: 'ov-message', role: 'status' },
})
export class NoLocationsComponent {
  readonly branding = input<Branding | null>(null);

  protected readonly locations = inject(LocationFinderService);
}
