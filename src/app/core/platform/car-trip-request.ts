/** The data that arrival tracking needs when a guest drives to the restaurant. */
export interface CarTripRequest {
  /** The number that the guest and the restaurant see. */
  orderID: string;
  /** The restaurant's name, shown while the phone is tracked. */
  brandName: string;
  /** The id and tag of the geofence around the restaurant. */
  externalID: string;
  tagName: string;
  /** The time at which the order is ready. Null if the kitchen waits for the guest. */
  date: Date | null;
  projectKey: string;
}
