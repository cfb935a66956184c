import { TestBed } from '@angular/core/testing';
import { HandoffType } from '@app/records/handoff-type';
import { SetMenu } from '@app/actions/menu.actions';
import {
  CancelGroupOrder,
  GetCurrentGroupOrder,
  InitializeOrder,
  JoinGroupOrder,
  RemoveFromOrder,
  SetOrCreateOrder,
  StartGroupOrder,
  StartOrderForDelivery,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { addProduct, home, oldMarket, placeOrder, riverside, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';

const inAnHour = () => new Date(Date.now() + 3_600_000);

/** Ana has started a group order with a burger, and Ben follows her invitation on his own phone. */
async function joinAnasOrder() {
  const ana = await startApp();
  await run(ana, new SignIn('ana+group@example.com', 'sample-password'));
  await ana.settled();
  await startOrder(ana);
  await addProduct(ana, 'The Brinworth', 'Ana Lee');
  const { order } = await run(ana, new StartGroupOrder('Lunch', [], inAnHour(), 'Ana Lee'));
  const { groupOrderID, order: basket } = order.groupOrder!;

  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  const app = await startApp();
  sessionStorage.setItem('guestName', 'Ben #12');
  const invitation = new JoinGroupOrder(groupOrderID, 'Ben #12', basket.orderID);
  await run(app, new SetMenu(riverside, HandoffType.pickup));
  await run(app, invitation);
  const guests = () => app.store.snapshot.order.order?.items.map(({ guestName }) => guestName);
  return { app, invitation, guests };
}

it('lets a guest join and leave without touching the others’ lines', async () => {
  const { app, invitation, guests } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  expect(guests()).toEqual(['Ana Lee', 'Ben #12']);

  await run(app, new CancelGroupOrder());
  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
  await run(app, new InitializeOrder(null));
  expect(guests()).toBeUndefined();

  await run(app, invitation);
  expect(guests()).toEqual(['Ana Lee']);
});

it('keeps a guest in the group if their lines can’t be removed', async () => {
  const { app, guests } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  hurryTimers();
  await answerNext({ call: 'DELETE', status: 503 });
  await expect(run(app, new CancelGroupOrder())).rejects.toThrow();

  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.groupOrder?.role).toBe('member');
  expect(guests()).toEqual(['Ana Lee', 'Ben #12']);

  await run(app, new CancelGroupOrder());
  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
});

it('lets a guest leave the group when its order is placed', async () => {
  const { app, invitation } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  await placeOrder(app);
  expect(app.store.snapshot.order.groupOrder).toBeNull();
  const { order } = await run(app, invitation);
  expect(order.groupOrder?.groupOrderIsOpen).toBe(false);

  await run(app, new CancelGroupOrder());

  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
});

it.each([
  ['pickup', new SetOrCreateOrder(oldMarket, HandoffType.pickup)],
  ['delivery', new StartOrderForDelivery(oldMarket, HandoffType.dispatch, home)],
])('stays at its restaurant when a guest opens another one for %s', async (_case, elsewhere) => {
  const { app } = await joinAnasOrder();
  const { order } = app.store.snapshot.order;
  await expect(run(app, elsewhere)).rejects.toThrow('leave it first');
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.order).toEqual(order);
});

it('doesn’t follow a guest who starts an order of their own', async () => {
  const { app } = await joinAnasOrder();
  const { orderID } = await startOrder(app);
  const { order } = await run(app, new GetCurrentGroupOrder('Ben #12'));
  expect(order).toMatchObject({ order: { orderID }, groupOrder: null });
});

it('brings in what is new every 30 seconds, and otherwise leaves the records as they are', async () => {
  const { app, guests } = await joinAnasOrder();
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await run(app, new GetCurrentGroupOrder('Ben #12'));
  const poll = () => {
    vi.advanceTimersByTime(30_000);
    return app.settled();
  };
  const { order, groupOrder } = app.store.snapshot.order;
  const { orderID, items } = order!;
  const address = `${environment.domainAPI}/brinworth/custom/orvanta/vendor/olo/baskets/${orderID}`;
  const basket = await (await fetch(address)).json();

  const answer = { call: `GET .*${orderID}$`, status: 200 };
  await answerNext({ ...answer, body: { ...basket, earliestreadytime: '20350101 12:00' } });
  await poll();
  expect(app.store.snapshot.order.order).toBe(order);
  expect(app.store.snapshot.order.groupOrder).toBe(groupOrder);

  await run(app, new RemoveFromOrder(items[0]));
  await answerNext({ ...answer, body: basket });
  await poll();
  expect(guests()).toEqual(['Ana Lee']);
});

it('still knows its owner, who ordered as a guest before, at the next poll', async () => {
  const app = await startApp();
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await startOrder(app);
  await run(app, new InitializeOrder(null));
  await run(app, new SignIn('ana+owner@example.com', 'sample-password'));
  await app.settled();

  await run(app, new StartGroupOrder('', [], inAnHour(), 'Ana Lee'));
  await run(app, new GetCurrentGroupOrder('Ana Lee'));
  vi.advanceTimersByTime(30_000);
  await app.settled();

  expect(app.store.snapshot.order.groupOrder?.role).toBe('owner');
});
