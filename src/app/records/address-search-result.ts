/** A place that was found for a typed text. */
export interface AddressSearchResult {
  /** The address on one line. */
  formattedAddress: string | null;
  addressComponents: AddressComponents | null;
  /** The typed text. */
  searchString?: string;
}

export interface AddressComponents {
  address1: string | null;
  address2: string | null;
  city: string | null;
  state: string | null;
  zipCode: string | null;
  latitude: number | null;
  longitude: number | null;
}
