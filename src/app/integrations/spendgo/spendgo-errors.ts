import { failureText } from '@app/core/messages/failure-text';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { ProviderError } from '@app/records/provider-error';
import { SpendgoMemberStatus } from './spendgo-records';

/** Why somebody with this status can't sign in; null if they may try. */
export function statusError(status: SpendgoMemberStatus): Error | null {
  switch (status) {
    case SpendgoMemberStatus.WAITING_FOR_EMAIL_VALIDATION:
      return named(
        'Waiting for Email Verification',
        'Your account email is still pending verification. Please check your inbox for the verification email.',
      );
    case SpendgoMemberStatus.NOT_FOUND:
      return named('Member Not Found', 'An account with this email could not be found.');
    default:
      return null;
  }
}

/** Only refusals are worded here. For a lost connection the form has its own message. */
export function loginError(failure: Failure): unknown {
  switch (failure.status) {
    case 401:
      return named('Incorrect Info Entered', 'Email or Password Incorrect', failure);
    case 404:
      // Without a cause, since Spendgo gives no reason, and that would look like a lost answer.
      return named('Member Not Found', 'An account with this email could not be found');
    default:
      return isUnanswered(failure) ? failure : named('Unknown Error', failureText(failure), failure);
  }
}

/** If Spendgo didn't answer at all, the address may well be right. */
export function passwordResetError(failure: Failure): unknown {
  if (!failure.status) return failure;
  return named(
    'Unknown/Invalid Email',
    'The email you entered could not be found in our system. If you believe this is an error, please check your spelling and try again.',
    failure,
  );
}

/** For refused sign-ups. After a lost answer the caller looks whether the account exists, so it stays as it is. */
export function spendgoErrorToOrvantaError(failure: Failure): object {
  console.warn(failure);
  return isUnanswered(failure) ? failure : new ProviderError(failureText(failure), { cause: failure });
}

function named(name: string, message: string, cause?: Failure): Error {
  return Object.assign(new ProviderError(message, { cause }), { name });
}
