import type { Environment } from './environment.type';

/**
 * Addresses that only the sample backend answers, and samples of what only a deployment knows. `npm start` uses
 * them, too, so the real ones go into `environment.production.ts`: see "Hosting" in docs/architecture.md.
 */
export const sampleBackend = {
  domainAPI: '/api',
  API_KEY_FOR_BROWSER_RELEASE: '',
  platformMapsScript: '/api/maps/maps.js',
  hostedNominatim: '/api/geocoder',
  stripeScript: '',
  oloPayScript: '/api/payments/olo-pay.js',
  spreedlyScript: '/api/payments/spreedly.js',
  tranCloud: {
    address: '',
    login: { user: '', password: '' },
    testLogin: { user: '', password: '' },
    testHost: 'localhost',
  },
  sentryDSN: '',
  couponLinkKey: 5274193,
  kioskGuestEmail: 'kiosk@orvanta.example',
  itwercsGuestEmail: 'guest@orvanta.example',
  spendgoSupport: 'support@spendgo.com',
  personicaSupport: 'support@personica.com',
  tastyIgniterMediaBaseURL: '/api/brinworth-tastyigniter/files/assets/media/uploads/',
  paytronix: {
    fieldsGrantType: 'urn:paytronix:oauth:grant-type:fields',
    facebookIntegration: '',
    appleIntegration: '',
    contentHost: '/api',
    sandboxContentHost: '/api',
    giftRecipientEmail: 'giftcards@orvanta.example',
  },
  punchhOauthPage: '/api/oauth/authorize?',
  punchhOauthPageProd: '/api/oauth/authorize?',
} satisfies Partial<Environment>;
