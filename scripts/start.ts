/** Starts the sample backend, and the dev server that hands `/api` on to it. They end together. */
import { fork } from 'node:child_process';
import { watch } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { tsImport } from 'tsx/esm/api';
import type { SampleBackend } from '../sample-backend/server';
import { printAddresses } from './addresses';
import { freePort } from './free-port';

const port = await freePort(Number(process.env['PORT'] ?? 4200));
const backendPort = await freePort(port + 1);

let backend: SampleBackend | undefined;
await startBackend();

let restart: NodeJS.Timeout | undefined;
watch('sample-backend', { recursive: true }, () => {
  clearTimeout(restart);
  restart = setTimeout(startBackend, 100);
});

const devServer = fork(
  'node_modules/@angular/cli/bin/ng.js',
  ['serve', `--port=${port}`, '--proxy-config=proxy.conf.mjs'],
  { env: { ...process.env, SAMPLE_BACKEND: `http://localhost:${backendPort}` } },
);
devServer.once('exit', (exitCode) => process.exit(exitCode ?? 0));
for (const end of ['SIGINT', 'SIGTERM', 'SIGHUP', 'exit']) {
  process.once(end, () => devServer.kill());
}

while (!(await answers())) {
  await wait(300);
}
printAddresses(port);

/** Every import reads the files anew. While they have errors, the last good backend stays. */
async function startBackend() {
  try {
    const server: typeof import('../sample-backend/server') = await tsImport(
      '../sample-backend/server.ts',
      import.meta.url,
    );
    await backend?.close();
    backend = await server.startSampleBackend({ port: backendPort });
  } catch (error) {
    console.error(error);
  }
}

function answers() {
  return fetch(`http://localhost:${port}`).then(
    ({ ok }) => ok,
    () => false,
  );
}
