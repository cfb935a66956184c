export interface DatacapConfiguration {
  /** Key of the card token script. */
  web_token: string | null;
  sandbox_mode: boolean;
  /** Merchant ids and pin pad ids by location id. */
  location_ecomm_mids: Record<string, string> | null;
  location_ecomm_tids: Record<string, string> | null;
}
