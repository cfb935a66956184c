import { Injectable } from '@angular/core';
import { ProviderError } from '@app/integrations/records/provider-error';
import { Failure, failureShape, oloMessage } from './vendor-failure';

const loginUnreachable = 'Cannot reach login server. Please try again momentarily.';
const orderingUnreachable = 'Cannot reach ordering server. Please try again momentarily.';
const locationMissing = 'Please select a location to see your rewards';

const declined = ['A duplicate transaction has been submitted.', 'This transaction has been declined.'];
const fieldNames: Record<string, string> = { mobilePhone: 'phone number', email: 'email address' };

/** Says in the guest's words what went wrong. */
@Injectable({ providedIn: 'root' })
export class ErrorService {
  readonly getProvider = failureShape;

  loginError(error: Failure): string {
    if (error.status === 401) return 'The username and/or password entered is incorrect.';
    if (error.status === 404) return loginUnreachable;
    return (
      (error.status === 400 && oloMessage(error)) ||
      'Error logging in. Please check your username and password and try again. If the issue persists, please contact us.'
    );
  }

  /** "" when there is nothing to tell. */
  registerError(error: Failure): string {
    if (error instanceof ProviderError) return error.message;
    if (error.message?.includes(locationMissing)) return '';

    const { status, error: answer } = error;
    const shape = failureShape(error);
    if (status === 403 && answer?.code === 6) {
      return 'Sorry, we are not able to accept new registrations at this time. Please order as a guest.';
    }
    if (status === 404) return loginUnreachable;
    if (status === 422 && shape === 'other') {
      return 'An account with this info already exists. Either sign in instead, or else use different info.';
    }
    if (shape === 'paytronix' && answer?.result === 'uniquenessConflict') {
      const conflicts = answer.conflictingFields?.map((field) => fieldNames[field] ?? '').join(', ');
      return `Error creating an account, there is already an account with this information. The following are conflicting with an existing account: ${conflicts}`;
    }
    return (
      oloMessage(error) ??
      'Error creating an account. There may already be an account with this information. In that case, try logging in. If the issue persists, please contact us.'
    );
  }

  /** Ends with the HTTP status, which guests can read out to the restaurant or the support. */
  checkoutError(error: Failure): string {
    const text = declined.includes(error.message ?? '')
      ? 'There was an error submitting your order, your card may have been declined or the information submitted could be incorrect. Please check your details and try again. If the issue persists, please contact the store.'
      : orderingError(
          error,
          'There was an error submitting your order. Please check your details and try again. If the issue persists, please contact us.',
        );
    return error.status ? `${text} ${error.status}` : text;
  }

  rewardApplyError(error: Failure): string {
    if (error.status !== 404 && failureShape(error) === 'olo' && error.error?.num === 218) {
      return 'The store is currently is currently closed, please select a time for your order before continuing.';
    }
    return orderingError(
      error,
      'There was an error applying your reward. Please wait a minute and try again. If the issue persists please contact us.',
    );
  }

  /** A text is the message already. */
  productError(error: Failure | string): string {
    if (typeof error === 'string') return error;
    if (error instanceof ProviderError) return error.message;
    return orderingError(
      error,
      'There was an error loading this product. Please try again. If the issue persists please contact us.',
    );
  }

  locationRewardsError(error: Failure): string {
    const isLocationMissing = error.message === `${locationMissing}.`;
    return isLocationMissing ? `${locationMissing}.` : orderingError(error, locationMissing);
  }
}

function orderingError(error: Failure, otherwise: string): string {
  return error.status === 404 ? orderingUnreachable : (oloMessage(error) ?? otherwise);
}
