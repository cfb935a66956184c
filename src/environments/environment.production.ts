import type { Environment } from './environment.type';

export const environment: Environment = {
  debug: false,
  production: true,
  allowConsoleErrors: false,
  domainAPI: '/api',
  API_KEY_FOR_BROWSER_RELEASE: '',
  googleMapsScript: 'https://maps.googleapis.com/maps/api/js',
  tagManagerScript: 'https://www.googletagmanager.com/gtm.js',
  recaptchaScript: 'https://www.google.com/recaptcha/api.js',
  sentryDSN: '',
  couponLinkKey: 5274193,
  punchhOauthPage: '/api/oauth/authorize?',
  punchhOauthPageProd: '/api/oauth/authorize?',
};
