/*
 * Holds a request's event stream open under fake time and checks when the interceptor gives up.
 * The limits are 15 s for reads, 60 s for changes and 180 s for payments, which are recognised by
 * their URL.
 */
import { HttpErrorResponse, HttpEvent, HttpEventType, HttpRequest, HttpResponse } from '@angular/common/http';
import { Subject } from 'rxjs';
import { TimeLimitInterceptor } from './time-limit.interceptor';

describe('a request that is never answered', () => {
  beforeEach(() => vi.useFakeTimers());

  function send(method: string, url: string) {
    const events = new Subject<HttpEvent<unknown>>();
    const outcome = { error: null as unknown, answers: 0 };
    TimeLimitInterceptor(new HttpRequest<unknown>(method, url, null), () => events).subscribe({
      next: (event) => event instanceof HttpResponse && outcome.answers++,
      error: (error) => (outcome.error = error),
    });
    // Sent is an event too, so the time limit starts anew from here, still at 0 ms. It isn't an
    // HttpResponse and doesn't count as an answer.
    events.next({ type: HttpEventType.Sent });
    return { events, outcome };
  }

  // A payment word must follow a slash and end at a word boundary: "/submit/multiplepayments"
  // matches through "submit", while "/sale/calculatePrice.json" has no such word and gets 60 s.
  it.each([
    ['GET', '/api/brinworth/items/branding', 15],
    ['POST', '/olo/baskets/7/products', 60],
    ['POST', '/olo/baskets/7/submit', 180],
    ['POST', '/olo/baskets/7/submit/multiplepayments', 180],
    ['POST', '/trancloud/ProcessEMVTransaction', 180],
    ['POST', '/paytronix/sale/calculatePrice.json', 60],
    ['POST', '/paytronix/sale/executeSale.json', 180],
    ['POST', '/paytronix/sale/executeSaleForAccount.json', 180],
    ['POST', '/datacap/payapi/credit/preauth', 180],
    ['POST', '/paytronix/payment/recharge.json', 180],
    ['POST', '/novadine/orders/7/payment', 180],
  ])('%s %s fails like a lost connection after %i s', (method, url, seconds) => {
    const { outcome } = send(method, url);
    vi.advanceTimersByTime(seconds * 1000 - 1);
    expect(outcome.error).toBeNull();

    vi.advanceTimersByTime(1);
    expect(outcome.error).toBeInstanceOf(HttpErrorResponse);
    expect(outcome.error).toMatchObject({ status: 0, url });
  });

  it('isn’t confused with one that was answered in time', () => {
    const { events, outcome } = send('GET', '/olo/restaurants');
    events.next(new HttpResponse());
    // Completion stops the timer. Without it, the wait for another event would time out after the
    // response.
    events.complete();
    vi.advanceTimersByTime(1_000_000);
    expect(outcome).toEqual({ error: null, answers: 1 });
  });
});
