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
  styleUrl: '../full-page.scss',
})
export class LocationDetailsComponent {
  protected readonly mode = inject(ModeService);
}
