import { getRequestListener } from '@hono/node-server';
import { Hono } from 'hono';
import { once } from 'node:events';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createApi } from './api';
import { brands } from './brands/brands';
import { builtApp } from './built-app';

export interface SampleBackendOptions {
  /** 0, the default, takes any free port. */
  port?: number;
  /** Folder of the built app, to be served beside the API. */
  webRoot?: string;
}

export interface SampleBackend {
  url: string;
  port: number;
  close(): Promise<void>;
}

/** Starts the platform's API for the demo brands. Every server started has a state of its own. */
export async function startSampleBackend({
  port = 0,
  webRoot,
}: SampleBackendOptions = {}): Promise<SampleBackend> {
  const app = new Hono();
  let api = createApi(brands);
  // Tests begin where nothing has happened yet.
  app.post('/api/test/reset', (c) => {
    api = createApi(brands);
    return c.body(null, 204);
  });
  app.all('/api/*', (c) => api.fetch(c.req.raw, c.env));
  if (webRoot) {
    app.route('/', builtApp(webRoot));
  }

  // The global Request and Response stay as they are: tests run in the same process.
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
