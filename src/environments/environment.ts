import { common } from './common';
import type { Environment } from './environment.type';

export const environment: Environment = {
  ...common,
  production: false,
  allowConsoleErrors: true,
  recaptchaScript: '/api/scripts/recaptcha.js',
};
