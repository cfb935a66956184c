export interface NavbarSettings {
  background_color: string | null;
  icon_color: string | null;
  text_color: string | null;
  mobile_background_color: string | null;
  mobile_icon_color: string | null;
  mobile_text_color: string | null;
  button_color: string | null;
  button_text_color: string | null;
  emphasized_text_color: string | null;
  promotional_button_color: string | null;
  close_button_color: string | null;
  cart_badge_color: string | null;
  cart_badge_text_color: string | null;

  /** Glyph name of the icon font, such as "bag". */
  cart_type: string | null;
  order_button_text: string | null;
  show_order_button: boolean;
  show_price: boolean;
  show_price_in_cart: boolean;
  center_logo: boolean;
  disable_hamburger_menu: boolean;
  /** Keep the bar's content within the centred container. */
  fixed_navbar_width: boolean;
  /** HTML below the brand's own pages. */
  footer: string | null;

  /** The colour of the bar above the navbar with links to the brand's other sites. */
  desktop_brand_background_color: string | null;
  desktop_brand_active_color: string | null;
  additional_links: BrandLink[] | null;
  subnav_links: SubnavLink[] | null;
}

/** Images are addresses here, not file records. */
export interface BrandLink {
  title: string;
  link: string;
  /** Shown in the desktop bar. */
  is_brand_link: boolean;
  is_current_site: boolean;
  desktop_image: string | null;
  desktop_active_image: string | null;
  desktop_active_color: string | null;
  mobile_image: string | null;
  mobile_background_color: string | null;
  mobile_text_color: string | null;
}

export interface SubnavLink {
  name: string;
  link: string | null;
}
