/*
 * Joins the shared settings with the sample backend's for development, and leads several outside
 * scripts and services through paths under "/api".
 */
import { common } from './common';
import type { Environment } from './environment.type';
import { sampleBackend } from './sample-backend';

/**
 * Later entries win over the spreads. These are shallow, so `tranCloud` and `paytronix` spread
 * their sample objects again to keep fields such as `testHost`.
 */
export const environment: Environment = {
  ...common,
  ...sampleBackend,
  production: false,
  allowConsoleErrors: true,
  instagramAPI: '/api/instagram',
  googleWalletScript: '/api/scripts/google-wallet.js',
  datacapTestScript: '/api/payments/datacap.js',
  stripeTerminalScript: '/api/payments/stripe-terminal.js',
  tranCloud: {
    ...sampleBackend.tranCloud,
    address: '/api/pin-pad/trancloud/',
    // The sample backend accepts any user and password.
    testLogin: { user: 'sample', password: 'sample' },
  },
  paytronix: {
    ...sampleBackend.paytronix,
    facebookIntegration: 'sample-facebook-integration',
    appleIntegration: 'sample-apple-integration',
  },
  recaptchaScript: '/api/scripts/recaptcha.js',
};
