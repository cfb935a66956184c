import {
  FetchBackend,
  HttpBackend,
  HttpErrorResponse,
  HttpRequest,
  HttpResponse,
} from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { failureText } from '@app/core/texts/failure-text';
import { CardDetails } from '@app/integrations/records/card-details';
import { HandoffType } from '@app/integrations/records/handoff-type';
import {
  AddTip,
  SetOrderReadyTime,
  StartOrderForDelivery,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/store/catalogue/order.actions';
import { SignIn } from '@app/store/catalogue/user.actions';
import {
  addProduct,
  cash,
  giftCardAndCard,
  home,
  placeOrder,
  riverside,
  run,
  savedCard,
  startOrder,
} from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { Observable, concat, ignoreElements, tap, throwError } from 'rxjs';

type Answer = Observable<never>;
type Failure = (answer: Answer, request: HttpRequest<unknown>) => Answer;

const fail = (status: number, error: unknown) => throwError(() => new HttpErrorResponse({ status, error }));
const isDown: Failure = () => fail(503, '<html>Out of order</html>');
const refusesChanges: Failure = (answer, { method }) =>
  method === 'GET' ? answer : fail(400, { num: 200, message: 'We can’t do that.' });
const isCutOff: Failure = (answer) => concat(answer.pipe(ignoreElements()), fail(0, new TypeError('Failed')));

/** Lets one of many requests fail. */
@Injectable({ providedIn: 'root' })
class FailingBackend implements HttpBackend {
  private readonly backend = inject(FetchBackend);
  private remaining = Infinity;
  private failure!: Failure;
  paidOrders = 0;

  failAfter(requests: number, failure: Failure): void {
    this.remaining = requests;
    this.failure = failure;
  }

  get hasFailed(): boolean {
    return this.remaining < 0;
  }

  handle(request: HttpRequest<unknown>) {
    const answer = this.backend.handle(request).pipe(
      tap((event) => {
        if (event instanceof HttpResponse && request.url.includes('/submit')) this.paidOrders++;
      }),
    );
    return this.remaining-- === 0 ? this.failure(answer as Answer, request) : answer;
  }
}

type Step = (app: TestApp) => Promise<unknown>;

const order = (app: TestApp) => app.store.snapshot.order.order!;
const start: Step = (app) => startOrder(app);
const fill: Step = (app) => addProduct(app);
const forTomorrow: Step = (app) => run(app, new SetOrderReadyTime(new Date(Date.now() + 86_400_000)));
const deliver: Step = (app) => run(app, new StartOrderForDelivery(riverside, HandoffType.delivery, home));
const tip: Step = (app) => run(app, new AddTip(3));
const validate: Step = (app) => run(app, new ValidateOrder());
const pay = (toPayment: (totalCents: number) => CardDetails): Step => {
  return (app) => placeOrder(app, toPayment(order(app).totalCents));
};

it.each<[string, Failure, Step[]]>([
  ['is down', isDown, [start, fill, deliver, validate, pay(giftCardAndCard)]],
  ['refuses a change', refusesChanges, [start, fill, tip, validate, pay(() => cash)]],
  [
    'is cut off after doing as asked',
    isCutOff,
    [start, fill, forTomorrow, deliver, tip, pay(() => savedCard)],
  ],
])(
  'sells once what the guest sees, whichever request finds a vendor that %s',
  // Some twenty visits each.
  { timeout: 90_000 },
  async (_case, failure, steps) => {
    for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
    await run(await startApp(), new SignIn('ana+failures@example.com', 'sample-password'));
    const totals = new Set<number>();

    for (let requests = 0, hasFailed = true; hasFailed; requests++) {
      TestBed.resetTestingModule();
      sessionStorage.clear();
      const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: FailingBackend }] });
      const backend = app.inject(FailingBackend);
      backend.failAfter(requests, failure);

      for (const step of steps) {
        await step(app).catch(async (problem) => {
          expect(failureText(problem)).toMatch(/^[A-Z][^<>/]+\.$/);
          const { totalCents } = order(app) ?? {};
          await run(app, new UpdateToMostCurrentBasket(null));
          expect(order(app)?.totalCents).toBe(totalCents);
          await step(app);
        });
      }

      hasFailed = backend.hasFailed;
      expect(order(app).items).toMatchObject([{ quantity: 1 }]);
      expect(backend.paidOrders).toBe(1);
      totals.add(order(app).totalCents);
    }
    expect(totals.size).toBe(1);
  },
);
