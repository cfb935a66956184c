import { HttpErrorResponse } from '@angular/common/http';
import { failureText } from '@app/core/messages/failure-text';
import { Failure, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { ProviderError } from '@app/records/provider-error';
import { Refusal, markRefusal } from '@app/records/refusal';
import { MonoTypeOperatorFunction, map, tap } from 'rxjs';
import { PaytronixAnswer, PaytronixEnrollment } from './paytronix-records';

export enum PaytronixBalanceTransferError {
  SYSTEM_ERROR = 'balancetransfer.error',
  INVALID_FROM_CARD = 'balancetransfer.invalid_from_card',
  INVALID_TO_CARD = 'balancetransfer.invalid_to_card',
  INACTIVE_FROM_ACCOUNT = 'balancetransfer.inactive_from_account',
  INACTIVE_FROM_CARD = 'balancetransfer.inactive_from_card',
  REGISTERED_FROM_CARD = 'balancetransfer.registered_from_card',
  INACTIVE_TO_ACCOUNT = 'balancetransfer.inactive_to_account',
  INACTIVE_TO_CARD = 'balancetransfer.inactive_to_card',
  NO_TRANSFERABLE_BALANCES = 'balancetransfer.no_transferable_balances',
  ALL_BALANCES_NOT_TRANSFERABLE = 'balancetransfer.all_balances_not_transferable',
}

const transferErrors: Record<string, string> = {
  [PaytronixBalanceTransferError.INVALID_FROM_CARD]: 'The card number you entered is invalid',
  [PaytronixBalanceTransferError.INVALID_TO_CARD]:
    'We were unable to transfer the balance to your loyalty account',
  [PaytronixBalanceTransferError.INACTIVE_FROM_ACCOUNT]:
    'The account linked to the card you entered is inactive',
  [PaytronixBalanceTransferError.INACTIVE_FROM_CARD]: 'The card number you entered is inactive',
  [PaytronixBalanceTransferError.REGISTERED_FROM_CARD]:
    'The card number you entered is registered with another account',
  [PaytronixBalanceTransferError.INACTIVE_TO_ACCOUNT]: 'Your account is inactive',
  [PaytronixBalanceTransferError.INACTIVE_TO_CARD]: 'Your account is inactive',
  [PaytronixBalanceTransferError.NO_TRANSFERABLE_BALANCES]:
    'The card you entered does not have any transferable balances',
  [PaytronixBalanceTransferError.ALL_BALANCES_NOT_TRANSFERABLE]:
    'We could not transfer all of the balances from the card you entered',
};

const fieldNames: Record<string, string> = { mobilePhone: 'phone number', email: 'email address' };

export function readRefusal(answer: PaytronixEnrollment | null): Refusal | null {
  const { result, conflictingFields, errorMessage } = answer ?? {};
  const text = typeof errorMessage === 'string' ? errorMessage : undefined;
  if (result === 'uniquenessConflict' && conflictingFields) {
    const details = conflictingFields.map((field) => fieldNames[field] ?? '');
    // The user name is the email address, too.
    const taken = details.filter(Boolean).join(' or ') || fieldNames['email'];
    return { kind: 'taken', details, text: text || `There is already an account with this ${taken}.` };
  }
  return text ? { kind: 'other', text } : null;
}

/** Makes a refusal that came as a success, or with a status of Paytronix's own, look like any other. */
export function refusedWith(status: number, answer: PaytronixEnrollment | null): HttpErrorResponse {
  return markRefusal(
    new HttpErrorResponse({ error: answer, status }),
    readRefusal(answer) ?? { kind: 'other' },
  );
}

export function isSuccess({ result }: PaytronixAnswer): boolean {
  return /success/i.test(result ?? '');
}

/** A code or this word is a certain refusal. Words that we don't know are none. */
export function isFailure(answer: PaytronixAnswer | null): boolean {
  return !!answer?.errorCode || /^failure$/i.test(answer?.result ?? '');
}

/** Elsewhere the status 520 means a server in trouble, but Paytronix also refuses with it. */
export function isOwnRefusal({ status, error }: HttpErrorResponse): boolean {
  return status === 520 && isFailure(error);
}

/**
 * An answer without a `result` is a success, unless it has a code, or a message in place of the `goods` that a sound
 * answer has.
 */
export function refuses<T extends PaytronixAnswer>(answer: T | null, goods?: keyof T): boolean {
  if (answer?.result) return !isSuccess(answer);
  return !!(answer?.errorCode || (answer?.errorMessage && !(goods && answer[goods] != null)));
}

/** Fails with the vendor's message if the answer is a refusal. */
export function unlessRefused<T extends PaytronixAnswer>(goods?: keyof T): MonoTypeOperatorFunction<T> {
  return tap((answer) => {
    if (refuses(answer, goods)) throw new ProviderError(readRefusal(answer)?.text || failureText(null));
  });
}

/**
 * For gift cards, whose refusals are known by their `errorCode`: adds it where Paytronix has left it out. Only what
 * is surely refused gets one, since the guest would pay again. `goods` names what a sound answer has, and that may
 * come with a message, too.
 */
export function withErrorCode<T extends PaytronixAnswer>(goods?: keyof T): MonoTypeOperatorFunction<T> {
  return map((answer) => {
    if (!answer || answer.errorCode) return answer;
    const isDone = isSuccess(answer) || (goods && answer[goods] != null);
    const isRefused = isFailure(answer) || (answer.errorMessage && !isDone);
    return isRefused ? { ...answer, errorCode: 'failure' } : answer;
  });
}

/** At a sign-in, Paytronix also refuses with a bare 520. */
export function isSignInRefusal(failure: Failure): boolean {
  return failure.status === 520 || isVendorsRefusal(failure);
}

/** Only refusals are worded here. For a lost connection the form has its own message. */
export function loginError(failure: HttpErrorResponse, facebook = false): unknown {
  const { status, error: answer } = failure;
  if (facebook && status === 401 && answer?.errorCode === 'authentication.could_not_authenticate') {
    return new ProviderError(
      "It doesn't look like you've connected your account to Facebook. Please sign in or create a new account and connect your account to Facebook.",
    );
  }
  return status === 401 || status === 520
    ? new ProviderError('The username and/or password entered is incorrect.')
    : failure;
}

/** Numbers that no receipt has are "out of range". */
export function receiptError(failure: Error): Error {
  const isUnknown = failure instanceof ProviderError && failure.message.includes('range');
  return markRefusal(failure, isUnknown ? { kind: 'unknown-receipt' } : null);
}

/** `failure` is the request's error, or the answer with which Paytronix refuses the transfer. */
export function balanceTransferErrorToOVError(failure: PaytronixAnswer | Error): Error {
  const name = 'Transfer Error';
  if (failure instanceof Error || !(failure?.result || failure?.errorCode)) {
    return Object.assign(new ProviderError(failureText(failure), { cause: failure }), { name });
  }
  const { errorCode, errorMessage } = failure;
  const isSystemError = errorCode === PaytronixBalanceTransferError.SYSTEM_ERROR;
  const message = isSystemError ? errorMessage : transferErrors[errorCode ?? ''];
  return Object.assign(new ProviderError(message || 'Unknown error'), { name });
}
