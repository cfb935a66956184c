/**
 * Holds a catering switch and its link data; no field may be null.
 */
export interface CateringLink {
  enabled: boolean;
  link: string;
  linkGuest: string;
  clientId: string;
}
