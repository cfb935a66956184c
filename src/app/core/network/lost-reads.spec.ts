/*
 * Sends one request through the interceptor, whose first answer is a failure and whose second is a
 * response, then brings the connection back. The outcome is read before and after that, so a
 * repeated read shows as "waits" and then "answered".
 */
import { HttpErrorResponse, HttpRequest, HttpResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import { LostReadsInterceptor } from './lost-reads.interceptor';
import { NetworkService } from './network.service';

function setOnline(isOnline: boolean) {
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(isOnline);
  // The service reads navigator.onLine when the event arrives, so the getter has to be mocked
  // first.
  window.dispatchEvent(new Event(isOnline ? 'online' : 'offline'));
}

it.each([
  ['GET', 0, false, 'waits', 'answered'],
  ['GET', 0, true, 'failed', 'failed'],
  ['GET', 500, false, 'failed', 'failed'],
  ['POST', 0, false, 'failed', 'failed'],
])('a %s that fails with %i, online: %s, %s until the connection is back, then %s', (...row) => {
  const [method, status, isOnline, before, after] = row;
  vi.useFakeTimers();
  TestBed.inject(NetworkService).checkNetworkStatus();
  setOnline(isOnline);
  const answers = [throwError(() => new HttpErrorResponse({ status })), of(new HttpResponse())];
  let outcome = 'waits';

  const request = new HttpRequest<unknown>(method, '/api/items/branding', null);
  // The retry subscribes again, and defer then takes the next answer from the list.
  const send = () => LostReadsInterceptor(request, () => defer(() => answers.shift()!));
  TestBed.runInInjectionContext(send).subscribe({
    next: () => (outcome = 'answered'),
    error: () => (outcome = 'failed'),
  });

  vi.advanceTimersByTime(10_000);
  expect(outcome).toBe(before);
  setOnline(true);
  expect(outcome).toBe(after);
});
