import type { Environment } from './environment.type';

/** Settings that are the same wherever the app runs. */
export const common = {
  debug: false,
  googleMapsScript: 'https://maps.googleapis.com/maps/api/js',
  googleGeocoder: 'https://maps.googleapis.com/maps/api/geocode/json',
  googleMapsSite: 'https://www.google.com',
  nominatim: 'https://nominatim.openstreetmap.org',
  openStreetMapCopyright: 'https://www.openstreetmap.org/copyright',
  tagManagerScript: 'https://www.googletagmanager.com/gtm.js',
  recaptchaScript: 'https://www.google.com/recaptcha/api.js',
  instagramAPI: 'https://graph.instagram.com',
  googleWalletScript: 'https://apis.google.com/js/platform.js',
  facebookScript: 'https://connect.facebook.net/en_US/sdk.js',
  datacapScript: 'https://token.dcap.com/v1/client',
  datacapTestScript: 'https://token-cert.dcap.com/v1/client',
  stripeTerminalScript: 'https://js.stripe.com/terminal/v1/',
  defaultPinPad: '000000000000',
  accessibilityWidgetHost: 'https://acsbapp.com',
  poweredByPage: 'https://www.orvanta.com',
  spendgoSite: 'https://www.spendgo.com',
} satisfies Partial<Environment>;
