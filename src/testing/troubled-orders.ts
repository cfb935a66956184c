/*
 * Plays a guest's whole order over and over in one app, and lets a trouble hit a later request
 * each time. `tellInTrouble` arms the backend before each order and runs the story's steps through
 * `insist`, which repeats a failed step and checks what the guest sees meanwhile. Afterwards the
 * placed order must match the basket, with exactly one more payment taken.
 */
import {
  AddPromoCode,
  AddTip,
  ClearOrder,
  SetOrderReadyTime,
  StartOrderForDelivery,
  UpdateToMostCurrentBasket,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { failureText } from '@app/core/messages/failure-text';
import { HandoffType } from '@app/records/handoff-type';
import { addProduct, home, oldMarket, run, startOrder } from './orders';
import { TestApp, TestAppOptions, startApp } from './start-app';
import { hurryTimers } from './timers';
import { TroubledBackend, troubledBackend, troubles } from './troubled-backend';

export type Step = (app: TestApp) => Promise<unknown>;

/** One guest's way to a paid order. */
export interface Story {
  who: string;
  prepare?: () => Promise<void>;
  app?: TestAppOptions;
  isMember?: boolean;
  /**
   * Run in this order for each round, so they must be repeatable in the same app and end with a
   * paid order.
   */
  steps: Step[];
}

export const order = (app: TestApp) => app.store.snapshot.order.order;
export const start: Step = (app) => startOrder(app);
export const fill: Step = (app) => addProduct(app);
export const forTomorrow: Step = (app) => run(app, new SetOrderReadyTime(new Date(Date.now() + 86_400_000)));
export const deliver: Step = (app) =>
  run(app, new StartOrderForDelivery(oldMarket, HandoffType.dispatch, home));
export const tip: Step = (app) => run(app, new AddTip(3));
export const applyCoupon: Step = (app) => run(app, new AddPromoCode('TENOFF'));

/** Tests the story with every trouble, each of which hits one request after the other. */
export function tellInTrouble({ prepare, app: options, isMember, steps }: Story): void {
  it.each(Object.entries(troubles))(
    'gets and pays once what the screen shows, whichever request finds a vendor that %s',
    { timeout: 300_000 },
    async (_case, trouble) => {
      for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
      await prepare?.();
      const app = await startApp({ ...options, providers: [troubledBackend, ...(options?.providers ?? [])] });
      // Signing in comes before the first `backend.expect`, so no trouble hits it.
      if (isMember) await run(app, new SignIn('ana+troubles@example.com', 'sample-password'));
      await app.settled();
      hurryTimers();
      const backend = app.inject(TroubledBackend);

      let orders = 0;
      // Ends with the first order that no trouble reached: if 12 requests can be hit, orders 0 to
      // 11 are troubled and order 12 runs undisturbed.
      for (; !orders || backend.troubled; orders++) {
        // An hour later, so that nothing cached is left of the last order.
        vi.setSystemTime(Date.now() + 3_600_000);
        backend.expect(orders, trouble);
        for (const step of steps) await insist(step, app, orders);
        const { order: basket, previousOrder } = app.store.snapshot.order;
        // A repeated step that added the dish twice would show here as a second item or a quantity
        // of 2.
        expect(previousOrder, backend.troubled).toMatchObject({
          totalCents: basket!.totalCents,
          items: [{ name: basket!.items[0].name, quantity: 1 }],
        });
        // The answer to a slow payment may still be on its way.
        await vi.waitFor(() => expect(backend.payments, backend.troubled).toBe(orders + 1));
        await run(app, new ClearOrder());
      }
    },
  );
}

/** Repeats the step until it works, and checks that the screen never shows anything false in between. */
async function insist(step: Step, app: TestApp, orders: number): Promise<void> {
  const backend = app.inject(TroubledBackend);
  let problem: Error | null = null;
  // A trouble with a `silence` of 2 can spoil three tries of a single request, so the fourth has
  // to work.
  for (let attempts = 0; attempts < 4; attempts++) {
    problem = await step(app).then(
      () => null,
      (failure) => failure,
    );
    if (!problem) return;
    // One sentence with a capital and a full stop; the excluded characters keep a vendor's HTML
    // page from reaching the guest.
    expect(failureText(problem), backend.troubled).toMatch(/^[A-Z][^<>/]+\.$/);
    // A step may not fail once its payment went through, or the guest would pay again.
    expect(backend.payments, backend.troubled).toBe(orders);
    const shown = order(app)?.totalCents;
    await run(app, new UpdateToMostCurrentBasket(null)).catch(() => {});
    // The total shown after the failure must already have been the vendor's, so fetching the
    // basket anew changes nothing.
    expect(order(app)?.totalCents, backend.troubled).toBe(shown);
  }
  expect.fail(`It never works: ${backend.troubled} ${problem}`);
}
