/**
 * Runs every check and test. Steps that don't depend on each other run at the same time. Only failed ones
 * print their output.
 */
import { spawn } from 'node:child_process';
import { stripVTControlCharacters } from 'node:util';
import { findChromium, installChromium } from './chromium';

const tests = { passed: 0, failed: 0 };
// The tests share the machine with each other and the build.
process.env['TEST_PATIENCE'] = '1';

const build = run('build', 'npm run build');
const browser = findChromium() ? true : run('browser', installChromium);
const results = await Promise.all([
  run('lint', 'npm run lint'),
  run('types', 'npm run types'),
  run('unit tests', 'npm run test:unit'),
  build,
  browser,
  build.then((succeeded) => succeeded && run('size', 'tsx scripts/size.ts')),
  build.then((succeeded) => succeeded && run('phone apps', 'vitest run --root scripts/phone')),
  Promise.all([build, browser]).then(
    (ready) => ready.every(Boolean) && run('browser tests', 'playwright test'),
  ),
]);

console.log(`\n${tests.passed} passed, ${tests.failed} failed`);
process.exitCode = results.every(Boolean) ? 0 : 1;

async function run(name: string, command: string): Promise<boolean> {
  const start = performance.now();
  const { succeeded, output } = await shell(command);
  const seconds = ((performance.now() - start) / 1000).toFixed(1);

  console.log(`${succeeded ? '✓' : '✗'} ${name.padEnd(14)}${seconds.padStart(5)} s  ${summary(output)}`);
  if (!succeeded) {
    console.log(`\n${output.trim()}\n`);
  }
  return succeeded;
}

function shell(command: string): Promise<{ succeeded: boolean; output: string }> {
  const child = spawn(command, { shell: true, stdio: 'pipe' });
  child.stdin.end();
  let output = '';
  child.stdout.on('data', (text) => (output += text));
  child.stderr.on('data', (text) => (output += text));
  return new Promise((resolve) =>
    child.on('close', (code) => resolve({ succeeded: code === 0, output: stripVTControlCharacters(output) })),
  );
}

/** A short result of a successful step: the number of tests, or a size. */
function summary(output: string): string {
  const passed = count(output, 'passed');
  const failed = count(output, 'failed');
  tests.passed += passed;
  tests.failed += failed;
  return passed + failed
    ? `${passed} passed, ${failed} failed`
    : (output.match(/^First download: (.*)/m)?.[1] ?? '');
}

function count(output: string, outcome: string): number {
  return Number(output.match(new RegExp(`^ *(?:Tests .*?)?(\\d+) ${outcome}\\b`, 'm'))?.[1] ?? 0);
}
