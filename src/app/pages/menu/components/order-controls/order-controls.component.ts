import { Component, input } from '@angular/core';

/** What the guest can set above a menu. */
@Component({ selector: 'app-order-controls', template: '' })
export class OrderControlsComponent {
  readonly isMenu = input(true);
}
