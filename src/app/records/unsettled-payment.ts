import { ProviderError } from './provider-error';

/**
 * The sale at the card reader failed, but the card may have been charged. The caller has to give the money
 * back.
 */
export class UnsettledPayment extends ProviderError {
  constructor(
    readonly paymentID: string,
    options?: ErrorOptions,
  ) {
    super(
      'Your payment could not be confirmed. If your card was charged, you get the money back. Please try again.',
      options,
    );
  }
}
