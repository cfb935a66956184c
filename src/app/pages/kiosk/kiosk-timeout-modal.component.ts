import { Component, DestroyRef, effect, inject, input } from '@angular/core';
import { KioskTimeoutService } from './kiosk-timeout.service';

/** Placed on a kiosk's page, it watches whether the guest is still there. Only touches count. */
@Component({
  selector: 'app-kiosk-timeout-modal',
  template: '',
  providers: [KioskTimeoutService],
  host: { '(window:click)': 'watch()' },
})
export class KioskTimeoutModalComponent {
  /** The order is on its way, and nobody has to touch anything. */
  readonly isPaused = input(false);

  private readonly timeouts = inject(KioskTimeoutService);

  constructor() {
    effect(() => this.watch());
    inject(DestroyRef).onDestroy(() => this.timeouts.cancelTimeout());
  }

  protected watch(): void {
    if (this.isPaused()) this.timeouts.pause();
    else this.timeouts.setKioskTimeout();
  }
}
