import { failureText } from '@app/core/messages/failure-text';
import { HandoffType } from '@app/records/handoff-type';
import {
  AddPromoCode,
  AddTip,
  ClearOrder,
  RedeemReward,
  SetOrderReadyTime,
  StartGroupOrder,
  StartOrderForDelivery,
  UpdateOrderItem,
  UpdateToMostCurrentBasket,
  ValidateOrder,
} from '@app/actions/order.actions';
import { SetRewards, SignIn } from '@app/actions/user.actions';
import {
  addProduct,
  cash,
  giftCardAndCard,
  home,
  oldMarket,
  placeOrder,
  run,
  savedCard,
  startOrder,
} from '@testing/orders';
import { chooseOloRewards, mercado, withOloRewards } from '@testing/rewards';
import { TestApp, TestAppOptions, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';

type Step = (app: TestApp) => Promise<unknown>;

interface Story {
  who: string;
  prepare?: () => Promise<void>;
  app?: TestAppOptions;
  isMember?: boolean;
  steps: Step[];
}

/** Repeats the step until it works, and checks that the screen never shows anything false in between. */
async function insist(step: Step, app: TestApp, orders: number): Promise<void> {
  const backend = app.inject(TroubledBackend);
  let problem: Error | null = null;
  for (let attempts = 0; attempts < 4; attempts++) {
    problem = await step(app).then(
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
  expect.fail(`It never works: ${backend.troubled} ${problem}`);
}

const order = (app: TestApp) => app.store.snapshot.order.order;
const start: Step = (app) => startOrder(app);
const fill: Step = (app) => addProduct(app);
const forTomorrow: Step = (app) => run(app, new SetOrderReadyTime(new Date(Date.now() + 86_400_000)));
const deliver: Step = (app) => run(app, new StartOrderForDelivery(oldMarket, HandoffType.dispatch, home));
const tip: Step = (app) => run(app, new AddTip(3));
const validate: Step = (app) => run(app, new ValidateOrder());

const gather: Step = (app) =>
  run(app, new StartGroupOrder('Lunch', [], new Date(Date.now() + 86_400_000), 'Ana Lee'));
const fillForAna: Step = (app) => addProduct(app, 'The Brinworth', 'Ana Lee');
const applyCoupon: Step = (app) => run(app, new AddPromoCode('TENOFF'));
const startCurbside: Step = (app) => startOrder(app, { handoffType: HandoffType.curbside });
/** Two of the product, and back to one. */
const another: Step = async (app) => {
  const { items } = order(app)!;
  const quantity = items[0].quantity;
  if (quantity === 1) await run(app, new UpdateOrderItem(items[0], 2));
  await run(app, new UpdateOrderItem(order(app)!.items[0], 1));
};
const startAtTable: Step = (app) => startOrder(app, { handoffType: HandoffType.dineIn });
const startTacos: Step = (app) => startOrder(app, { locationID: mercado });
const fillTacos: Step = (app) => addProduct(app, 'Al Pastor');
const redeem: Step = async (app) => {
  const { user } = await run(app, new SetRewards(null, mercado));
  await run(app, new RedeemReward(user.rewards!.find(({ name }) => name === '$5 Off')!));
};

const stories: Story[] = [
  {
    who: 'guest',
    steps: [
      start,
      fill,
      deliver,
      validate,
      (app) => placeOrder(app, giftCardAndCard(order(app)!.totalCents)),
    ],
  },
  {
    who: 'host of a group',
    isMember: true,
    steps: [start, gather, fillForAna, forTomorrow, tip, (app) => placeOrder(app, savedCard)],
  },
  {
    who: 'guest at a table',
    app: { path: '/?mode=tableside&location=101&tablenumber=5' },
    steps: [startAtTable, fill, applyCoupon, (app) => placeOrder(app, cash)],
  },
  {
    who: 'member with a reward',
    prepare: chooseOloRewards,
    app: withOloRewards,
    isMember: true,
    steps: [startTacos, fillTacos, redeem, (app) => placeOrder(app, savedCard)],
  },
  {
    who: 'guest of another vendor',
    app: { brand: 'brinworth-novadine' },
    steps: [startCurbside, fill, another, deliver, tip, (app) => placeOrder(app)],
  },
  {
    who: 'member of another vendor',
    app: { brand: 'brinworth-novadine' },
    isMember: true,
    steps: [start, fill, applyCoupon, forTomorrow, (app) => placeOrder(app, { ...savedCard, cvv: '123' })],
  },
];

describe.each(stories)('a $who', ({ prepare, app: options, isMember, steps }) => {
  it.each(Object.entries(troubles))(
    'gets and pays once what the screen shows, whichever request finds a vendor that %s',
    { timeout: 300_000 },
    async (_case, trouble) => {
      for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
      await prepare?.();
      const app = await startApp({ ...options, providers: [troubledBackend, ...(options?.providers ?? [])] });
      if (isMember) await run(app, new SignIn('ana+troubles@example.com', 'sample-password'));
      await app.settled();
      hurryTimers();
      const backend = app.inject(TroubledBackend);

      let orders = 0;
      for (; !orders || backend.troubled; orders++) {
        // An hour later, so that nothing cached is left of the last order.
        vi.setSystemTime(Date.now() + 3_600_000);
        backend.expect(orders, trouble);
        for (const step of steps) await insist(step, app, orders);
        const { order: basket, previousOrder } = app.store.snapshot.order;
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
});
