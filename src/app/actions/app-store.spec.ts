/*
 * Checks who hears of a failed action. A test state fails on demand, either during the dispatch or
 * after it, and a replaced error handler collects what reaches it. Each case dispatches twice:
 * first with a subscriber, who must get the failure alone, then with none, when the handler must
 * get it.
 */
import { ErrorHandler, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Action, State, provideStore } from '@ngxs/store';
import { delay, firstValueFrom, of, switchMap, throwError } from 'rxjs';
import { AppStore } from './app-store';

class Fail {
  static readonly type = '[Test] Fail';
  constructor(
    readonly failure: unknown,
    readonly after: 'at once' | 'later',
  ) {}
}

@State({ name: 'test' })
@Injectable()
class TestState {
  @Action(Fail)
  fail(_ctx: unknown, { failure, after }: Fail) {
    // Without the delay the handler fails while `dispatch()` is still running, before its caller
    // can subscribe.
    const start = after === 'later' ? of(0).pipe(delay(1)) : of(0);
    return start.pipe(switchMap(() => throwError(() => failure)));
  }
}

describe('AppStore.dispatch', () => {
  const reported: unknown[] = [];
  // Long enough for the delay of 1 ms and for the microtask in which the store reports.
  const aMoment = () => new Promise((resolve) => setTimeout(resolve, 10));

  beforeEach(() => {
    reported.length = 0;
    TestBed.configureTestingModule({
      providers: [
        provideStore([TestState]),
        { provide: ErrorHandler, useValue: { handleError: (error: unknown) => reported.push(error) } },
      ],
    });
  });

  it.each([
    new Fail('a vendor’s text', 'at once'),
    new Fail('a vendor’s text', 'later'),
    new Fail(new Error('an error'), 'at once'),
    new Fail(new Error('an error'), 'later'),
  ])('reports a failure only when nobody waits: $failure, $after', async (action) => {
    const store = TestBed.inject(AppStore);

    await expect(firstValueFrom(store.dispatch(action))).rejects.toBe(action.failure);
    await aMoment();
    expect(reported).toEqual([]);

    // Nobody subscribes to the result here, on purpose.
    store.dispatch(action);
    await aMoment();
    expect(reported).toEqual([action.failure]);
  });
});
