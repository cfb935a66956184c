/*
 * Plays two phones one after the other in a single test. Ana's app creates the group order and is
 * then discarded, and a second app joins as Ben. Only the IDs of the group and its basket are
 * carried over.
 */
import { TestBed } from '@angular/core/testing';
import { HandoffType } from '@app/records/handoff-type';
import { SetMenu } from '@app/actions/menu.actions';
import { GetGroupOrder, JoinGroupOrder, StartGroupOrder } from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { OrderStart, addProduct, riverside, run, startOrder } from './orders';
import { startApp } from './start-app';

/**
 * 3,600,000 milliseconds are 60 minutes, counted from the call and not from the loading of the
 * module.
 */
export const inAnHour = () => new Date(Date.now() + 3_600_000);

/** Ana has started a group order with a burger, and Ben follows her invitation on his own phone. */
export async function joinAnasOrder(start: OrderStart = {}) {
  const ana = await startApp();
  await run(ana, new SignIn('ana+group@example.com', 'sample-password'));
  await ana.settled();
  await startOrder(ana, start);
  await addProduct(ana, 'The Brinworth', 'Ana Lee');
  const { order } = await run(ana, new StartGroupOrder('Lunch', [], inAnHour(), 'Ana Lee'));
  const { groupOrderID, order: basket } = order.groupOrder!;

  // Without these three steps Ben's app would share Ana's injector and find what her app had
  // stored.
  TestBed.resetTestingModule();
  localStorage.clear();
  sessionStorage.clear();
  const app = await startApp();
  // This has to follow the clearing above, which would remove the name.
  sessionStorage.setItem('guestName', 'Ben #12');
  const invitation = new JoinGroupOrder(groupOrderID, 'Ben #12', basket.orderID);
  await run(app, new SetMenu(riverside, HandoffType.pickup));
  await run(app, invitation);
  const guests = () => app.store.snapshot.order.order?.items.map(({ guestName }) => guestName);
  /** The group's order as Ana sees it, whoever has left. */
  const group = async () => {
    const request = new GetGroupOrder(groupOrderID, 'Ana Lee', basket.orderID);
    const { items, ...rest } = (await run(app, request)).order.invitation!.order;
    // The earliest time moves on every minute.
    const times = { earliestReadyTimestamp: null, orderReadyTimestamp: null };
    // `guests` has one name for each item, so somebody with two items appears twice.
    return { ...rest, ...times, guests: items.map(({ guestName }) => guestName) };
  };
  return { app, invitation, guests, group };
}
