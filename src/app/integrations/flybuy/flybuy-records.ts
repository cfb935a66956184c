/** The stages of the guest's way to the restaurant, as Flybuy names them. */
export enum FlybuyTripStatus {
  CREATED = 'created',
  EN_ROUTE = 'en_route',
  NEARBY = 'nearby',
  ARRIVED = 'arrived',
  WAITING = 'waiting',
  DEPARTED = 'departed',
  /**
   * Read back from the server, this value ends the tracking of an order.
   */
  COMPLETED = 'completed',
}

/**
 * These words go into request bodies and are compared with incoming text, so a changed value
 * alters both what is sent and what is recognised.
 */
export enum FlybuyPickupType {
  CURBSIDE = 'curbside',
  PICKUP = 'pickup',
  DELIVERY = 'delivery',
  DISPATCH = 'dispatch',
  DRIVE_THRU = 'drive_thru',
}

/** The same stages as the phone's tracking plugin reports them. */
export enum TripState {
  /**
   * Without values of their own, the members count from 0: CREATED is 0, IN_TRANSIT 1 and COMPLETE
   * 6. A member added in between would shift the numbers after it away from the plugin's.
   */
  CREATED,
  IN_TRANSIT,
  NEARBY,
  ARRIVED,
  WAITING,
  DEPARTED,
  COMPLETE,
}

export interface FlybuyAnswer<T> {
  data: T;
}

export interface FlybuySite {
  id: number;
}

export interface FlybuyOrder {
  id: number;
  customer_state: FlybuyTripStatus;
}

export interface FlybuyOrderBody {
  data: {
    site_id: number;
    /**
     * Filled from the order's customerFacingID, not from the ID that Flybuy gives the order.
     */
    partner_identifier: string | null;
    customer_name: string;
    customer_phone: string;
    customer_car_color: string | null;
    customer_car_type: string | null;
    pickup_type: FlybuyPickupType;
    /** ISO 8601, in UTC. */
    pickup_window: string | null;
  };
}

export interface FlybuyCustomerBody {
  name?: string;
  phone?: string;
  car_color?: string | null;
  car_type?: string | null;
}

export interface StateChangeEvent {
  order_id: number;
  event_type: 'state_change';
  customer_state: FlybuyTripStatus;
  eta_seconds: number;
}

export interface LocationUpdate {
  longitude: number;
  latitude: number;
  accuracy: number;
  speed: number | null;
}

/**
 * The coordinates sit beside the order's ID, not in an object of their own, so they can be spread
 * into the event.
 */
export interface LocationUpdateEvent extends LocationUpdate {
  order_id: number;
  event_type: 'location_update';
}

export interface CustomerRatingEvent {
  order_id: number;
  event_type: 'customer_rating';
  rating_value: number;
  rating_comments?: string;
}
