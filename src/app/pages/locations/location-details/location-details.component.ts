import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { DesktopLocationDetailsComponent } from './desktop-location-details.component';
import { MobileLocationDetailsComponent } from './mobile-location-details.component';

@Component({
  selector: 'app-location-details',
  imports: [DesktopLocationDetailsComponent, MobileLocationDetailsComponent],
  template: `
    @switch (mode.mode) {
      @case ('mobile') {
        <app-mobile-location-details />
      }
      @case ('desktop') {
        <app-desktop-location-details />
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
export class LocationDetailsComponent {
  protected readonly mode = inject(ModeService);
}
