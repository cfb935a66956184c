/*
 * Chooses one of four confirmation layouts from the mode that ModeService reports. The chosen
 * layout gets no inputs and reports nothing back, so this wrapper holds no order data. The four
 * cases have no default, so a mode without a case would leave the page empty.
 */
import { Component, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { DesktopConfirmationComponent } from './desktop-confirmation.component';
import { KioskConfirmationComponent } from './kiosk-confirmation.component';
import { MobileConfirmationComponent } from './mobile-confirmation.component';
import { TablesideConfirmationComponent } from './tableside-confirmation.component';

/** Shows a placed order, right after the payment or later from the past orders. */
@Component({
  selector: 'app-confirmation',
  imports: [
    DesktopConfirmationComponent,
    KioskConfirmationComponent,
    MobileConfirmationComponent,
    TablesideConfirmationComponent,
  ],
  template: `
    @switch (modeService.mode) {
      @case ('mobile') {
        <app-mobile-confirmation />
      }
      @case ('desktop') {
        <app-desktop-confirmation />
      }
      @case ('tableside') {
        <app-tableside-confirmation />
      }
      @case ('kiosk') {
        <app-kiosk-confirmation />
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
    }
  `,
})
export class ConfirmationComponent {
  /**
   * The template reads the mode during change detection, so it is protected rather than private.
   */
  protected readonly modeService = inject(ModeService);
}
