import { Failure } from '@app/core/messages/vendor-failure';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal, refusalOf } from '@app/records/refusal';
import { readRefusal } from './novadine-refusals';

const registered =
  'This email has already been registered.  Please use a different email address or enter your password to continue.';
const registeredHere =
  'This email has already been registered. Please use a different email address or log in to continue.';

/** An error with NovaDine's own words. If there are none, the failure stays as it is, and the page words it. */
export function novadineError(failure: Failure): Failure {
  const refusal = refusalOf(failure);
  if (!refusal?.text || failure instanceof ProviderError) return failure;
  return markRefusal(new ProviderError(refusal.text, { cause: failure }), refusal);
}

/** NovaDine also reports errors in answers that look like a success. */
export function toProviderError(errors: string[]): ProviderError {
  const text = errors.join(', ');
  return markRefusal(new ProviderError(text), readRefusal(text));
}

export const loginError = novadineError;

export function regNewCustErr(failure: Failure): Failure {
  if (failure.status === 404) {
    return new ProviderError('Cannot reach ordering server. Please try again momentarily.', {
      cause: failure,
    });
  }
  return isRegistered(failure)
    ? new ProviderError(registeredHere, { cause: failure })
    : novadineError(failure);
}

/** NovaDine refuses to register an e-mail address twice. */
export function isRegistered(failure: Failure): boolean {
  return refusalOf(failure)?.text === registered;
}
