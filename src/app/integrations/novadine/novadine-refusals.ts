import { Refusal } from '@app/records/refusal';

const unavailable = ' are not available for ';

/** NovaDine has no codes for its refusals, so only the message tells them apart. */
export function readRefusal(text: string): Refusal {
  if (text.includes(unavailable)) {
    return { kind: 'unavailable', products: text.split(unavailable)[0].split(', '), text };
  }
  if (/no delivery services/i.test(text)) return { kind: 'no-drivers', text };
  if (/delivery is not available/i.test(text)) return { kind: 'undeliverable', text };
  return { kind: /reward/i.test(text) ? 'unmet-reward' : 'other', text };
}
