/*
 * Checks the turns of BasketQueue with small changes that write into a shared list of steps. The
 * work inside the turn notes "begins", while the subscriber outside notes how it ended, so a
 * change abandoned while it waits can end without having begun. The stubbed store leads a
 * dispatched action back to its own run, which joins the queue again.
 */
import { TestBed } from '@angular/core/testing';
import { AppStore } from '@app/actions/app-store';
import { NEVER, Observable, Subject, concat, defer, of, takeUntil, tap, throwError } from 'rxjs';
import { BasketQueue } from './basket-queue';

function setUp() {
  const steps: string[] = [];
  const queue = TestBed.configureTestingModule({
    // Runs an action as its handler does.
    providers: [{ provide: AppStore, useValue: { dispatch: (action: Change) => action.run() } }],
  }).inject(BasketQueue);

  class Change {
    constructor(
      readonly name: string,
      readonly work: Observable<unknown>,
    ) {}

    /**
     * Thanks to defer, the note is written when the turn comes and not already when the change is
     * asked for.
     */
    run = () =>
      queue.join(
        this,
        concat(
          defer(() => of(steps.push(`${this.name} begins`))),
          this.work,
        ),
      );
  }
  const ask = (name: string, work: Observable<unknown> = of(null), left: Observable<unknown> = NEVER) => {
    const note = (outcome: string) => () => steps.push(`${name} ${outcome}`);
    new Change(name, work)
      .run()
      .pipe(takeUntil(left), tap({ complete: note('ends'), error: note('fails') }))
      .subscribe({ error: () => {} });
  };
  return { queue, steps, ask, Change };
}

it('runs changes one after another, also when one fails or nobody waits for it any more', async () => {
  const { steps, ask } = setUp();
  const answer = new Subject<void>();
  const leaving = new Subject<void>();

  ask('tip', answer, leaving);
  ask('burger', of(null), leaving);
  ask(
    'coupon',
    throwError(() => new Error('It has expired.')),
  );
  ask('fries');
  expect(steps).toEqual(['tip begins']);

  // Tip and burger leave in the same call. The queue goes on a microtask later, when burger is
  // closed too, so "burger begins" never appears.
  leaving.next();
  await vi.waitUntil(() => steps.includes('fries ends'));
  expect(steps.slice(1)).toEqual([
    'tip ends',
    'burger ends',
    'coupon begins',
    'coupon fails',
    'fries begins',
    'fries ends',
  ]);
});

it('runs what a change dispatches within its turn', async () => {
  const { queue, steps, ask, Change } = setUp();
  const answer = new Subject<void>();

  ask(
    'burger',
    concat(
      answer,
      defer(() => queue.dispatch(new Change('reward', of(null)))),
    ),
  );
  ask('tip');
  // Only now does burger dispatch the reward. If that were queued, it would wait for burger's end
  // and burger for it, and tip would never begin.
  answer.complete();
  await vi.waitUntil(() => steps.includes('tip ends'));

  expect(steps).toEqual(['burger begins', 'reward begins', 'burger ends', 'tip begins', 'tip ends']);
});
