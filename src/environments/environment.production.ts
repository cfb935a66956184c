import { common } from './common';
import type { Environment } from './environment.type';

export const environment: Environment = {
  ...common,
  production: true,
  allowConsoleErrors: false,
  recaptchaScript: 'https://www.google.com/recaptcha/api.js',
};
