// Installs the packages for a fresh clone or a changed package-lock.json, adds what npm has left out, and lets the
// other scripts find the Node among them. It runs before any are there, so it uses none.
import { spawnSync } from 'node:child_process';
import { readFileSync, renameSync, rmSync, statSync, symlinkSync } from 'node:fs';
import { join } from 'node:path';

const link = 'node_modules/.bin/node';
// npm writes it once all packages are there.
const record = 'node_modules/.package-lock.json';
const { arch, platform } = process;
const isMusl = platform === 'linux' && !process.report.getReport().header.glibcVersionRuntime;

linkNode();

if (!isInstalled()) {
  const hadNode = fileAt(link);
  const hasFinished = npm(fileAt(record) ? 'install' : 'ci');
  // Without a word, npm leaves out compiled packages that its Node is too old for. The project's adds them.
  if (!hadNode && fileAt(link) && !isInstalled()) npm('install');
  if (!isInstalled()) {
    console.error(
      hasFinished && !fileAt(link)
        ? `\nThis system needs a newer Node than ${process.version}.`
        : '\nThe packages could not be installed. Does this machine reach the npm registry?',
    );
    process.exitCode = 1;
  }
}

function isInstalled() {
  if (!(fileAt(record)?.mtimeMs >= fileAt('package-lock.json').mtimeMs)) return false;
  const { packages } = JSON.parse(readFileSync('package-lock.json', 'utf8'));
  return Object.keys(packages).every(
    (path) => fileAt(join(path, 'package.json')) || !isNeeded(path, packages[path]),
  );
}

/**
 * Of the optional packages, only those compiled for this machine. Their names tell for which C library, which older
 * npms remove from package-lock.json.
 */
function isNeeded(path, { optional, os, cpu }) {
  return !optional || (`${os} ${cpu}` === `${platform} ${arch}` && path.includes('musl') === isMusl);
}

/** Runs npm with the project's own Node, if that is there already. Answers whether it has succeeded. */
function npm(command) {
  const node = fileAt(link) ? link : process.execPath;
  const options = ['--no-save', '--no-audit', '--no-fund', '--ignore-scripts', '--loglevel=error'];
  // Whatever NODE_ENV or the settings of npm say.
  options.push('--include=dev', '--include=optional');
  const args = ['--no-deprecation', process.env.npm_execpath, command, ...options];
  const { status } = spawnSync(node, args, { stdio: 'inherit' });
  linkNode();
  return status === 0;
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

  // An installation that was interrupted has left nothing to rely on.
  if (!node || !fileAt(record)) {
    rmSync(link, { force: true });
  } else if (fileAt(link)?.ino !== fileAt(node).ino) {
    symlinkSync(node.replace('node_modules', '..'), `${link}-${process.pid}`);
    renameSync(`${link}-${process.pid}`, link);
  }
}

function fileAt(path) {
  return statSync(path, { throwIfNoEntry: false });
}
