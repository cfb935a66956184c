import { HttpErrorResponse } from '@angular/common/http';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';

/** The reasons of a refusal, by the field that they are about. "base" is the request as a whole. */
type Reasons = Record<string, unknown>;

/** Punchh's reason, in whichever of its formats. */
export function refusalText(answer: { error?: unknown; errors?: unknown } | null): string | null {
  if (typeof answer?.error === 'string') return answer.error;
  const { errors } = answer ?? {};
  const reasons = typeof errors === 'object' && errors ? Object.values(errors) : [errors];
  return reasons.flat().filter(isText).join(', ') || null;
}

/** For any other status the form has a message of its own. */
export function loginError(failure: HttpErrorResponse): unknown {
  const { status, error: answer } = failure;
  const reason = isText(answer?.error) && answer.error;
  if (status === 401 && reason) return new ProviderError(reason);
  if (status !== 503) return failure;
  const message = 'Error logging in. Please check your username and password and try again.';
  return new ProviderError(message + (reason ? ` Message from server: ${reason}` : ''), { cause: failure });
}

export function createAccountError(failure: HttpErrorResponse): unknown {
  const errors = failure.error?.errors as Reasons | undefined;
  if (!errors || typeof errors !== 'object') return failure;
  const message = Object.entries(errors)
    .map(([field, reasons]) => `${field.toUpperCase()} ${[reasons].flat().join(' ,')}. `)
    .join('');
  return new ProviderError(message, { cause: failure });
}

/** Each status has its reasons in a field of its own. */
const receiptFields: Record<number, string> = {
  422: 'base',
  412: 'invalid_signature',
  400: 'missing_required_params',
};

/** Numbers that no receipt has are "out of range". */
export function barCodeErr(failure: unknown): ProviderError {
  const message = failure instanceof HttpErrorResponse ? receiptMessage(failure) : '';
  return markRefusal(
    new ProviderError(message, { cause: failure }),
    message.includes('range') ? { kind: 'unknown-receipt' } : null,
  );
}

function receiptMessage({ status, error: answer }: HttpErrorResponse): string {
  const field = receiptFields[status];
  if (!field) return 'There was an issue processing your receipt.';
  const reasons = answer?.errors?.[field];
  return Array.isArray(reasons) ? reasons.join(', ') : '';
}

const isText = (value: unknown): value is string => typeof value === 'string' && !!value;
