/*
 * Tells the story of group orders from the side of a guest who has joined, and at the end from
 * that of the owner. Most tests join Ana's order as "Ben #12", change something through store
 * actions, and then compare the app's own state with what is read anew. `guests()` shows whose
 * lines the app holds, while `group()` is asked asynchronously. An `InitializeOrder(null)` between
 * two checks shows whether the outcome outlasts the state in memory.
 */
import { ToastService } from '@app/core/messages/toast.service';
import { HandoffType } from '@app/records/handoff-type';
import {
  CancelGroupOrder,
  GetCurrentGroupOrder,
  InitializeOrder,
  CreateNewOrder,
  RemoveFromOrder,
  SetOrCreateOrder,
  StartGroupOrder,
  StartOrderForDelivery,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { inAnHour, joinAnasOrder } from '@testing/joined-group';
import { addProduct, home, oldMarket, placeOrder, readAgain, run, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { nameInGroup } from './name-in-group';

it('lets a guest join and leave without touching the others’ lines', async () => {
  const { app, invitation, guests } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  expect(guests()).toEqual(['Ana Lee', 'Ben #12']);

  await run(app, new CancelGroupOrder());
  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
  // Initializing again shows that leaving has also cleared what a next visit would start from, and
  // not only the state.
  await run(app, new InitializeOrder(null));
  expect(guests()).toBeUndefined();

  // The same invitation still works after leaving. Only Ana's line comes back, so Ben's was
  // removed from the shared basket itself.
  await run(app, invitation);
  expect(guests()).toEqual(['Ana Lee']);
});

it('keeps a guest in the group if their lines can’t be removed', async () => {
  const { app, guests } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  hurryTimers();
  await answerNext({ call: 'DELETE', status: 503 });
  await expect(run(app, new CancelGroupOrder())).rejects.toThrow();

  // `leave` runs its requests one after the other, the removal first. As that one failed, the
  // group was never cleared, and reading everything again finds the guest still a member.
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.groupOrder?.role).toBe('member');
  expect(guests()).toEqual(['Ana Lee', 'Ben #12']);

  // The failed attempt has left order and group in the state, so the guest can simply leave once
  // more.
  await run(app, new CancelGroupOrder());
  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
});

it('lets a guest leave the group when its order is placed', async () => {
  const { app, invitation } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  await placeOrder(app);
  expect(app.store.snapshot.order.groupOrder).toBeNull();
  // Placing the order has emptied `groupOrder`. Joining anew brings the group back, now closed,
  // which is the starting point for the next step.
  const { order } = await run(app, invitation);
  expect(order.groupOrder?.groupOrderIsOpen).toBe(false);

  // In a closed group `leave` skips the removal of lines, but still clears the group and the
  // order. Otherwise a guest could never get out of a group whose order is placed.
  await run(app, new CancelGroupOrder());

  expect(app.store.snapshot.order).toMatchObject({ order: null, groupOrder: null });
});

// Both actions would put another basket in the place of the group's. They have to be refused
// before anything is changed, which the second look after `InitializeOrder` confirms.
it.each([
  ['pickup', new SetOrCreateOrder(oldMarket, HandoffType.pickup)],
  ['delivery', new StartOrderForDelivery(oldMarket, HandoffType.dispatch, home)],
])('stays at its restaurant when a guest opens another one for %s', async (_case, elsewhere) => {
  const { app } = await joinAnasOrder();
  const { order } = app.store.snapshot.order;
  await expect(run(app, elsewhere)).rejects.toThrow('leave it first');
  await run(app, new InitializeOrder(null));
  expect(app.store.snapshot.order.order).toEqual(readAgain(order));
});

it('doesn’t follow a guest who starts an order of their own', async () => {
  const { app } = await joinAnasOrder();
  const { orderID } = await startOrder(app);
  // This is the action that the poll dispatches. Asked for once the guest has a basket of their
  // own, it must find no group there, and must not put the old group's basket back.
  const { order } = await run(app, new GetCurrentGroupOrder('Ben #12'));
  expect(order).toMatchObject({ order: { orderID }, groupOrder: null });
});

describe('a guest who begins an order of their own', () => {
  // Each row holds a title, the answer to the removal, and the guests whose lines are left.
  // `removeOwnPart` makes up to three tries, and reads the group anew before each, so a line that
  // is gone already isn't removed twice. With `count: 9` the failures outlast these tries, and
  // Ben's line stays.
  it.each([
    ['takes along what they have added', {}, ['Ana Lee']],
    ['also if the answer to its removal is lost', { call: 'DELETE', status: 504 }, ['Ana Lee']],
    ['is told if it can’t be removed', { call: 'DELETE', status: 503, count: 9 }, ['Ana Lee', 'Ben #12']],
  ])('%s', async (_case, answer, left) => {
    const { app, group } = await joinAnasOrder();
    await addProduct(app, 'Garden Burger', 'Ben #12');
    hurryTimers();
    if ('call' in answer) await answerNext(answer);

    // This resolves without waiting for the removal, which goes on in the background.
    await startOrder(app);

    // Where the removal fails, the list of guests looks the same before and after it, so only the
    // toast tells that the last try is over. In the other rows the shorter list itself is the
    // sign.
    if (left.length > 1) await vi.waitFor(() => expect(toasts()).toEqual([expect.stringMatching(/remove/)]));
    else await vi.waitFor(async () => expect((await group()).guests).toEqual(left));
    expect((await group()).guests).toEqual(left);
    expect(app.store.snapshot.order).toMatchObject({ order: { items: [] }, groupOrder: null });
  });

  it('is told if the host has placed the order in the meantime', async () => {
    const { app, invitation } = await joinAnasOrder();
    await addProduct(app, 'Garden Burger', 'Ben #12');
    await placeOrder(app);
    // Placing the order has taken the group out of the state. Without joining again there would be
    // no former group to remove anything from, and no toast.
    await run(app, invitation);
    await startOrder(app);
    // The group is closed while Ben's line is still in it, so `removeOwnPart` sends no removal and
    // says that what he added is in the order.
    await vi.waitFor(() =>
      expect(app.inject(ToastService).toasts()).toMatchObject([
        { textOrTpl: expect.stringMatching(/is in it/) },
      ]),
    );
  });

  it('stays in the group with everything if the order can’t begin', async () => {
    const { app, guests, group } = await joinAnasOrder();
    await addProduct(app, 'Garden Burger', 'Ben #12');
    const { order, groupOrder } = app.store.snapshot.order;
    // Everything but the street is a usable address. This street is the one for which the new
    // order is refused.
    const address = { ...home, address1: '12 Closed Bridge Road' };
    await expect(run(app, new CreateNewOrder(oldMarket, HandoffType.dispatch, address))).rejects.toThrow();

    // The first check covers the state right after the failure, the ones below what is found on
    // reading again. Both must show the group with Ben's line, as nothing may be removed before
    // the new order stands.
    expect(app.store.snapshot.order).toMatchObject({ order, groupOrder });
    await run(app, new InitializeOrder(null));
    expect(app.store.snapshot.order.groupOrder?.role).toBe('member');
    expect([guests(), (await group()).guests]).toEqual([
      ['Ana Lee', 'Ben #12'],
      ['Ana Lee', 'Ben #12'],
    ]);
  });
});

it('keeps a guest’s name in the group when they sign in, until they leave', async () => {
  const { app, group } = await joinAnasOrder();
  await addProduct(app, 'Garden Burger', 'Ben #12');
  await run(app, new SignIn('ana+friend@example.com', 'sample-password'));
  await app.settled();
  const { user } = app.store.snapshot.user;
  // Signing in brings a name of its own, but the lines in the basket are marked "Ben #12". If the
  // name changed now, they would no longer be recognised as this guest's.
  expect([nameInGroup(user), app.store.snapshot.order.groupOrder?.role]).toEqual(['Ben #12', 'member']);

  await run(app, new CancelGroupOrder());
  expect((await group()).guests).toEqual(['Ana Lee']);
  // `user` is the same record as in the check before. What has changed is the remembered name,
  // which `leave` clears.
  expect(nameInGroup(user)).toBe('Ana Lee');
});

it('brings in what is new every 30 seconds, and otherwise leaves the records as they are', async () => {
  const { app, guests } = await joinAnasOrder();
  // Only the interval functions are faked, so that requests and other timers go on as usual. This
  // has to come before the read below, which starts the poll: a real interval wouldn't follow the
  // advanced clock.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await run(app, new GetCurrentGroupOrder('Ben #12'));
  const poll = () => {
    vi.advanceTimersByTime(30_000);
    return app.settled();
  };
  const { order, groupOrder } = app.store.snapshot.order;
  const { orderID, items } = order!;
  const address = `${environment.domainAPI}/brinworth/custom/orvanta/vendor/olo/baskets/${orderID}`;
  // The basket is fetched as it is now, with Ana's line, and serves as the body of both answers
  // below.
  const basket = await (await fetch(address)).json();

  const answer = { call: `GET .*${orderID}$`, status: 200 };
  await answerNext({ ...answer, body: { ...basket, earliestreadytime: '20350101 12:00' } });
  await poll();
  // `toBe` asks for the very same object. The answer differs in its ready time only, and that must
  // not replace the records that views hold.
  expect(app.store.snapshot.order.order).toBe(order);
  expect(app.store.snapshot.order.groupOrder).toBe(groupOrder);

  // Ana's line is taken out here, while the next answer still holds it. If it shows up again, the
  // poll has brought in a change.
  await run(app, new RemoveFromOrder(items[0]));
  await answerNext({ ...answer, body: basket });
  await poll();
  expect(guests()).toEqual(['Ana Lee']);
});

it('still knows its owner, who ordered as a guest before, at the next poll', async () => {
  const app = await startApp();
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await startOrder(app);
  // The basket was begun as a guest's and is read again before the sign-in. The group is then
  // started by the member, and the role must still be "owner" after the poll has replaced or kept
  // the record.
  await run(app, new InitializeOrder(null));
  await run(app, new SignIn('ana+owner@example.com', 'sample-password'));
  await app.settled();

  await run(app, new StartGroupOrder('', [], inAnHour(), 'Ana Lee'));
  await run(app, new GetCurrentGroupOrder('Ana Lee'));
  vi.advanceTimersByTime(30_000);
  await app.settled();

  expect(app.store.snapshot.order.groupOrder?.role).toBe('owner');
});
