import { Pipe, PipeTransform } from '@angular/core';
import { isCollected } from '@app/core/geo/is-collected';
import { Location } from '@app/records/location';

/** The text of the order button, which says what guests can order from the restaurant now. */
@Pipe({ name: 'orderText' })
export class OrderTextPipe implements PipeTransform {
  transform(location: Location): string {
    if (!isCollected(location)) return 'Get Delivery';
    return location.isOpen ? 'Order Now' : 'Order Ahead';
  }
}
