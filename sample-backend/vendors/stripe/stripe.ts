import { Hono } from 'hono';
import type { PinPad } from '../../pin-pad/pin-pad';
import { readBody } from '../../read-body';
import type { Shop } from '../../shop/shop';

interface Intent {
  id: string;
  description: string;
  amount: number;
  status: 'open' | 'succeeded' | 'canceled';
}

/** Stripe Terminal's payments. The cards themselves are read by its script in the browser. */
export function stripe(_shop: Shop, pad: PinPad): Hono {
  const app = new Hono();
  const intents = new Map<string, Intent>();

  app.post('/token', (c) => c.json({ secret: 'sample-connection-token' }));

  app.post('/paymentIntent', async (c) => {
    const { amount } = await readBody<{ amount: number }>(c);
    const id = `pi_${intents.size + 1}`;
    intents.set(id, { id, description: `Kiosk payment ${intents.size + 1}`, amount, status: 'open' });
    // The script in the browser reads the amount from it.
    return c.json({ secret: `${id}_secret_${amount}` });
  });

  app.post('/paymentIntent/capture', async (c) => {
    const intent = intents.get((await readBody<{ id: string }>(c)).id);
    if (intent?.status !== 'open') {
      const code = 'payment_intent_unexpected_state';
      return c.json({
        error: { code, message: 'This payment could not be captured.', payment_intent: intent },
      });
    }
    intent.status = 'succeeded';
    pad.take(intent.amount, intent.id);
    if (pad.losesAnswer) {
      pad.losesAnswer = false;
      return c.json({ message: 'Gateway Timeout' }, 504);
    }
    return c.json(intent);
  });

  app.post('/paymentIntent/refund', async (c) => {
    const { intent_id } = await readBody<{ intent_id: string }>(c);
    const intent = intents.get(intent_id);
    if (!intent || intent.status === 'canceled') {
      return c.json({ error: { code: 'charge_already_refunded', message: 'Nothing is left to refund.' } });
    }
    intent.status = 'canceled';
    pad.till.delete(intent_id);
    return c.json({ id: `re_${intent_id}`, status: 'succeeded' });
  });

  return app;
}
