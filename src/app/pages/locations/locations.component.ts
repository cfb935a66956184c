import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { DesktopLocationsComponent } from './desktop-locations.component';
import { MobileLocationsComponent } from './mobile-locations.component';

@Component({
  selector: 'app-locations',
  imports: [DesktopLocationsComponent, MobileLocationsComponent],
  template: `
    @switch (mode.mode) {
      @case ('mobile') {
        <app-mobile-locations />
      }
      @case ('desktop') {
        <app-desktop-locations />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      flex: 1 1 0;
      grid-template: minmax(0, 1fr) / minmax(0, 1fr);
      min-height: 0;
    }
  `,
})
export class LocationsComponent {
  protected readonly mode = inject(ModeService);
}
