import { ProviderError } from '@app/integrations/records/provider-error';

/** The vendor takes no changes of the basket any more. The slice is without it by then. */
export class BasketClosed extends ProviderError {}

/** The basket can't go to the other restaurant, and is where and as it was. The guest decides what to do. */
export class MoveRefused extends Error {
  constructor(cause: unknown) {
    super('Error', { cause });
  }
}
