import { Component, DestroyRef, effect, inject, input } from '@angular/core';
import { KioskTimeoutService } from './kiosk-timeout.service';

/** Part of each page of a kiosk. It notices when the guest has left, which only touches disprove. */
@Component({
  selector: 'app-kiosk-timeout-modal',
  template: '',
  providers: [KioskTimeoutService],
  host: { '(window:click)': 'watch()' },
})
export class KioskTimeoutModalComponent {
  /** Pauses while an order is being placed, since the guest needn't touch anything then. */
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
