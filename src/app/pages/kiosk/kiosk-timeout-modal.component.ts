import { Component, DestroyRef, afterNextRender, inject } from '@angular/core';
import { KioskTimeoutService } from './kiosk-timeout.service';

/** Placed on a kiosk's page, it watches whether the guest is still there. Only touches count. */
@Component({
  selector: 'app-kiosk-timeout-modal',
  template: '',
  host: { '(window:click)': 'timeouts.setKioskTimeout()' },
})
export class KioskTimeoutModalComponent {
  protected readonly timeouts = inject(KioskTimeoutService);

  constructor() {
    afterNextRender(() => this.timeouts.setKioskTimeout());
    inject(DestroyRef).onDestroy(() => this.timeouts.cancelTimeout());
  }
}
