import { ProviderError } from '@app/records/provider-error';

/** The vendor no longer accepts changes of the basket. By then it has been removed from the slice. */
export class BasketClosed extends ProviderError {}

/** The basket can't move to the other restaurant, and has stayed as it was. The guest decides what to do. */
export class MoveRefused extends Error {
  constructor(cause: unknown) {
    super('Error', { cause });
  }
}
