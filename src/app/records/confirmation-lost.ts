import { ProviderError } from './provider-error';

/** The payment may have gone through, but this couldn't be found out. */
export class ConfirmationLost extends ProviderError {
  constructor(cause?: unknown) {
    super(
      'We lost the connection before the restaurant could confirm your order. Please check your e-mail for a confirmation before you try again.',
      { cause },
    );
  }
}
