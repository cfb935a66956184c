import type { Environment } from './environment.type';

/** What development and production have in common. */
export const common = {
  debug: false,
  domainAPI: '/api',
  API_KEY_FOR_BROWSER_RELEASE: '',
  googleMapsScript: 'https://maps.googleapis.com/maps/api/js',
  platformMapsScript: '/api/maps/maps.js',
  googleGeocoder: 'https://maps.googleapis.com/maps/api/geocode/json',
  googleMapsSite: 'https://www.google.com',
  nominatim: 'https://nominatim.openstreetmap.org',
  hostedNominatim: '/api/geocoder',
  openStreetMapCopyright: 'https://www.openstreetmap.org/copyright',
  tagManagerScript: 'https://www.googletagmanager.com/gtm.js',
  facebookScript: 'https://connect.facebook.net/en_US/sdk.js',
  datacapScript: 'https://token.dcap.com/v1/client',
  datacapTestScript: 'https://token-cert.dcap.com/v1/client',
  oloPayScript: '/api/payments/olo-pay.js',
  defaultPinPad: '000000000000',
  accessibilityWidgetHost: 'https://acsbapp.com',
  poweredByPage: 'https://www.orvanta.com',
  sentryDSN: '',
  couponLinkKey: 5274193,
  kioskGuestEmail: 'kiosk@orvanta.example',
  spendgoSite: 'https://www.spendgo.com',
  punchhOauthPage: '/api/oauth/authorize?',
  punchhOauthPageProd: '/api/oauth/authorize?',
} satisfies Partial<Environment>;
