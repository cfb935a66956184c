import type { Environment } from './environment.type';

export const environment: Environment = {
  debug: false,
  production: false,
  allowConsoleErrors: true,
  domainAPI: '/api',
  API_KEY_FOR_BROWSER_RELEASE: '',
  googleMapsScript: 'https://maps.googleapis.com/maps/api/js',
  tagManagerScript: 'https://www.googletagmanager.com/gtm.js',
  recaptchaScript: '/api/scripts/recaptcha.js',
  sentryDSN: '',
  couponLinkKey: 5274193,
  punchhOauthPage: '/api/oauth/authorize?',
  punchhOauthPageProd: '/api/oauth/authorize?',
};
