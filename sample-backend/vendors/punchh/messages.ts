/*
 * Shows every member the same fixed messages and remembers what each member did with them. The two
 * message_readerships routes write a state under the member's id and the message's id, and the
 * balance route reads it to leave out deleted messages and mark the read ones. The states are kept
 * in memory only.
 */
import type { PunchhMessage } from '@app/integrations/punchh/punchh-records';
import { Hono } from 'hono';
import { readBody } from '../../read-body';
import type { Shop } from '../../shop/shop';
import { unlessEmpty } from '../unless-empty';
import { memberOf } from './punchh-member';

const texts = [
  { message_id: 1, title: 'Welcome!', body: 'Your first reward is waiting for you.' },
  { message_id: 2, title: 'Taco Tuesday', body: 'Type TACOTUESDAY at the checkout.' },
];

export function messages(shop: Shop): Hono {
  const app = new Hono();
  const created_at = new Date().toISOString();
  /** What became of the messages, by member and message. */
  const states = new Map<string, 'read' | 'deleted'>();

  app.get('/users/balance', (c) => {
    const { id } = memberOf(shop, c);
    const stateOf = (text: { message_id: number }) => states.get(`${id} ${text.message_id}`);
    const left = texts.filter((text) => stateOf(text) !== 'deleted');
    // A read message carries created_at as its read_at, not the moment of reading; unread ones
    // have null.
    const messages = left.map((text): PunchhMessage => ({
      ...text,
      created_at,
      read_at: stateOf(text) ? created_at : null,
    }));
    return c.json({ messages: unlessEmpty(messages) });
  });

  app.post('/message_readerships', async (c) => {
    const { user_rich_notifications } = await readBody<{ user_rich_notifications: string }>(c);
    states.set(`${memberOf(shop, c).id} ${user_rich_notifications}`, 'read');
    return c.json({});
  });

  app.delete('/message_readerships/:id', (c) => {
    // Replaces an earlier 'read', since a message has one state for each member.
    states.set(`${memberOf(shop, c).id} ${c.req.param('id')}`, 'deleted');
    return c.json({});
  });

  return app;
}
