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
