// Runs on a fresh clone, where no package is installed yet.
import { installPackages } from './install.mjs';

// npm hands on the signals it gets, but may be killed without a chance to.
const parent = process.ppid;
const parentWatch = setInterval(() => {
  if (process.ppid !== parent) {
    clearInterval(parentWatch);
    process.kill(process.pid, 'SIGTERM');
  }
}, 100);

installPackages();

const { register } = await import('tsx/esm/api');
register();
await import('./start.ts');
