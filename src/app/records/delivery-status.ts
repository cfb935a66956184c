/** The state of a courier's deliveries for an order, in the vendor's own words. */
export interface DeliveryStatus {
  deliveries?: Delivery[];
}

export interface Delivery {
  /** "Scheduled", "Pending", "PickupInProgress", "DeliveryInProgress", "Delivered" or "Canceled". */
  status: string;
  deliveryservice?: string;
  drivername?: string;
  driverphonenumber?: string;
}
