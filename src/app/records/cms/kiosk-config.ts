/** One kiosk: where it stands and its pin pad. */
export interface KioskConfig {
  kiosk_id: number | string;
  location_id: number;
  pin_pad_provider: 'stripe' | 'datacap' | null;
  /** Stripe: the reader's id. Datacap: the pad's MAC or IP address. */
  device_address: string | null;
  /** `device_address` is an IP address. */
  mac_or_ip: boolean;
  pin_pad_type: 'lane3000' | 'link2500' | null;
}
