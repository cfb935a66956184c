/*
 * Turns a failed response from Olo into a refusal that the app can act on, or null if it
 * recognises none. Status and codes are checked first, then the message.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Refusal } from '@app/records/refusal';

const unavailable = ' are not available for ';

export function readRefusal({ status, error: answer }: HttpErrorResponse): Refusal | null {
  if (status === 403 && answer?.code === 6) return { kind: 'no-sign-ups' };
  if (answer?.num === 218) return { kind: 'closed' };
  return typeof answer?.message === 'string' ? readMessage(answer.message) : null;
}

/** Olo uses one error code for all other refusals, so only the message tells them apart. */
function readMessage(message: string): Refusal | null {
  const text = message.toLowerCase();
  if (text.includes('invalid authentication token')) return { kind: 'signed-out' };
  if (text.includes('no delivery services')) return { kind: 'no-drivers' };
  // Has to come before the looser "not available" test, which would match too. The original case
  // is searched so that products keep theirs: "Soup, Salad are not available for DriveThru" gives
  // ["Soup", "Salad"].
  if (message.includes(unavailable)) {
    return { kind: 'unavailable', products: message.split(unavailable)[0].split(', ') };
  }
  if (text.includes('not available')) return { kind: 'undeliverable' };
  return text.includes('reward') ? { kind: 'unmet-reward' } : null;
}
