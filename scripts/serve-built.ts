/*
 * Serves the built app from `www` with the sample backend, after checking that a build is there.
 */
import { existsSync } from 'node:fs';
import { startSampleBackend } from '../sample-backend/server';
import { printAddresses } from './addresses';
import { freePort } from './free-port';

// Checked before a port is sought, so that a forgotten build ends in a hint and a failing exit
// code.
if (!existsSync('www/index.html')) {
  console.error('There is no built app yet: run "npm run build" first.');
  process.exit(1);
}

const { port } = await startSampleBackend({
  port: await freePort(Number(process.env['PORT'] ?? 4200)),
  webRoot: 'www',
});
printAddresses(port);
