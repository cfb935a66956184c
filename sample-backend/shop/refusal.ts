import { HTTPException } from 'hono/http-exception';

type Reason = 'closed' | 'forgotten' | 'out of reach' | 'signed out' | 'unknown' | 'unwelcome';

/**
 * The shop refuses a request; `message` is written for the guest. Stand-ins whose vendors answer in more
 * detail make their own answer from it.
 */
export class Refusal extends HTTPException {
  constructor(
    message: string,
    readonly reason?: Reason,
  ) {
    super(400, { message });
  }
}
