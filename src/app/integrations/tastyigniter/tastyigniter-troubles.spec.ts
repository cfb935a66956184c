/*
 * Sends whole orders to a backend that fails at one chosen request, and moves the trouble one
 * request further with each round. Every step is repeated, as a guest would do, until it works.
 * The order history then has to show exactly one more order than after the round before.
 */
import { ClearOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { failureText } from '@app/core/messages/failure-text';
import { addProduct, cash, placeOrder, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { firstValueFrom } from 'rxjs';
import { TastyIgniterProviderService } from './tastyigniter-provider.service';

it.each(Object.entries(troubles))(
  'places each order once, whichever request finds a vendor that %s',
  { timeout: 120_000 },
  async (_case, trouble) => {
    for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
    const app = await startApp({ brand: 'brinworth-tastyigniter', providers: [troubledBackend] });
    const emailAddress = 'ana+troubles@example.com';
    await run(app, new SignIn(emailAddress, 'sample-password'));
    await app.settled();
    hurryTimers();
    const backend = app.inject(TroubledBackend);
    const countOrders = async () =>
      (await firstValueFrom(app.inject(TastyIgniterProviderService).getOrderHistory()))!.length;
    const before = await countOrders();

    const insist = async (step: () => Promise<unknown>) => {
      for (let attempts = 0; attempts < 4; attempts++) {
        // Turns a failure into a value, so that the loop can check its text and try again.
        const problem = await step().then(
          () => null,
          (failure: Error) => failure,
        );
        if (!problem) return;
        // Guests get a full sentence; "<", ">" and "/" would point to markup or an address.
        expect(failureText(problem), backend.troubled).toMatch(/^[A-Z][^<>/]+\.$/);
      }
      expect.fail(`It never works: ${backend.troubled}`);
    };

    let orders = 0;
    // The rounds go on until one passes without trouble; the first always runs.
    for (; !orders || backend.troubled; orders++) {
      // An hour later, so that nothing cached is left of the last order.
      vi.setSystemTime(Date.now() + 3_600_000);
      backend.expect(orders, trouble);
      await insist(() => startOrder(app));
      await insist(() => addProduct(app));
      await insist(() => placeOrder(app, { ...cash, emailAddress }));
      const { troubled } = backend;
      // Keeps the trouble away from the count itself. In round 2, three orders have been placed,
      // so before + 3 is expected.
      backend.expect(Infinity, trouble);
      expect(await countOrders(), troubled).toBe(before + orders + 1);
      await run(app, new ClearOrder());
      // The loop's condition reads this.
      backend.troubled = troubled;
    }
    expect(orders).toBeGreaterThan(2);
  },
);
