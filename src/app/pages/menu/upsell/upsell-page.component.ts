/*
 * Picks one of three layouts for the product suggestions by the mode that ModeService reports.
 * Only 'mobile' and 'tableside' have a case of their own, so any other mode, such as 'kiosk', gets
 * the desktop layout. The page hands no inputs to the layout it picks.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { keepFocus } from '@app/core/ui/keep-focus';
import { DesktopUpsellComponent } from './desktop-upsell.component';
import { MobileUpsellComponent } from './mobile-upsell.component';
import { TablesideUpsellComponent } from './tableside-upsell.component';

@Component({
  selector: 'app-upsell',
  imports: [DesktopUpsellComponent, MobileUpsellComponent, TablesideUpsellComponent],
  template: `
    @switch (modeService.mode) {
      @case ('mobile') {
        <app-mobile-upsell />
      }
      @case ('tableside') {
        <app-tableside-upsell />
      }
      @default {
        <app-desktop-upsell />
      }
    }
  `,
  styleUrl: '../../../core/ui/full-page.scss',
})
export class UpsellPageComponent {
  protected readonly modeService = inject(ModeService);

  constructor() {
    // A menu that was published anew has other cards.
    keepFocus();
  }
}
