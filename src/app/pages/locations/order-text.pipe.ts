import { Pipe, PipeTransform } from '@angular/core';
import { Location } from '@app/integrations/records/location';
import { isCollected } from './is-collected';

/** What guests can order from the restaurant right now, as a button says it. */
@Pipe({ name: 'orderText' })
export class OrderTextPipe implements PipeTransform {
  transform(location: Location): string {
    if (!isCollected(location)) return 'Get Delivery';
    return location.isOpen ? 'Order Now' : 'Order Ahead';
  }
}
