import { Hono } from 'hono';
import type { ContactRequest } from '@app/records/cms/contact-request';
import { readBody } from './read-body';

/** Takes the messages of the contact form, and lists them. Two addresses are refused, each in its own way. */
export function contact(): Hono {
  const messages: ContactRequest[] = [];
  const api = new Hono();

  api.get('/', (c) => c.json(messages));

  api.post('/', async (c) => {
    const message = await readBody<ContactRequest>(c);
    if (message.Email === 'unwanted@example.com') return c.json({ success: false });
    if (message.Email === 'blocked@example.com') {
      return c.json({ message: 'This address has written too often.' }, 429);
    }
    messages.push(message);
    return c.json({ success: true });
  });

  return api;
}
