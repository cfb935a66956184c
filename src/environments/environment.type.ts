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
  /** Where the tag manager's script lies. */
  tagManagerScript: string;
  /** Where reCAPTCHA's script lies. */
  recaptchaScript: string;
  /** Where the error monitoring takes reports; it stays off without. */
  sentryDSN: string;
  /** Seven digits, with which the brands' coupon links are made. */
  couponLinkKey: number;
  punchhOauthPage: string;
  punchhOauthPageProd: string;
}
