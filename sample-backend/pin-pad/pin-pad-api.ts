import { Hono } from 'hono';
import { HTTPException } from 'hono/http-exception';
import { readBody } from '../read-body';
import { type PinPad, type Press, presses } from './pin-pad';
import { trancloud } from './trancloud';

/**
 * Endpoints for the page that shows the card reader, and for the scripts and services that stand in for the
 * vendors'.
 */
export function pinPadApi(pad: PinPad): Hono {
  const api = new Hono();

  api.get('/', (c) =>
    c.json({ cents: pad.cents, isThere: pad.isThere, till: Object.fromEntries(pad.till), presses }),
  );

  api.post('/press', async (c) => {
    const { press } = await readBody<{ press: Press }>(c);
    if (!presses.includes(press)) throw new HTTPException(400, { message: `Choose one of ${presses}.` });
    pad.press(press);
    return c.body(null, 204);
  });

  api.post('/card', async (c) => {
    const { cents } = await readBody<{ cents: number }>(c);
    return c.json({ press: await pad.askForCard(cents) });
  });

  api.post('/end', (c) => {
    pad.end();
    return c.body(null, 204);
  });

  api.route('/trancloud', trancloud(pad));
  return api;
}
