/*
 * Joins the shared settings with the sample backend's and marks them as production.
 */
import { common } from './common';
import type { Environment } from './environment.type';
import { sampleBackend } from './sample-backend';

export const environment: Environment = {
  ...common,
  ...sampleBackend,
  production: true,
  allowConsoleErrors: false,
};
