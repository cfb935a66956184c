// Installs the packages for a fresh clone or a changed package-lock.json, and lets the other scripts find the
// Node among them. It runs before any are there, so it uses none.
import { spawnSync } from 'node:child_process';
import { readFileSync, renameSync, rmSync, statSync, symlinkSync } from 'node:fs';

const link = 'node_modules/.bin/node';
// npm writes it once all packages are there.
const record = 'node_modules/.package-lock.json';

// An installation that was interrupted has left nothing to rely on.
if (fileAt(record)) linkNode();
else rmSync(link, { force: true });

if (!isInstalled()) {
  npm(fileAt(record) ? 'install' : 'ci');
  // For a Node that can't require ES modules, npm silently leaves out compiled packages. The project's adds them.
  if (isInstalled() && !process.features.require_module) {
    rmSync(record);
    npm('install');
  }
  if (!isInstalled()) {
    console.error('\nThe packages could not be installed. Does this machine reach the npm registry?');
    process.exitCode = 1;
  }
}

function isInstalled() {
  return fileAt(record)?.mtimeMs >= fileAt('package-lock.json').mtimeMs;
}

/** Runs npm with the project's own Node, if that is there already. */
function npm(command) {
  const node = fileAt(link) ? link : process.execPath;
  const options = ['--no-save', '--no-audit', '--no-fund', '--ignore-scripts', '--loglevel=error'];
  spawnSync(node, ['--no-deprecation', process.env.npm_execpath, command, ...options], { stdio: 'inherit' });
  if (isInstalled()) linkNode();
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
