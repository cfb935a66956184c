import { failureText } from '@app/core/messages/failure-text';
import { Failure, vendorMessage } from '@app/core/messages/vendor-failure';
import { ProviderError } from '@app/integrations/records/provider-error';

/** What Olo says of its failure. */
export function oloError(failure: unknown): ProviderError {
  return new ProviderError(failureText(failure));
}

/** Only a refusal is in Olo's words. What any other status means, the form says itself. */
export function loginError(failure: Failure): unknown {
  const isRefusal = failure.status === 400 || failure.status === 403;
  return isRefusal && vendorMessage(failure) ? oloError(failure) : failure;
}

export function ssoLoginError(): ProviderError {
  return new ProviderError('SSO Login Error');
}
