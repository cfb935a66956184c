/*
 * Wraps the basket for use as a page of its own, names that page and decides from the store
 * whether prices show.
 */
import { Component, inject } from '@angular/core';
import { namePage } from '@app/core/navigation/name-page';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { AppStore } from '@app/actions/app-store';
import { CartComponent } from './cart.component';

/** The basket as a page, for phones. */
@Component({
  selector: 'app-cart-container-component',
  imports: [CartComponent],
  template: `<app-cart [hidePrice]="hidePrice()" [hideLineItems]="true" />`,
  styleUrl: '../../core/ui/full-page.scss',
  styles: `
    app-cart {
      width: min(100%, var(--ov-page-width) + 2 * var(--ov-space-2));
      margin-inline: auto;
    }
  `,
})
export class CartContainerComponent {
  /**
   * Prices stay visible while there are no settings. Once there are, a show_price_in_cart that is
   * false or missing hides them.
   */
  protected readonly hidePrice = inject(AppStore).selectSignal(
    ({ app: { navbarSettings } }) => !!navbarSettings && !navbarSettings.show_price_in_cart,
  );

  constructor() {
    namePage('Cart', pageSlug('locations'));
  }
}
