// Installs the packages for a fresh clone or a changed package-lock.json. It runs before any are there, so it
// uses none.
import { spawnSync } from 'node:child_process';
import { statSync } from 'node:fs';

const installed = statSync('node_modules/.package-lock.json', { throwIfNoEntry: false });
const isOutdated = installed && installed.mtimeMs < statSync('package-lock.json').mtimeMs;

if (!installed || isOutdated) {
  const command = `npm ${isOutdated ? 'install' : 'ci'} --no-audit --no-fund --ignore-scripts --loglevel=error`;
  process.exitCode = spawnSync(command, { shell: true, stdio: 'inherit' }).status ?? 1;
}
