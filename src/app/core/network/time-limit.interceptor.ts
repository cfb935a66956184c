import { HttpErrorResponse, HttpInterceptorFn, HttpRequest } from '@angular/common/http';
import { throwError, timeout } from 'rxjs';
import { patience } from './timely-fetch';

class NoAnswer extends Error {
  override readonly message = 'No answer';
}

/** Each further try would take as long again. */
export function hasTimedOut(failure: unknown): boolean {
  return failure instanceof HttpErrorResponse && failure.error instanceof NoAnswer;
}

/** Ends requests that are never answered. To whoever asked, the connection was lost. */
export const TimeLimitInterceptor: HttpInterceptorFn = (request, next) => {
  const { url } = request;
  const lost = () => throwError(() => new HttpErrorResponse({ status: 0, url, error: new NoAnswer() }));
  return next(request).pipe(timeout({ each: timeLimit(request), with: lost }));
};

/** In milliseconds. Banks and guests at a card reader take their time, and a payment that was given up may still go through. */
export function timeLimit({ method, url }: HttpRequest<unknown>): number {
  if (method === 'GET') return patience;
  return /\/(submit|ProcessEMVTransaction)\b/.test(url) ? 180_000 : 60_000;
}
