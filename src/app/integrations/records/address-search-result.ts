/** A place found for what the guest typed. */
export interface AddressSearchResult {
  /** The address on one line. */
  formattedAddress: string | null;
  addressComponents: AddressComponents | null;
  /** What the guest typed. */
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
