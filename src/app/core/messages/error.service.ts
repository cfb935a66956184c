/*
 * Turns a failure into the sentence that a guest reads. Fixed sentences are chosen by error class,
 * status, refusal mark or message; what is left can go to failureText(), which prefers the
 * vendor's words to the sentence passed in. The ordering methods get there through
 * orderingError(), which words a 404 first. No state is kept, so the order of the tests within a
 * method decides which sentence wins if several fit.
 */
import { Injectable } from '@angular/core';
import { ProviderError } from '@app/records/provider-error';
import { isRefused, refusalOf } from '@app/records/refusal';
import { failureText } from './failure-text';
import { Failure, failureShape, vendorMessage } from './vendor-failure';

const loginUnreachable = 'Cannot reach login server. Please try again momentarily.';
const orderingUnreachable = 'Cannot reach ordering server. Please try again momentarily.';
/** Shown if a reward fails and the vendor gives no reason. */
export const unexplainedReward =
  'There was an error applying your reward. Please wait a minute and try again. If the issue persists please contact us.';
/**
 * Has no full stop because registerError searches for it within longer messages;
 * locationRewardsError adds the stop for its exact comparison.
 */
const locationMissing = 'Please select a location to see your rewards';

/**
 * Compared with the whole message, so a longer text that contains one of these doesn't count as
 * declined.
 */
const declined = ['A duplicate transaction has been submitted.', 'This transaction has been declined.'];

/**
 * Words the failures of those parts of the app that have sentences of their own; `failureText()` words all
 * others. An error that is already written for the guest is shown unchanged.
 */
@Injectable({ providedIn: 'root' })
export class ErrorService {
  readonly getProvider = failureShape;

  loginError(failure: unknown): string {
    if (failure instanceof ProviderError) return failure.message;
    const error = failure as Failure;
    if (error.status === 401) return 'The username and/or password entered is incorrect.';
    if (error.status === 404) return loginUnreachable;
    // At 400 without a vendor's message the left side is undefined, at 500 it is false, and both
    // lead to the general sentence.
    return (
      (error.status === 400 && vendorMessage(error)) ||
      'Error logging in. Please check your username and password and try again. If the issue persists, please contact us.'
    );
  }

  /** Answers "" if there is nothing to tell the guest. */
  registerError(failure: unknown): string {
    if (failure instanceof ProviderError) return failure.message;
    const error = failure as Failure;
    // Silences plain errors only: a ProviderError with the same text has already been returned
    // above.
    if (error.message?.includes(locationMissing)) return '';

    const { status } = error;
    const refusal = refusalOf(failure);
    if (refusal?.kind === 'no-sign-ups') {
      return 'Sorry, we are not able to accept new registrations at this time. Please order as a guest.';
    }
    if (status === 404) return loginUnreachable;
    // If the answer names conflictingFields, its shape is 'paytronix', so a 422 goes on to the
    // refusal below, which can list the fields.
    if (status === 422 && failureShape(error) === 'other') {
      return 'An account with this info already exists. Either sign in instead, or else use different info.';
    }
    if (refusal?.kind === 'taken') {
      return `Error creating an account, there is already an account with this information. The following are conflicting with an existing account: ${refusal.details.join(', ')}`;
    }
    return failureText(
      failure,
      'Error creating an account. There may already be an account with this information. In that case, try logging in. If the issue persists, please contact us.',
    );
  }

  /** Ends with the HTTP status, which guests can tell the restaurant or the support. */
  checkoutError(failure: unknown): string {
    const { message, status } = failure as Failure;
    // A ProviderError is left out, so that its own message shows even if it reads like one of
    // these.
    const isDeclined = !(failure instanceof ProviderError) && declined.includes(message ?? '');
    const text = isDeclined
      ? 'There was an error submitting your order, your card may have been declined or the information submitted could be incorrect. Please check your details and try again. If the issue persists, please contact the store.'
      : orderingError(
          failure,
          'There was an error submitting your order. Please check your details and try again. If the issue persists, please contact us.',
        );
    // Status 0, a lost connection, is falsy and adds nothing, whereas 502 turns 'Olo says no.'
    // into 'Olo says no. 502'.
    return status ? `${text} ${status}` : text;
  }

  rewardApplyError(failure: unknown): string {
    // A 404 is left to orderingError(), which reports the unreachable server instead.
    if (isRefused(failure, 'closed') && (failure as Failure).status !== 404) {
      return 'The store is currently is currently closed, please select a time for your order before continuing.';
    }
    return orderingError(failure, unexplainedReward);
  }

  /** A text is used as the message. */
  productError(failure: unknown): string {
    if (typeof failure === 'string') return failure;
    return orderingError(
      failure,
      'There was an error loading this product. Please try again. If the issue persists please contact us.',
    );
  }

  /** The vendors' own messages about gift cards aren't written for guests, so they aren't shown. */
  giftCardError(failure: unknown): string {
    return failure instanceof ProviderError
      ? failure.message
      : 'There was an error processing your gift card.';
  }

  locationRewardsError(failure: unknown): string {
    const isLocationMissing = (failure as Failure).message === `${locationMissing}.`;
    return isLocationMissing ? `${locationMissing}.` : orderingError(failure, locationMissing);
  }
}

/**
 * The status is tested first, so a 404 gives this sentence even if the vendor sent a message.
 */
function orderingError(failure: unknown, otherwise: string): string {
  return (failure as Failure).status === 404 ? orderingUnreachable : failureText(failure, otherwise);
}
