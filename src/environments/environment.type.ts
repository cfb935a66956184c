export interface Environment {
  debug: boolean;
  production: boolean;
  /** The global error handler prints to the console only when this is on. */
  allowConsoleErrors: boolean;
  /** Where the platform's API answers, without a trailing slash. */
  domainAPI: string;
  /** The maps vendor's browser key; "[App] Initialize Google Maps" replaces it by the brand's own. */
  API_KEY_FOR_BROWSER_RELEASE: string;
  /** Where the maps vendor's script lies. */
  googleMapsScript: string;
  /** The same for brands without a key: the platform's own maps; "" where it has none. */
  platformMapsScript: string;
  /** Where the maps vendor's web service finds addresses. */
  googleGeocoder: string;
  /** Where the guests' directions open. */
  googleMapsSite: string;
  /** Where OpenStreetMap's address search answers, without a trailing slash. */
  nominatim: string;
  /** The platform's own service of that kind. */
  hostedNominatim: string;
  /** Whom OpenStreetMap asks to credit. */
  openStreetMapCopyright: string;
  /** Where the tag manager's script lies. */
  tagManagerScript: string;
  /** Where reCAPTCHA's script lies. */
  recaptchaScript: string;
  /** Where Instagram hands out an account's posts, without a trailing slash. */
  instagramAPI: string;
  /** Where Facebook's script for the sign-in lies. */
  facebookScript: string;
  /** Where Datacap's script for card tokens lies. */
  datacapScript: string;
  /** The same for brands that try Datacap out. */
  datacapTestScript: string;
  /** Where the platform keeps Olo Pay's library for card fields and wallets in the browser. */
  oloPayScript: string;
  /**
   * Where Stripe's script for card readers lies. Any browser can open a kiosk's address, so the platform must hand the
   * token of a restaurant's reader only to kiosks that it knows.
   */
  stripeTerminalScript: string;
  /**
   * Datacap's service for pin pads, which kiosks call themselves. Guests of a web site could read what stands here, so
   * fill it only for builds that run on kiosks alone; without, no card is charged.
   */
  tranCloud: {
    /** With a trailing slash. */
    address: string;
    login: Login;
    /** The same for pages on "localhost". */
    testLogin: Login;
    /** A word in the host names on which pin pads are in test mode. */
    testHost: string;
  };
  /** The pin pad that a kiosk looks for until it is told its own: a MAC address without separators. */
  defaultPinPad: string;
  /** Where the accessibility widget's script lies. */
  accessibilityWidgetHost: string;
  /** The platform's own web site, for brands that name no other behind "Powered By". */
  poweredByPage: string;
  /** Where the error monitoring takes reports; it stays off without. */
  sentryDSN: string;
  /** Seven digits, with which the brands' coupon links are made. */
  couponLinkKey: number;
  /** Stands on a kiosk's orders for guests who give no e-mail address; nobody reads it. */
  kioskGuestEmail: string;
  /** Spendgo's web site, with its terms and its privacy policy. */
  spendgoSite: string;
  /** Where these vendors' members ask for the deletion of their account. */
  spendgoSupport: string;
  personicaSupport: string;
  /** Punchh's page for signing in, up to and with its "?": the sandbox's, then the real one. */
  punchhOauthPage: string;
  punchhOauthPageProd: string;
}

interface Login {
  user: string;
  password: string;
}
