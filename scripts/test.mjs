// Runs on a fresh clone, where no package is installed yet.
import { installBrowser, installPackages } from './install.mjs';

installPackages();

const { register } = await import('tsx/esm/api');
register();
const { findChromium } = await import('./chromium.ts');
if (!findChromium()) {
  installBrowser();
}
await import('./test.ts');
