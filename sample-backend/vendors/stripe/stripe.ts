/*
 * Keeps payment intents in memory and leads each from creation over capture to refund. The pin pad
 * holds the other half of the state: capturing takes the amount there, and refunding removes the
 * payment from its till. An intent has to be created before it can be captured, and it can be
 * captured once.
 */
import { Hono } from 'hono';
import type { PinPad } from '../../pin-pad/pin-pad';
import { readBody } from '../../read-body';
import type { Shop } from '../../shop/shop';

interface Intent {
  id: string;
  description: string;
  amount: number;
  status: 'requires_capture' | 'succeeded';
}

/** Stands in for the payments of Stripe Terminal. Its script in the browser reads the cards. */
export function stripe(_shop: Shop, pad: PinPad): Hono {
  const app = new Hono();
  const intents = new Map<string, Intent>();

  const refuse = (intent?: Intent, code = 'payment_intent_unexpected_state') => ({
    error: { code, message: 'This payment is in no state for that.', payment_intent: intent },
  });

  app.post('/token', (c) => c.json({ secret: 'sample-connection-token' }));

  app.post('/paymentIntent', async (c) => {
    const { amount } = await readBody<{ amount: number }>(c);
    // Intents are never removed from the map, so its size gives a fresh number: `pi_1`, then
    // `pi_2`.
    const number = intents.size + 1;
    const id = `pi_${number}`;
    intents.set(id, {
      id,
      description: `Kiosk payment ${number}`,
      amount,
      status: 'requires_capture',
    });
    // The script in the browser reads the amount from the secret.
    return c.json({ secret: `${id}_secret_${amount}` });
  });

  app.post('/paymentIntent/capture', async (c) => {
    const intent = intents.get((await readBody<{ id: string }>(c)).id);
    // This also catches an unknown id, for which `intent` is undefined.
    if (intent?.status !== 'requires_capture') return c.json(refuse(intent));
    await pad.take(intent.amount, intent.id);
    // Set only after the pad is done. If `take` throws, the intent can still be captured.
    intent.status = 'succeeded';
    // Plays a lost answer once: the payment has been taken, but the caller sees a 504. Capturing
    // again is then refused with an intent that says `succeeded`.
    if (pad.losesAnswer) {
      pad.losesAnswer = false;
      return c.json({ message: 'Gateway Timeout' }, 504);
    }
    return c.json(intent);
  });

  app.post('/paymentIntent/refund', async (c) => {
    const intent = intents.get((await readBody<{ intent_id: string }>(c)).intent_id);
    if (intent && pad.till.delete(intent.id)) return c.json({ id: `re_${intent.id}`, status: 'succeeded' });
    // A refund leaves the status at `succeeded`, so a captured intent that is no longer in the
    // till counts as refunded. For others, undefined selects the default code.
    return c.json(refuse(intent, intent?.status === 'succeeded' ? 'charge_already_refunded' : undefined));
  });

  return app;
}
