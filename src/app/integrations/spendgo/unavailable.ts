import { ProviderError } from '@app/records/provider-error';
import { throwError } from 'rxjs';

/** Answers operations that Spendgo lacks. */
export const unavailableError = throwError(() => new ProviderError('Functionality Unavailable'));
