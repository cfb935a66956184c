/*
 * Passes the app's requests on to Angular's fetch backend, but spoils a chosen one. `expect` sets
 * how many requests get through first; `handle` counts them down, gives the one at zero to the
 * trouble's `instead` and notes it in `troubled`, which stays empty if too few requests came. An
 * answer is sent for only when subscribed to, so a trouble that drops it keeps the request from
 * the backend, while one that builds on it lets the backend act first.
 */
import {
  FetchBackend,
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable, Provider, inject } from '@angular/core';
import { Observable, concat, ignoreElements, map, tap, throwError, timer } from 'rxjs';

type Answer = Observable<HttpEvent<unknown>>;

export interface Trouble {
  /** Replaces the answer that the app gets. */
  instead: (answer: Answer) => Answer;
  /** For troubles that look the same as a plain failure if the request only reads. */
  onlyChanges?: boolean;
  /** The number of further requests that get no answer, either. */
  silence?: number;
}

const isPayment = /\/submit|^POST .*\/payment$/;

const fail = (status: number, error: unknown = null) =>
  throwError(() => new HttpErrorResponse({ status, error }));
/**
 * Waits for the real answer to complete and hides it. If that answer fails itself, its own error
 * comes through instead of `outcome`.
 */
const after = (answer: Answer, outcome: Answer) => concat(answer.pipe(ignoreElements()), outcome);
const withBody = (answer: Answer, body: unknown) =>
  answer.pipe(map((event) => (event instanceof HttpResponse ? event.clone({ body }) : event)));

/** Everything that can go wrong with a request. */
export const troubles: Record<string, Trouble> = {
  'can’t be reached': { instead: () => fail(0) },
  'is out of order': { instead: () => fail(503, '<html>Out of order</html>') },
  'is too busy': { instead: () => fail(429, { message: 'Too many requests.' }) },
  'answers nothing': { instead: (answer) => withBody(answer, null) },
  'answers nonsense': { instead: (answer) => withBody(answer, {}) },
  'refuses a change': {
    instead: () => fail(400, { num: 200, message: 'We can’t do that.' }),
    onlyChanges: true,
  },
  'does as asked, but is cut off': {
    instead: (answer) => after(answer, fail(0)),
    onlyChanges: true,
    silence: 2,
  },
  'does as asked, but reports an error': {
    instead: (answer) => after(answer, fail(500, { message: 'Failed.' })),
    onlyChanges: true,
  },
  'does as asked, but reports an error of its own': {
    instead: (answer) => after(answer, fail(500, { num: 500, message: 'We could not do that.' })),
    onlyChanges: true,
  },
  'does as asked, but is lost by the platform': {
    instead: (answer) => after(answer, fail(404, { message: 'Not found' })),
  },
  'is shut off by a firewall': { instead: () => fail(403, '<html>Are you a robot?</html>') },
  'does as asked seconds later': {
    instead: (answer) => {
      timer(3000).subscribe(() => answer.subscribe({ error: () => {} }));
      return fail(504, '<html>Gateway Timeout</html>');
    },
    onlyChanges: true,
  },
};

/** Makes one of many requests go wrong. */
@Injectable({ providedIn: 'root' })
export class TroubledBackend implements HttpBackend {
  private readonly backend = inject(FetchBackend);
  private remaining = Infinity;
  private trouble!: Trouble;
  troubled = '';
  /**
   * Counts over all rounds, since `expect` doesn't reset it, and includes payments whose answer
   * the app never sees.
   */
  payments = 0;

  expect(requests: number, trouble: Trouble): void {
    Object.assign(this, { remaining: requests, trouble, troubled: '' });
  }

  handle(request: HttpRequest<unknown>): Answer {
    const { method, url } = request;
    const answer = this.backend.handle(request).pipe(
      tap((event) => {
        if (event instanceof HttpResponse && isPayment.test(`${method} ${url}`)) this.payments++;
      }),
    );
    const { instead, onlyChanges, silence = 0 } = this.trouble ?? {};
    // Reads before the trouble aren't even counted. After it they are, so the silence covers them
    // too.
    if (!this.troubled && onlyChanges && method === 'GET') return answer;
    const position = this.remaining--;
    // With a `silence` of 2, positions -1 and -2 fail and -3 gets through again. Without it, -1
    // already does.
    if (position < 0) return position < -silence ? answer : fail(0);
    if (position > 0) return answer;
    this.troubled = `${method} ${url}`;
    return instead(answer);
  }
}

/**
 * `useExisting` makes the tests and the HTTP client share one instance, and with it the counters.
 */
export const troubledBackend: Provider = { provide: HttpBackend, useExisting: TroubledBackend };
