import { ProviderError } from '@app/integrations/records/provider-error';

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

/** What Olo itself says of its failure. */
export function oloMessage(failure: Failure): string | undefined {
  return failureShape(failure) === 'olo' ? failure.error?.message : undefined;
}

/** No word from the vendor: what it was asked to do may be done all the same. */
export function isUnanswered(failure: Failure): boolean {
  const { status = 200 } = failure;
  return status === 0 || (status >= 500 && failureShape(failure) === 'other');
}

/** A clear no. A lost connection, an outage or an odd answer says nothing of what was asked for. */
export function isRefusal(failure: Failure): boolean {
  const { status = 0 } = failure;
  const isBusy = status === 408 || status === 429;
  return failure instanceof ProviderError || (status >= 400 && status < 500 && !isBusy);
}

/** What was to be read doesn't exist any more, which some vendors say with status 400. */
export function isGone({ status }: Failure): boolean {
  return status === 400 || status === 404;
}
