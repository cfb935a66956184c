import { failureText } from '@app/core/messages/failure-text';
import { Failure, vendorMessage } from '@app/core/messages/vendor-failure';
import { ProviderError } from '@app/records/provider-error';

/** Turns a failure into an error with Olo's message. */
export function oloError(failure: unknown): ProviderError {
  return new ProviderError(failureText(failure));
}

/** Only a refusal has a message of Olo's. For any other status the form has a message of its own. */
export function loginError(failure: Failure): unknown {
  const isRefusal = failure.status === 400 || failure.status === 403;
  return isRefusal && vendorMessage(failure) ? oloError(failure) : failure;
}

export function ssoLoginError(): ProviderError {
  return new ProviderError('SSO Login Error');
}
