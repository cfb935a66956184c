/*
 * Picks the form of the order's place that fits chrome.layout and hands the order on to it. A
 * kiosk gets neither form, and each layout without a case of its own falls to the mobile one.
 */
import { Component, inject, input } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';
import { Order } from '@app/records/order';
import { DesktopNavOrderTypeComponent } from './desktop-nav-order-type.component';
import { MobileNavOrderTypeComponent } from './mobile-nav-order-type.component';

/** Shows how and where the guest gets the order. The bar around it decides what a press opens. */
@Component({
  selector: 'app-nav-order-type',
  imports: [DesktopNavOrderTypeComponent, MobileNavOrderTypeComponent],
  template: `
    @switch (chrome.layout) {
      @case ('desktop') {
        <app-desktop-nav-order-type [order]="order()" />
      }
      @case ('kiosk') {}
      @default {
        <app-mobile-nav-order-type [order]="order()" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
})
export class NavOrderTypeComponent {
  /**
   * Null means that there is no order yet; both forms then show their prompt.
   */
  readonly order = input.required<Order | null>();

  protected readonly chrome = inject(ChromeService);
}
