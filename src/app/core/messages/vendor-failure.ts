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
 * For changes: the request may have been carried out. There was no answer, the server had an error, the answer makes no
 * sense, or the platform has lost the vendor.
 */
export function isUnanswered(failure: Failure): boolean {
  if (failure instanceof ProviderError) return !!failure.cause && isUnanswered(failure.cause);
  const { status = 0 } = failure;
  return status < 400 || status >= 500 || status === 408 || status === 429 || hasLostVendor(failure);
}

/** For reads: the vendor itself has said no. Nothing else ends a sign-in, or leads to the 404 page. */
export function isVendorsRefusal(failure: Failure): boolean {
  if (failure instanceof ProviderError && failure.cause) return isVendorsRefusal(failure.cause);
  return !isUnanswered(failure) && !isShutOff(failure);
}

/** For reads: the vendor surely no longer has the record. Vendors answer this in different ways. */
export function isGone(failure: Failure): boolean {
  return isVendorsRefusal(failure) && failure.status !== 401;
}

/**
 * For reads: the record is gone, surely or perhaps. Some vendors forget a basket without a word, or refuse only what
 * is read with it.
 */
export function mayBeGone(failure: Failure): boolean {
  if (failure.cause) return mayBeGone(failure.cause);
  return isVendorsRefusal(failure) || hasLostVendor(failure);
}

/** The platform answers 404 without the vendor's words if it can't reach the vendor, also for its answer. */
function hasLostVendor(failure: Failure): boolean {
  return failure.status === 404 && !vendorMessage(failure);
}

/**
 * A firewall takes the guest for a robot, and answers with a page. A 401 counts whatever it looks like, or a
 * member could never get out.
 */
function isShutOff({ status, error }: { status?: number; error?: unknown }): boolean {
  return status !== 401 && typeof error === 'string' && /^\s*</.test(error);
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
