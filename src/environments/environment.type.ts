export interface Environment {
  debug: boolean;
  production: boolean;
  /** The global error handler prints to the console only when this is on. */
  allowConsoleErrors: boolean;
  /** Where the platform's API answers, without a trailing slash. */
  domainAPI: string;
  /** The maps vendor's browser key; "[App] Initialize Google Maps" replaces it by the brand's own. */
  API_KEY_FOR_BROWSER_RELEASE: string;
  punchhOauthPage: string;
  punchhOauthPageProd: string;
}
