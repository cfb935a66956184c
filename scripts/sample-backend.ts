/*
 * Starts the sample backend without a web root, on the port that `scripts/start.ts` passes in
 * `PORT`.
 */
import { startSampleBackend } from '../sample-backend/server';

await startSampleBackend({ port: Number(process.env['PORT']) });
