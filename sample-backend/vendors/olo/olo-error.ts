/*
 * Translates a refusal into an error response with a number and status that the app understands.
 */
import type { Refusal } from '../../shop/refusal';

type Reason = NonNullable<Refusal['reason']>;

/** Olo's own error numbers, as far as the app distinguishes them. */
const numbers: Partial<Record<Reason, number>> = {
  unwelcome: 6,
  'out of reach': 9,
  'signed out': 101,
  closed: 218,
};
/**
 * This goes into the body as an error number and isn't the HTTP status, which is 400 by default.
 */
const anythingElse = 200;
const statuses: Partial<Record<Reason, number>> = { unwelcome: 403, 'signed out': 403, forgotten: 410 };

export function toOloError({ message, reason }: Refusal): Response {
  const num = (reason && numbers[reason]) ?? anythingElse;
  return Response.json({ code: num, num, message }, { status: (reason && statuses[reason]) ?? 400 });
}
