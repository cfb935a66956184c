import { Observable } from 'rxjs';
import { CardDetails } from '../card-details';
import { Order } from '../order';
import { Provider } from './provider-keys';

/** Tells the restaurant that a guest who has paid is on the way. */
export interface CustomerTrackingProvider extends Provider {
  /** The guest is asked first. Otherwise the restaurant only learns of the order. */
  readonly followsPhone: boolean;
  /** Answers true if the tracking service has taken the order. */
  connectOrder(order: Order, customerDetails: CardDetails): Observable<boolean>;
  /** Answers the id of the order or trip at the tracking service. */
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
