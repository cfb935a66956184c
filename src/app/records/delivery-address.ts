/** The address to which a delivery or dispatch order is sent. */
export interface DeliveryAddress {
  address1: string;
  /** Building, suite or apartment; "" when there is none. */
  address2: string;
  city: string;
  state: string | null;
  zipCode: string;
  latitude: number | null;
  longitude: number | null;
  /** Instructions for the driver. */
  specialInstructions: string | null;
}

/** Where the driver goes, for comparisons. What the driver is told doesn't count. */
export function destinationOf({ address1, address2, zipCode }: DeliveryAddress): string {
  return [address1, address2 || '', zipCode].join('\n').toLowerCase();
}
