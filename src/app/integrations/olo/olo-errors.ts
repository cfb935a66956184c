import { failureText } from '@app/core/texts/failure-text';
import { ProviderError } from '@app/integrations/records/provider-error';

/** What Olo says of its failure. */
export function oloError(failure: unknown): ProviderError {
  return new ProviderError(failureText(failure));
}

export function ssoLoginError(): ProviderError {
  return new ProviderError('SSO Login Error');
}
