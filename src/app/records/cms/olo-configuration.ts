export interface OloConfiguration {
  /** The phone app shows Olo's hosted ordering site instead of its own ordering pages. */
  wrap_olo_serve: boolean;
  /** Host and path of that site, without scheme. */
  olo_serve_url: string | null;
  show_hidden_locations: boolean;
  hide_gift_card_pin: boolean;
  gift_card_mask: string | null;
}
