/*
 * Shows the restaurants in the layout for the current mode. When the mode changes, one layout is
 * destroyed and the other created, and a mode other than these two shows nothing.
 */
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
  styleUrl: '../../core/ui/full-page.scss',
})
export class LocationsComponent {
  protected readonly mode = inject(ModeService);
}
