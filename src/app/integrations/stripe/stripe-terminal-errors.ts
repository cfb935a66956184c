import { StripeError, StripeResult } from '@app/core/platform/stripe-terminal-library';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';

const messages: Record<string, string> = {
  // Not shown to the guest: this code means that the guest took too long.
  terminal_reader_timeout: 'terminal_reader_timeout',
  terminal_location_country_unsupported: 'Terminals cannot be used in the specified country',
  terminal_reader_busy: 'Reader is busy',
  terminal_reader_hardware_fault: 'Reader hardware fault',
  terminal_reader_invalid_location_for_payment: 'Reader is not in a valid location for payment',
  terminal_reader_offline: 'Reader is offline',
};

/** Holds Stripe's answer in the same place as a failed request. */
class StripeRefusal extends ProviderError {
  constructor(readonly error: { error: StripeError }) {
    const { code, message } = error.error;
    super(messages[code ?? ''] ?? message);
  }
}

/** Stripe's library and the platform answer failures with a status of success. This throws them. */
export function handleErrorResponse<T>(result: StripeResult<T>): T {
  const { error } = (result ?? {}) as { error?: StripeError };
  if (error) {
    throw markRefusal(new StripeRefusal({ error }), isGuests(error) ? { kind: 'no-payment' } : null);
  }
  return result as T;
}

/** Another card or another try may help, since the reader itself works. */
function isGuests(error: StripeError): boolean {
  return error.code === 'terminal_reader_timeout' || isDeclined(error);
}

/** No money was reserved on the card. If the error comes with the payment, that one's state decides. */
export function isDeclined({ code, payment_intent }: Partial<StripeError>): boolean {
  const status = payment_intent?.status;
  return status ? status === 'requires_payment_method' : code === 'card_declined';
}

/** Stripe's description of the failure; empty if it doesn't come from Stripe. */
export function stripeError(failure: unknown): Partial<StripeError> {
  return (failure as Partial<StripeRefusal>).error?.error ?? {};
}
