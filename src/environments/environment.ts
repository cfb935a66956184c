import { common } from './common';
import type { Environment } from './environment.type';

export const environment: Environment = {
  ...common,
  production: false,
  allowConsoleErrors: true,
  datacapTestScript: '/api/payments/datacap.js',
  recaptchaScript: '/api/scripts/recaptcha.js',
};
