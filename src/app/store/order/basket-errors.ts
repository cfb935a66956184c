import { ProviderError } from '@app/records/provider-error';

/** The vendor no longer accepts changes of the basket. By then it is no longer in the slice. */
export class BasketClosed extends ProviderError {}

/** The vendor has forgotten the basket. `wasFilled` tells whether the guest loses products with it. */
export class BasketExpired extends BasketClosed {
  constructor(readonly wasFilled: boolean) {
    super('Your order has expired. Please start a new one.');
  }
}

/** The basket can't move to the other restaurant, and has stayed as it was. The guest decides what to do. */
export class MoveRefused extends Error {
  constructor(cause: unknown) {
    super('Error', { cause });
  }
}
