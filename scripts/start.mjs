// Runs on a fresh clone, where no package is installed yet.
import { execSync } from 'node:child_process';
import { statSync } from 'node:fs';

// npm hands on the signals it gets, but may be killed without a chance to.
const parent = process.ppid;
const parentWatch = setInterval(() => {
  if (process.ppid !== parent) {
    clearInterval(parentWatch);
    process.kill(process.pid, 'SIGTERM');
  }
}, 100);

const installed = statSync('node_modules/.package-lock.json', { throwIfNoEntry: false });
if (!installed) {
  execSync('npm ci', { stdio: 'inherit' });
} else if (installed.mtimeMs < statSync('package-lock.json').mtimeMs) {
  execSync('npm install', { stdio: 'inherit' });
}

const { register } = await import('tsx/esm/api');
register();
await import('./start.ts');
