/*
 * Feeds hand-made event streams through the interceptor and records what hasPendingRequests$
 * emits. Each list starts with false, since the service's subject hands its current value to a new
 * subscriber.
 */
import { HttpEvent, HttpEventType, HttpRequest } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { PendingRequestsInterceptor } from './pending-requests.interceptor';
import { PendingRequestsService } from './pending-requests.service';

describe('pending requests', () => {
  let states: boolean[];

  beforeEach(() => {
    vi.useFakeTimers();
    states = [];
    TestBed.inject(PendingRequestsService).hasPendingRequests$.subscribe((state) => states.push(state));
  });

  function send(url: string) {
    const events = new Subject<HttpEvent<unknown>>();
    const request = new HttpRequest('GET', url);
    // The interceptor calls inject, so it needs this context. The empty error handler keeps a
    // deliberate failure from being reported as uncaught.
    TestBed.runInInjectionContext(() => PendingRequestsInterceptor(request, () => events)).subscribe({
      error: () => {},
    });
    events.next({ type: HttpEventType.Sent });
    return events;
  }

  it('last from the first request until a moment after the last', () => {
    const first = send('/api/brinworth/items/branding');
    const second = send('/api/brinworth/items/branding');
    // The first request is removed 300 ms later, but the second still runs, so the state stays
    // true and isn't emitted again. The second fails at 1000 ms and is removed at 1300 ms.
    first.complete();
    vi.advanceTimersByTime(1000);
    second.error('offline');
    vi.advanceTimersByTime(299);
    expect(states).toEqual([false, true]);

    vi.advanceTimersByTime(1);
    expect(states).toEqual([false, true, false]);
  });

  it.each([
    ['olo/baskets/7f/validate', false],
    ['olo/restaurants/near?lat=1', false],
    ['olo/grouporders/12', false],
    ['olo/brand', true],
    ['novadine/orders?id=3', false],
    ['paytronix/guest/accountInformationById.json', false],
    ['paytronix/guest/register.json', true],
    ['punchh/users/balance', false],
  ])('%s: %s', (path, isCounted) => {
    send(`/api/brinworth/custom/orvanta/vendor/${path}`);
    expect(states).toEqual(isCounted ? [false, true] : [false]);
  });
});
