import { FetchBackend, HttpBackend, HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { failureText } from '@app/core/texts/failure-text';
import { AddTip, ValidateOrder } from '@app/store/catalogue/order.actions';
import { addProduct, placeOrder, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { Observable, concat, ignoreElements, throwError } from 'rxjs';

type Failure = (answer: Observable<never>) => Observable<never>;

const fail = (status: number, error: unknown) => throwError(() => new HttpErrorResponse({ status, error }));
const isDown: Failure = () => fail(503, '<html>Out of order</html>');
const refuses: Failure = () => fail(400, { num: 200, message: 'We can’t do that.' });
const isCutOff: Failure = (answer) => concat(answer.pipe(ignoreElements()), fail(0, new TypeError('Failed')));

/** Lets one of many requests fail. */
@Injectable({ providedIn: 'root' })
class FailingBackend implements HttpBackend {
  private readonly backend = inject(FetchBackend);
  private remaining = Infinity;
  private failure!: Failure;

  failAfter(requests: number, failure: Failure): void {
    this.remaining = requests;
    this.failure = failure;
  }

  get hasFailed(): boolean {
    return this.remaining < 0;
  }

  handle(request: HttpRequest<unknown>) {
    const answer = this.backend.handle(request);
    return this.remaining-- === 0 ? this.failure(answer as Observable<never>) : answer;
  }
}

const steps: ((app: TestApp) => Promise<unknown>)[] = [
  (app) => startOrder(app),
  (app) => addProduct(app),
  (app) => run(app, new AddTip(3)),
  (app) => run(app, new ValidateOrder()),
  (app) => placeOrder(app),
];

it.each([
  ['is down', isDown],
  ['refuses', refuses],
  ['is cut off after doing as asked', isCutOff],
])('sells what was asked for once, whichever request finds a vendor that %s', async (_case, failure) => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
  const app = await startApp({ providers: [{ provide: HttpBackend, useExisting: FailingBackend }] });
  const backend = app.inject(FailingBackend);
  const totals = new Set<number>();

  for (let requests = 0; requests === 0 || backend.hasFailed; requests++) {
    backend.failAfter(requests, failure);
    for (const step of steps) {
      await step(app).catch(async (problem) => {
        expect(failureText(problem)).toMatch(/^[A-Z][^<>/]+\.$/);
        // Only an order whose confirmation got lost can't be placed once more.
        await step(app).catch((refusal) =>
          expect(failureText(refusal)).toBe('This order has already been placed.'),
        );
      });
    }
    const { order, previousOrder } = app.store.snapshot.order;
    expect([order, previousOrder]).toMatchObject([
      { items: [{ quantity: 1 }] },
      { items: [{ quantity: 1 }] },
    ]);
    totals.add(order!.totalCents).add(previousOrder!.totalCents);
  }
  expect(totals.size).toBe(1);
});
