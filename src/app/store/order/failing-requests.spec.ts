import {
  FetchBackend,
  HttpBackend,
  HttpErrorResponse,
  HttpEvent,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { failureText } from '@app/core/texts/failure-text';
import { HandoffType } from '@app/integrations/records/handoff-type';
import {
  AddTip,
  ClearOrder,
  SetOrderReadyTime,
  StartOrderForDelivery,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/store/catalogue/order.actions';
import { SignIn } from '@app/store/catalogue/user.actions';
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
type Trouble = (answer: Answer, request: HttpRequest<unknown>) => Answer;

const fail = (status: number, error: unknown = null) =>
  throwError(() => new HttpErrorResponse({ status, error }));
const after = (answer: Answer, outcome: Answer) => concat(answer.pipe(ignoreElements()), outcome);
const answerWith = (answer: Answer, { method, url }: HttpRequest<unknown>, body: unknown) =>
  method === 'GET' && !/(baskets|orders).[\w-]+$/.test(url)
    ? answer
    : answer.pipe(map((event) => (event instanceof HttpResponse ? event.clone({ body }) : event)));

const troubles: Record<string, Trouble> = {
  'can’t be reached': () => fail(0),
  'is out of order': () => fail(503, '<html>Out of order</html>'),
  'is too busy': () => fail(429, { message: 'Too many requests.' }),
  'refuses a change': (answer, { method }) =>
    method === 'GET' ? answer : fail(400, { num: 200, message: 'We can’t do that.' }),
  'is cut off after doing as asked': (answer) => after(answer, fail(0)),
  'reports an error after doing as asked': (answer) => after(answer, fail(500, { message: 'Failed.' })),
  'reports an error of its own after doing as asked': (answer) =>
    after(answer, fail(500, { num: 500, message: 'We could not do that.' })),
  'answers nothing': (answer, request) => answerWith(answer, request, null),
  'answers nonsense': (answer, request) => answerWith(answer, request, {}),
  'does as asked seconds later': (answer) => {
    timer(3000).subscribe(() => answer.subscribe({ error: () => {} }));
    return fail(504, '<html>Gateway Timeout</html>');
  },
};

/** Gives trouble with one of many requests. */
@Injectable({ providedIn: 'root' })
class TroubledBackend implements HttpBackend {
  private readonly backend = inject(FetchBackend);
  private remaining = Infinity;
  private trouble!: Trouble;
  troubled = '';
  paidOrders = 0;

  expect(requests: number, trouble: Trouble): void {
    Object.assign(this, { remaining: requests, trouble, troubled: '', paidOrders: 0 });
  }

  handle(request: HttpRequest<unknown>) {
    const answer = this.backend.handle(request).pipe(
      tap((event) => {
        if (event instanceof HttpResponse && request.url.includes('/submit')) this.paidOrders++;
      }),
    );
    if (this.remaining-- !== 0) return answer;
    this.troubled = `${request.method} ${request.url}`;
    return this.trouble(answer, request);
  }
}

type Step = (app: TestApp) => Promise<unknown>;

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
    { timeout: 60_000 },
    async (_case, trouble) => {
      for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
      const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: TroubledBackend }] });
      if (who === 'member') await run(app, new SignIn('ana+troubles@example.com', 'sample-password'));
      await app.settled();
      hurryTimers();
      const backend = app.inject(TroubledBackend);

      for (let requests = 0; !requests || backend.troubled; requests++) {
        backend.expect(requests, trouble);
        for (const step of steps) {
          await step(app).catch(async (problem) => {
            const shown = order(app)?.totalCents;
            const context = `${requests} ${backend.troubled}`;
            expect(failureText(problem), context).toMatch(/^[A-Z][^<>/]+\.$/);
            expect(backend.paidOrders, context).toBe(0);
            await run(app, new UpdateToMostCurrentBasket(null));
            expect(order(app)?.totalCents, context).toBe(shown);
            await step(app);
          });
        }
        const { order: basket, previousOrder } = app.store.snapshot.order;
        const context = `${requests} ${backend.troubled}`;
        expect(backend.paidOrders, context).toBe(1);
        expect(previousOrder, context).toMatchObject({
          totalCents: basket!.totalCents,
          items: [{ name: 'The Brinworth', quantity: 1 }],
        });
        await run(app, new ClearOrder());
      }
    },
  );
});
