import { HttpErrorResponse, HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { throwError, timeout } from 'rxjs';
import { changePatience, patience, paymentPatience } from './timely-fetch';

class NoAnswer extends Error {
  override readonly message = 'No answer';
}

/** The request was never answered. Another try would probably take as long again. */
export function hasTimedOut(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && failure.error instanceof NoAnswer;
}

/** Ends requests that are never answered. Callers see a lost connection. */
export const TimeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  const { url } = request;
  const lost = () => throwError(() => new HttpErrorResponse({ status: 0, url, error: new NoAnswer() }));
  return next(request).pipe(timeout({ each: timeLimit(request), with: lost }));
};

/** In milliseconds. Payments get more time, since they may still go through after the app has given up. */
function timeLimit({ method, url }: HttpRequest<unknown>): number {
  if (method === 'GET') return patience;
  return /\/(submit|ProcessEMVTransaction|executeSale(ForAccount)?|credit|recharge|payment)\b/.test(url)
    ? paymentPatience
    : changePatience;
}
