/** What arrival tracking has to know of a guest who drives to the restaurant. */
export interface CarTripRequest {
  /** The number that guest and restaurant see. */
  orderID: string;
  /** The restaurant's name, shown while the phone is tracked. */
  brandName: string;
  /** The destination geofence, by id and tag. */
  externalID: string;
  tagName: string;
  /** When the order is ready. */
  date: Date;
  projectKey: string;
}
