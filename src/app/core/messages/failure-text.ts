import { ProviderError } from '@app/records/provider-error';
import { Failure, vendorMessage } from './vendor-failure';

/**
 * The message of a failure for the guest: the vendor's answer, or the given sentence of ours. The messages of
 * other errors are for developers, and that of a failed request contains its whole address.
 */
export function failureText(
  failure: unknown,
  otherwise = 'Something went wrong. Please try again momentarily.',
): string {
  if (failure instanceof ProviderError && failure.message) return failure.message;
  return vendorMessage((failure ?? {}) as Failure) ?? otherwise;
}
