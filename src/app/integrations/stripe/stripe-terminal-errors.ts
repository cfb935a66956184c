import { StripeError, StripeResult } from '@app/core/platform/stripe-terminal-library';
import { ProviderError } from '@app/integrations/records/provider-error';

const messages: Record<string, string> = {
  // Nobody reads this one: it says that the guest took too long.
  terminal_reader_timeout: 'terminal_reader_timeout',
  terminal_location_country_unsupported: 'Terminals cannot be used in the specified country',
  terminal_reader_busy: 'Reader is busy',
  terminal_reader_hardware_fault: 'Reader hardware fault',
  terminal_reader_invalid_location_for_payment: 'Reader is not in a valid location for payment',
  terminal_reader_offline: 'Reader is offline',
};

/** Stripe answers failures like successes, the platform's answers of it included. */
export function handleErrorResponse<T>(result: StripeResult<T>): T {
  const { error } = (result ?? {}) as { error?: StripeError };
  if (error) throw new ProviderError(messages[error.code ?? ''] ?? error.message);
  return result as T;
}
