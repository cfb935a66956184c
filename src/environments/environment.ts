import type { Environment } from './environment.type';

export const environment: Environment = {
  debug: false,
  production: false,
  allowConsoleErrors: true,
  domainAPI: '/api',
  API_KEY_FOR_BROWSER_RELEASE: '',
  punchhOauthPage: '/api/oauth/authorize?',
  punchhOauthPageProd: '/api/oauth/authorize?',
};
