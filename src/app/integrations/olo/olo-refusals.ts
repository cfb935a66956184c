import { Refusal } from '@app/records/refusal';

const unavailable = ' are not available for ';

/** Olo uses one error code for most refusals, so only the message tells them apart. */
export function readRefusal(message: string): Refusal | null {
  const text = message.toLowerCase();
  if (text.includes('invalid authentication token')) return { kind: 'signed-out' };
  if (text.includes('no delivery services')) return { kind: 'no-drivers' };
  if (message.includes(unavailable)) {
    return { kind: 'unavailable', products: message.split(unavailable)[0].split(', ') };
  }
  if (text.includes('not available')) return { kind: 'undeliverable' };
  return text.includes('reward') ? { kind: 'unmet-reward' } : null;
}
