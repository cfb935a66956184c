/*
 * Runs a read through TimeLimitInterceptor and persistently on a fake clock, and checks when it
 * finally fails and how often it was sent.
 */
import { HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { TimeLimitInterceptor } from '@app/core/network/time-limit.interceptor';
import { NEVER, defer, throwError } from 'rxjs';
import { persistently } from './persistently';

// Ten pauses of 100 ms make 1000. An unanswered read waits out the time limit twice with one pause
// between: 30,100.
it.each([
  ['is refused', throwError(() => new HttpErrorResponse({ status: 403 })), 11, 1000],
  ['loses its connection', throwError(() => new HttpErrorResponse({ status: 0 })), 11, 1000],
  ['is never answered', NEVER, 2, 30_100],
])('a record that %s', (_case, answer, attempts, time) => {
  vi.useFakeTimers();
  const send = vi.fn(() => answer);
  const request = new HttpRequest<unknown>('GET', '/api/brinworth/items/branding', null);
  const fail = vi.fn();
  // Without defer, a retry would not call the interceptor again.
  persistently(defer(() => TimeLimitInterceptor(request, send))).subscribe({ error: fail });

  vi.advanceTimersByTime(time - 1);
  expect(fail).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1);
  expect(fail).toHaveBeenCalled();
  expect(send).toHaveBeenCalledTimes(attempts);
});
