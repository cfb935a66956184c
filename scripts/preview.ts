/*
 * Serves the built app from `www` with the sample backend, and prints the addresses for the port
 * that the server reports.
 */
import { startSampleBackend } from '../sample-backend/server';
import { printAddresses } from './addresses';
import { freePort } from './free-port';

const { port } = await startSampleBackend({
  port: await freePort(Number(process.env['PORT'] ?? 4200)),
  webRoot: 'www',
});
printAddresses(port);
