// Installs the packages for a fresh clone or a changed package-lock.json, and lets the other scripts find the
// Node among them. It runs before any are there, so it uses none.
import { spawnSync } from 'node:child_process';
import { readFileSync, renameSync, rmSync, statSync, symlinkSync } from 'node:fs';

const link = 'node_modules/.bin/node';
const installed = fileAt('node_modules/.package-lock.json');
const isOutdated = installed && installed.mtimeMs < fileAt('package-lock.json').mtimeMs;

// An installation that was interrupted has left nothing to rely on.
if (installed) linkNode();
else rmSync(link, { force: true });
if (!installed || isOutdated) {
  const command = `npm ${isOutdated ? 'install' : 'ci'} --no-audit --no-fund --ignore-scripts --loglevel=error`;
  process.exitCode = spawnSync(command, { shell: true, stdio: 'inherit' }).status ?? 1;
  if (process.exitCode === 0) linkNode();
}

/**
 * The machine's own Node may be too old for today's Angular, so the packages bring one. Older npms don't link it,
 * and newer ones link it even where it can't run, as on Alpine. A right link stays untouched, since other scripts
 * may be starting with it.
 */
function linkNode() {
  const { optionalDependencies } = JSON.parse(readFileSync('package.json', 'utf8'));
  const node = Object.keys(optionalDependencies)
    .map((name) => `node_modules/${name}/bin/node`)
    .find((program) => spawnSync(program, ['--version']).status === 0);

  if (!node) {
    rmSync(link, { force: true });
  } else if (fileAt(link)?.ino !== fileAt(node).ino) {
    symlinkSync(node.replace('node_modules', '..'), `${link}-${process.pid}`);
    renameSync(`${link}-${process.pid}`, link);
  }
}

function fileAt(path) {
  return statSync(path, { throwIfNoEntry: false });
}
