import {
  FetchBackend,
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { HandoffType } from '@app/integrations/records/handoff-type';
import {
  AddTip,
  ClearOrder,
  SetOrderReadyTime,
  StartOrderForDelivery,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import {
  addProduct,
  giftCardAndCard,
  home,
  oldMarket,
  placeOrder,
  run,
  savedCard,
  startOrder,
} from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { Observable, concat, ignoreElements, map, tap, throwError, timer } from 'rxjs';

type Answer = Observable<HttpEvent<unknown>>;

interface Trouble {
  /** What the app gets instead of the answer. */
  instead: (answer: Answer) => Answer;
  /** For ways that are the same for a read as its plain failure. */
  onlyChanges?: boolean;
  /** How many requests after that one get no answer, either. */
  silence?: number;
}

const fail = (status: number, error: unknown = null) =>
  throwError(() => new HttpErrorResponse({ status, error }));
const after = (answer: Answer, outcome: Answer) => concat(answer.pipe(ignoreElements()), outcome);
const withBody = (answer: Answer, body: unknown) =>
  answer.pipe(map((event) => (event instanceof HttpResponse ? event.clone({ body }) : event)));

const troubles: Record<string, Trouble> = {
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
  'does as asked seconds later': {
    instead: (answer) => {
      timer(3000).subscribe(() => answer.subscribe({ error: () => {} }));
      return fail(504, '<html>Gateway Timeout</html>');
    },
    onlyChanges: true,
  },
};

/** Gives trouble with one of many requests. */
@Injectable({ providedIn: 'root' })
class TroubledBackend implements HttpBackend {
  private readonly backend = inject(FetchBackend);
  private remaining = Infinity;
  private trouble!: Trouble;
  troubled = '';
  payments = 0;

  expect(requests: number, trouble: Trouble): void {
    Object.assign(this, { remaining: requests, trouble, troubled: '' });
  }

  handle(request: HttpRequest<unknown>): Answer {
    const { method, url } = request;
    const answer = this.backend.handle(request).pipe(
      tap((event) => {
        if (event instanceof HttpResponse && url.includes('/submit')) this.payments++;
      }),
    );
    const { instead, onlyChanges, silence = 0 } = this.trouble ?? {};
    if (!this.troubled && onlyChanges && method === 'GET') return answer;
    const position = this.remaining--;
    if (position < 0) return position < -silence ? answer : fail(0);
    if (position > 0) return answer;
    this.troubled = `${method} ${url}`;
    return instead(answer);
  }
}

type Step = (app: TestApp) => Promise<unknown>;

/** Tries again until it works. What the guest sees in between is true. */
async function insist(step: Step, app: TestApp, orders: number): Promise<void> {
  const backend = app.inject(TroubledBackend);
  for (let attempts = 0; attempts < 4; attempts++) {
    const problem = await step(app).then(
      () => null,
      (failure) => failure,
    );
    if (!problem) return;
    expect(failureText(problem), backend.troubled).toMatch(/^[A-Z][^<>/]+\.$/);
    expect(backend.payments, backend.troubled).toBe(orders);
    const shown = order(app)?.totalCents;
    await run(app, new UpdateToMostCurrentBasket(null)).catch(() => {});
    expect(order(app)?.totalCents, backend.troubled).toBe(shown);
  }
  expect.fail(`It never works: ${backend.troubled}`);
}

const order = (app: TestApp) => app.store.snapshot.order.order;
const start: Step = (app) => startOrder(app);
const fill: Step = (app) => addProduct(app);
const forTomorrow: Step = (app) => run(app, new SetOrderReadyTime(new Date(Date.now() + 86_400_000)));
const deliver: Step = (app) => run(app, new StartOrderForDelivery(oldMarket, HandoffType.dispatch, home));
const tip: Step = (app) => run(app, new AddTip(3));
const validate: Step = (app) => run(app, new ValidateOrder());

const journeys: [string, Step[]][] = [
  [
    'guest',
    [start, fill, deliver, validate, (app) => placeOrder(app, giftCardAndCard(order(app)!.totalCents))],
  ],
  ['member', [start, fill, forTomorrow, tip, (app) => placeOrder(app, savedCard)]],
];

describe.each(journeys)('a %s', (who, steps) => {
  it.each(Object.entries(troubles))(
    'gets and pays once what the screen shows, whichever request finds a vendor that %s',
    { timeout: 300_000 },
    async (_case, trouble) => {
      for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
      const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: TroubledBackend }] });
      if (who === 'member') await run(app, new SignIn('ana+troubles@example.com', 'sample-password'));
      await app.settled();
      hurryTimers();
      const backend = app.inject(TroubledBackend);

      let orders = 0;
      for (; !orders || backend.troubled; orders++) {
        // Nothing is remembered from the order before.
        vi.setSystemTime(Date.now() + 3_600_000);
        backend.expect(orders, trouble);
        for (const step of steps) await insist(step, app, orders);
        const { order: basket, previousOrder } = app.store.snapshot.order;
        expect(previousOrder, backend.troubled).toMatchObject({
          totalCents: basket!.totalCents,
          items: [{ name: 'The Brinworth', quantity: 1 }],
        });
        // The answer to a late payment may still be on its way.
        await vi.waitFor(() => expect(backend.payments, backend.troubled).toBe(orders + 1));
        await run(app, new ClearOrder());
      }
    },
  );
});
