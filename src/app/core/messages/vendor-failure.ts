import { ProviderError } from '@app/integrations/records/provider-error';
import { refusalOf } from '@app/integrations/records/refusal';
import { Observable, catchError, throwError } from 'rxjs';

/** A failed request, or an error of our own, which has neither status nor answer. */
export interface Failure {
  message?: string;
  status?: number;
  /** The vendor's answer. */
  error?: VendorAnswer | null;
}

interface VendorAnswer {
  message?: string;
  num?: number;
  code?: number;
  error?: unknown;
  result?: string;
  conflictingFields?: string[];
}

export type FailureShape = 'novadine' | 'olo' | 'paytronix' | 'other';

/** Tells by the answer which vendor's it is. */
export function failureShape({ error: answer }: Failure): FailureShape {
  if (answer?.error) return 'novadine';
  if (answer?.num && answer.message) return 'olo';
  return answer?.conflictingFields ? 'paytronix' : 'other';
}

/** The vendor's own words. An answer in another shape comes from a server in between: "Gateway Timeout". */
export function vendorMessage(failure: Failure): string | undefined {
  return refusalOf(failure)?.text ?? (failureShape(failure) === 'olo' ? failure.error?.message : undefined);
}

/**
 * Whether what was asked for is done is open: no answer, a server in trouble whatever it says, or an answer that
 * makes no sense. Only the vendor's refusal is certain.
 */
export function isUnanswered(failure: Failure): boolean {
  if (failure instanceof ProviderError) return !!failure.cause && isUnanswered(failure.cause);
  const { status = 0 } = failure;
  return status < 400 || status >= 500 || status === 408 || status === 429;
}

/** What was to be read doesn't exist any more, which some vendors say with status 400. */
export function isGone({ status }: Failure): boolean {
  return status === 400 || status === 404;
}

/**
 * For a restaurant or the like that is read together with a basket: callers take a 400 or 404 for "the basket is gone",
 * so a refusal of the other record must not reach them as one.
 */
export function aside<T>(read: Observable<T>): Observable<T> {
  return read.pipe(
    catchError((cause) =>
      throwError(() => new Error('Not all that belongs to it could be read.', { cause })),
    ),
  );
}
