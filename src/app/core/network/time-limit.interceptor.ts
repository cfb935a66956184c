import { HttpErrorResponse, HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { defer, finalize, throwError, timeout } from 'rxjs';
import { changePatience, patience, paymentPatience } from './timely-fetch';

class NoAnswer extends Error {
  override readonly message = 'No answer';
}

/** The request was never answered. Another try would probably take as long again. */
export function hasTimedOut(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && failure.error instanceof NoAnswer;
}

let running = 0;

/** Ends requests that are never answered. Callers see a lost connection. */
export const TimeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  const { url } = request;
  const lost = () => throwError(() => new HttpErrorResponse({ status: 0, url, error: new NoAnswer() }));
  return defer(() => {
    running++;
    return next(request).pipe(
      timeout({ each: timeLimit(request), with: lost }),
      finalize(() => running--),
    );
  });
};

/** In milliseconds. Payments get more time, since they may still go through after the app has given up. */
function timeLimit({ method, url }: HttpRequest<unknown>): number {
  // Browsers may send only six requests at a time. The others first wait for an answer to one of these.
  if (method === 'GET') return running > 6 ? 2 * patience : patience;
  return /\/(submit|ProcessEMVTransaction|executeSale|recharge|payment)\b/.test(url)
    ? paymentPatience
    : changePatience;
}
