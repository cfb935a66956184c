import { Component, input, output } from '@angular/core';
import { Branding } from '@app/integrations/records/cms/branding';
import { Order } from '@app/integrations/records/order';
import { OrderItem } from '@app/integrations/records/order-item';

/** The bar on top of a kiosk’s screens. */
@Component({ selector: 'app-kiosk-navbar', template: '' })
export class KioskNavbarComponent {
  readonly setOrder = input<Order | null>();
  readonly branding = input<Branding | null>();
  readonly isStartOrderPage = input(false);
  readonly isMainPage = input(false);
  readonly canStartOver = input(false);
  readonly canGoBack = input(true);

  readonly editProduct = output<OrderItem>();
  readonly removeProduct = output<OrderItem>();
  readonly incrementItem = output<{ product: OrderItem; quant: number }>();
}
