import { Component, input } from '@angular/core';
import { Order } from '@app/integrations/records/order';

/** The basket beside or below a menu. */
@Component({ selector: 'app-cart', template: '' })
export class CartComponent {
  readonly setOrder = input<Order | null>();
  readonly currencyCode = input('USD');
  readonly hidePrice = input(false);
  readonly hideLineItems = input(false);
  readonly hideCheckoutButton = input(false);
}
