/**
 * Starts the sample backend, and the dev server, which passes `/api` on to it. Both restart when files
 * change, and they end together.
 */
import { fork } from 'node:child_process';
import { setTimeout as wait } from 'node:timers/promises';
import { printAddresses } from './addresses';
import { freePort } from './free-port';

const port = await freePort(Number(process.env['PORT'] ?? 4200), 1);
const backendPort = port + 1;

run('tsx/dist/cli.mjs', ['watch', '--include=sample-backend', 'scripts/sample-backend.ts'], {
  PORT: String(backendPort),
});
run('@angular/cli/bin/ng.js', ['serve', '--proxy-config=proxy.conf.mjs'], {
  PORT: String(port),
  SAMPLE_BACKEND: `http://localhost:${backendPort}`,
  BROWSERSLIST_ENV: 'dev-server',
});

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) {
  process.once(signal, () => process.exit());
}
// If npm is killed, it can't pass the signal on, so this looks whether it is still there.
const npm = process.ppid;
setInterval(() => process.ppid === npm || process.exit(), 500);

while (!(await answers())) {
  await wait(300);
}
printAddresses(port);

function run(program: string, args: string[], settings: NodeJS.ProcessEnv) {
  const child = fork(`node_modules/${program}`, args, { env: { ...process.env, ...settings } });
  child.once('exit', (exitCode) => process.exit(exitCode ?? 0));
  process.once('exit', () => child.kill());
}

function answers() {
  return fetch(`http://localhost:${port}`).then(
    ({ ok }) => ok,
    () => false,
  );
}
