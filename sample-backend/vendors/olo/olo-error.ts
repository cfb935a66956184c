import type { Refusal } from '../../shop/refusal';

/** Olo's own error numbers, as far as the app distinguishes them. */
const numbers = { unwelcome: 6, 'out of reach': 9, 'signed out': 101, closed: 218 };
const anythingElse = 200;

export function toOloError({ message, reason }: Refusal): Response {
  const num = reason ? numbers[reason] : anythingElse;
  const isForbidden = reason === 'unwelcome' || reason === 'signed out';
  return Response.json({ code: num, num, message }, { status: isForbidden ? 403 : 400 });
}
