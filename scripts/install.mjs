// Brings what a fresh clone lacks. Runs before any package is installed.
import { execSync } from 'node:child_process';
import { statSync } from 'node:fs';

export function installPackages() {
  const installed = statSync('node_modules/.package-lock.json', { throwIfNoEntry: false });
  if (!installed) {
    run('npm ci --no-audit --no-fund');
  } else if (installed.mtimeMs < statSync('package-lock.json').mtimeMs) {
    run('npm install --no-audit --no-fund');
  }
}

/** Debian's own Chromium where the system lets us, else the one that Playwright keeps for itself. */
export function installBrowser() {
  const isDebianRoot = process.getuid?.() === 0 && succeeds('apt-get --version');
  run(
    isDebianRoot
      ? 'apt-get update -q && DEBIAN_FRONTEND=noninteractive apt-get install -y -q --no-install-recommends chromium'
      : 'npx playwright install chromium',
  );
}

function run(command) {
  execSync(command, { stdio: 'inherit' });
}

function succeeds(command) {
  try {
    execSync(command, { stdio: 'ignore' });
    return true;
  } catch {
    return false;
  }
}
