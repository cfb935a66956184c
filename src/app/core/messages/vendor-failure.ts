import { ProviderError } from '@app/records/provider-error';
import { refusalOf } from '@app/records/refusal';
import { Observable, catchError, throwError } from 'rxjs';

/** A failed request, or an error of our own, which has neither a status nor an answer. */
export interface Failure {
  message?: string;
  status?: number;
  /** The vendor's answer. */
  error?: VendorAnswer | null;
  cause?: unknown;
}

interface VendorAnswer {
  message?: string;
  num?: number;
  error?: unknown;
  conflictingFields?: string[];
}

export type FailureShape = 'novadine' | 'olo' | 'paytronix' | 'other';

/** Finds out from the answer's fields which vendor it comes from. */
export function failureShape({ error: answer }: Failure): FailureShape {
  if (answer?.error) return 'novadine';
  if (answer?.num && answer.message) return 'olo';
  return answer?.conflictingFields ? 'paytronix' : 'other';
}

/**
 * The vendor's own message. Answers in another format come from a server in between, such as "Gateway
 * Timeout", and have none.
 */
export function vendorMessage(failure: Failure): string | undefined {
  return refusalOf(failure)?.text ?? (failureShape(failure) === 'olo' ? failure.error?.message : undefined);
}

/**
 * It isn't known whether the request was carried out: there was no answer, the server had an error, or the
 * answer makes no sense. Only a vendor's refusal is certain.
 */
export function isUnanswered(failure: Failure): boolean {
  if (failure instanceof ProviderError) return !!failure.cause && isUnanswered(failure.cause);
  const { status = 0 } = failure;
  return status < 400 || status >= 500 || status === 408 || status === 429;
}

/**
 * The vendor itself has refused the request. A 404 without the vendor's words can also come from the platform, which
 * then couldn't reach the vendor.
 */
export function isVendorsRefusal(failure: Failure): boolean {
  if (failure instanceof ProviderError && failure.cause) return isVendorsRefusal(failure.cause);
  return !isUnanswered(failure) && !(failure.status === 404 && !vendorMessage(failure));
}

/** The record that was asked for no longer exists. Vendors answer this in different ways. */
export function isGone(failure: Failure): boolean {
  return isVendorsRefusal(failure) && failure.status !== 401;
}

/** A basket, or what is read together with it, was refused, but the basket may still exist. */
export function isUnclear(failure: Failure): boolean {
  return !isGone(failure) && !isUnanswered((failure.cause as Failure) ?? failure);
}

/**
 * For records that are read together with a basket, such as its restaurant. A refusal means to callers that the
 * basket is gone, so that of the other record must not look like one.
 */
export function aside<T>(read: Observable<T>): Observable<T> {
  return read.pipe(
    catchError((cause) =>
      throwError(() => new Error('Not all that belongs to it could be read.', { cause })),
    ),
  );
}
