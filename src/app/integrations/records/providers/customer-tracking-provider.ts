import { Observable } from 'rxjs';
import { CardDetails } from '../card-details';
import { Order } from '../order';
import { Provider } from './provider-keys';

/** Tells the restaurant that a guest who paid is on the way. */
export interface CustomerTrackingProvider extends Provider {
  /** True when the order is registered with the tracker. */
  connectOrder(order: Order, customerDetails: CardDetails): Observable<boolean>;
  /** Answers the tracker's id of the order or trip. */
  startOrderTracking(): Observable<string>;
  updateCustomerLocation(order: Order, position: CustomerPosition): void;
  notifyOfArrival(): Observable<Order | null>;
  stopTracking(): void;
}

export interface CustomerPosition {
  longitude: number;
  latitude: number;
  accuracy: number;
  speed: number | null;
}
