import { ProviderError } from '@app/integrations/records/provider-error';
import { Failure, vendorMessage } from './vendor-failure';

/**
 * What a failure has to say to the guest: the vendor's answer, or a sentence of our own. Other errors speak to
 * developers, and the message of a failed request holds its whole address.
 */
export function failureText(
  failure: unknown,
  otherwise = 'Something went wrong. Please try again momentarily.',
): string {
  if (failure instanceof ProviderError) return failure.message;
  return vendorMessage((failure ?? {}) as Failure) ?? otherwise;
}
