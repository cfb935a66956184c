import { HTTPException } from 'hono/http-exception';

type Reason = 'closed' | 'out of reach' | 'signed out' | 'unwelcome';

/**
 * The shop can't do as it was asked; `message` is a sentence for the guest. Vendors who tell their apps more than
 * that make an answer of their own from it.
 */
export class Refusal extends HTTPException {
  constructor(
    message: string,
    readonly reason?: Reason,
  ) {
    super(400, { message });
  }
}
