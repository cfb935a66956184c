import { getRequestListener } from '@hono/node-server';
import { Hono } from 'hono';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createApi } from './api';
import { sites } from './brands/brands';
import { builtApp } from './built-app';

export interface SampleBackendOptions {
  /** The default is 0, which takes any free port. */
  port?: number;
  /** The folder of the built app, which is then served beside the API. */
  webRoot?: string;
}

export interface SampleBackend {
  url: string;
  port: number;
  close(): Promise<void>;
}

/** Starts the platform's API for the demo brands. Each server has its own state. */
export async function startSampleBackend({
  port = 0,
  webRoot,
}: SampleBackendOptions = {}): Promise<SampleBackend> {
  const app = new Hono();
  let api = createApi(sites);
  // Gives tests a fresh state.
  app.post('/api/test/reset', (c) => {
    api = createApi(sites);
    return c.body(null, 204);
  });
  app.all('/api/*', (c) => api.fetch(c.req.raw, c.env));
  if (webRoot) {
    app.route('/', builtApp(webRoot));
  }

  // Tests run in the same process, so the global Request and Response must not be replaced.
  const server = createServer(getRequestListener(app.fetch, { overrideGlobalObjects: false }));
  server.listen(port, 'localhost');
  await once(server, 'listening');
  const address = server.address() as AddressInfo;

  return {
    url: `http://localhost:${address.port}`,
    port: address.port,
    async close() {
      server.close();
      server.closeAllConnections();
      await once(server, 'close');
    },
  };
}
