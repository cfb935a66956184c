import { version } from '../../../../package.json';

export const appPackageManifest = { version };
