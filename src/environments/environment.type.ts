/** What a deployment doesn't need is "". */
export interface Environment {
  /** For developers: also shows restaurants that the CMS hasn't published, and never updates the phone apps. */
  debug: boolean;
  /** False in development and for deployments that are there for testing. */
  production: boolean;
  /** The global error handler prints errors to the console. */
  allowConsoleErrors: boolean;
  /** The address of the platform's API, without a trailing slash: "/api" if the site forwards that. */
  domainAPI: string;
  /** The maps vendor's key for browsers, until the brand's own replaces it. */
  API_KEY_FOR_BROWSER_RELEASE: string;
  /** The maps vendor's script. */
  googleMapsScript: string;
  /** The platform's own script of the same kind, for brands without a key. */
  platformMapsScript: string;
  /** The maps vendor's web service that finds addresses. */
  googleGeocoder: string;
  /** The site that shows guests the way to a restaurant. */
  googleMapsSite: string;
  /** OpenStreetMap's address search, without a trailing slash. */
  nominatim: string;
  /** The platform's own address search of the same kind. */
  hostedNominatim: string;
  /** The page that OpenStreetMap asks to link for its copyright. */
  openStreetMapCopyright: string;
  /** The tag manager's script. */
  tagManagerScript: string;
  /** reCAPTCHA's script. */
  recaptchaScript: string;
  /** The address from which Instagram serves an account's posts, without a trailing slash. */
  instagramAPI: string;
  /** Google's script with the button that saves a loyalty card in Google Wallet. */
  googleWalletScript: string;
  /** Facebook's script for signing in. */
  facebookScript: string;
  /** Datacap's script for card tokens. */
  datacapScript: string;
  /** The same script for brands that are testing Datacap. */
  datacapTestScript: string;
  /** "https://js.stripe.com/v3/", which Olo Pay's library is built on; "" if that brings it along. */
  stripeScript: string;
  /** Olo Pay's library for card fields and wallets in the browser. The platform hosts it. */
  oloPayScript: string;
  /**
   * Spreedly's script for the fields of the card that pays for gift cards. The platform passes it on from
   * the vendor's host, where its path is "/iframe/iframe-v1.min.js".
   */
  spreedlyScript: string;
  /**
   * Stripe's script for card readers. Any browser can open a kiosk's address, so the platform must give the
   * token of a restaurant's reader only to kiosks that it knows.
   */
  stripeTerminalScript: string;
  /**
   * Datacap's service for pin pads, which kiosks call directly. Guests of a web site could read these
   * settings, so fill them in only for builds that run on kiosks alone. Without them no card is charged.
   */
  tranCloud: {
    /** With a trailing slash. */
    address: string;
    login: Login;
    /** The login for pages on "localhost". */
    testLogin: Login;
    /** If a host's name contains this word, its pin pads are in test mode. */
    testHost: string;
  };
  /** The pin pad that a kiosk uses until it is configured: a MAC address without separators. */
  defaultPinPad: string;
  /** The accessibility widget's script. */
  accessibilityWidgetHost: string;
  /** The platform's own site, linked behind "Powered By" unless the brand names another. */
  poweredByPage: string;
  /** The address that takes the reports of the error monitoring. Without it the monitoring is off. */
  sentryDSN: string;
  /** Seven digits with which the codes in the brands' coupon links are encoded. */
  couponLinkKey: number;
  /** Used in a kiosk's orders if the guest gives no e-mail address. Nobody reads it. */
  kioskGuestEmail: string;
  /** The same for itwercs's orders that belong to no account. */
  itwercsGuestEmail: string;
  /** Spendgo's web site, with its terms and its privacy policy. */
  spendgoSite: string;
  /** The e-mail addresses at which these vendors delete a member's account. */
  spendgoSupport: string;
  personicaSupport: string;
  /**
   * The folder with the pictures of the TastyIgniter site. With a trailing slash; the path ends with
   * "/assets/media/uploads/".
   */
  tastyIgniterMediaBaseURL: string;
  paytronix: {
    /** Paytronix's name for signing in with a password or another company's account: a URI from its API. */
    fieldsGrantType: string;
    /** The ids of the brand's integrations with Facebook and Apple, 42 characters each. */
    facebookIntegration: string;
    appleIntegration: string;
    /**
     * The addresses of the rewards' pictures, without a trailing slash: the real one, and that of the
     * sandbox.
     */
    contentHost: string;
    sandboxContentHost: string;
    /** Used as the recipient when asking for the price of gift cards. Nobody reads it. */
    giftRecipientEmail: string;
  };
  /** Punchh's sign-in page up to its "?": the address of the sandbox, then the real one. */
  punchhOauthPage: string;
  punchhOauthPageProd: string;
}

interface Login {
  user: string;
  password: string;
}
