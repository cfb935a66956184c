export interface PaytronixConfiguration {
  merchant_id: string;
  sandbox_mode: boolean;
  enable_oauth: boolean;
  /** The vendor's site: its login page and its pictures. */
  oauth_base_url: string | null;
  apple_sign_in_integration_id: string | null;
  ios_push_integration_id: string | null;
  android_push_integration_id: string | null;
  /** Limits the loyalty locations to one group. */
  store_group_code: string | null;

  /** Card template of new accounts. */
  enroll_card_template: string | null;
  egift_card_template_code: string | null;
  physical_gift_card_template_code: string | null;
  purchase_gift_cards: boolean;
  purchase_egift_cards: boolean;
  reload_gift_cards: boolean;
  reload_loyalty_balance_via_gift_cards: boolean;
  allow_giftcard_transfer_to_loyalty: boolean;
  /** Environment key of the hosted card fields. */
  spreedly_token: string | null;

  /** Wallet shown as the member's balance. */
  home_wallet_code: number | string | null;
  /** Wallet that counts toward tiers. */
  tier_wallet_code: number | string | null;
  show_tier_progress: boolean;
  loyalty_tiers: LoyaltyTier[] | null;

  enable_checkin_in_store: boolean;
  /** Show the member's code as a barcode first; otherwise as a QR code. */
  show_code_as_barcode: boolean;
  /** Keep members from switching between the two. */
  prevent_code_toggle: boolean;
}

export interface LoyaltyTier {
  label: string;
  /** Value at which the tier is reached. */
  threshold: number | string;
}
