/*
 * Walks through joining, leaving, starting and closing a group order in an app that really runs,
 * mostly by opening the invitation and pressing its buttons. Other people and other tabs are
 * played one after another in the same process: a new tab loses `sessionStorage`, another phone
 * loses `localStorage` too. What the vendor holds outlives both, which is how a later app finds
 * the earlier group. Tests about the deadline move the clock and often hide the `Date` header, so
 * that the device's own time decides.
 */
import { TestBed } from '@angular/core/testing';
import { GroupOrder } from '@app/records/group-order';
import { CancelGroupOrder, GetGroupOrder } from '@app/actions/order.actions';
import { LogOut } from '@app/actions/user.actions';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { signIn, startGroupOrder, visit } from '@testing/group-pages';
import { addProduct, riverside, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { nameInGroup } from '@app/store/order/name-in-group';
import { joinLink } from './join-link';

/**
 * Only the path and query are kept, since the test app navigates within itself. The slash before
 * the query goes too: `/group-order/join/G1/?basket=B9` becomes `/group-order/join/G1?basket=B9`.
 * The mode is `mobile` so that no table gets into the query.
 */
function invitationTo(group: GroupOrder): string {
  const { pathname, search } = new URL(joinLink(group, 'mobile'));
  return pathname.replace(/\/$/, '') + search;
}

/** Opens the invitation on another person's phone. */
async function openInvitation(group: GroupOrder) {
  const address = invitationTo(group);
  // Has to be emptied before the app starts, or the guest's phone would begin with what the host's
  // had stored. `openNewTab` empties `sessionStorage`.
  localStorage.clear();
  return { app: await openNewTab(), address };
}

/**
 * Builds the app afresh, with new services and a new store. `localStorage` is left alone on
 * purpose: it is what two tabs of one browser share, and the tests on recognizing a guest or host
 * rely on it.
 */
async function openNewTab(): Promise<TestApp> {
  TestBed.resetTestingModule();
  sessionStorage.clear();
  return startApp();
}

/** The host places the order on another device. */
async function payElsewhere({ order }: GroupOrder) {
  // The order is submitted with a plain request, past the app's store, so the app under test still
  // believes that the group order is open. The check on `ok` makes a failed setup show up here and
  // not as a puzzling failure later in the test.
  const host = { firstname: 'Ana', lastname: 'Lee', emailaddress: 'ana@example.com', contactnumber: '1' };
  const basket = `${environment.domainAPI}/brinworth/custom/orvanta/vendor/olo/baskets/${order.orderID}`;
  const body = JSON.stringify({ ...host, usertype: 'guest', billingmethod: 'cash' });
  const headers = { 'Content-Type': 'application/json' };
  expect(await fetch(`${basket}/submit`, { method: 'POST', headers, body })).toMatchObject({ ok: true });
}

/** Removes the `Date` header, which some hosts hide from the app. */
function hideDates() {
  // Taken before the spy is installed. Calling `globalThis.fetch` inside the mock would call the
  // mock again, without end.
  const request = globalThis.fetch;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (...asked) => {
    const { body, status, headers } = await request(...asked);
    return new Response(body, { status, headers: [...headers].filter(([name]) => name !== 'date') });
  });
}

/** Ben has followed the invitation to a group order, and added a burger. */
async function joinWithBurger() {
  // The host's app starts the group first, then gives way to the guest's app, which is the one
  // returned. Tests can therefore go on as Ben in `app`, while `group` is the order as the host
  // started it.
  const { group } = await startGroupOrder();
  const { app, address } = await openInvitation(group);
  const page = await visit(app, address);
  await page.type('input', 'Ben');
  await page.press('Join');
  await page.isAt(/menu/);
  await app.settled();
  // The name as the group knows it, with a number behind it, such as "Ben #42", and not the "Ben"
  // that was typed. It is read only once the app has settled, and the burger has to be added under
  // it to count as Ben's.
  const name = sessionStorage.getItem('guestName')!;
  await addProduct(app, 'Garden Burger', name);
  return { app, group, name };
}

describe('the pages of a group order', () => {
  it('let a guest join, who keeps the name on the way back to the link', async () => {
    const { app, address } = await openInvitation((await startGroupOrder()).group);
    // The guest already has a basket of their own. It must still be the current order while the
    // invitation is merely open, which the check on `orderID` shows.
    const { orderID } = await startOrder(app);
    let page = await visit(app, address);
    await page.find('p', 'Lunch is on me!');
    expect((await page.find<HTMLButtonElement>('button', 'Join')).disabled).toBe(true);
    // The guest has an invitation but hasn't joined yet.
    expect(app.store.snapshot.order).toMatchObject({ order: { orderID }, groupOrder: null });

    // The spaces must not end up in the name: the pattern below wants "Ben", one space, and a
    // number from 10 to 99.
    await page.type('input', ' Ben ');
    await page.press('Join');
    await page.isAt(/menu/);
    await app.settled();
    expect(app.store.snapshot.order.groupOrder?.role).toBe('member');
    const name = sessionStorage.getItem('guestName');
    expect(name).toMatch(/^Ben #[1-9]\d$/);

    // Only the host can pay.
    await addProduct(app, 'Garden Burger', name!);
    page = await visit(app, '/checkout/details');
    await page.isAt(/^\/cart\//);

    // No name is typed this time. Joining again must keep the same name, number included, or the
    // guest's burger would belong to somebody else.
    page = await visit(app, address);
    await page.press('Join');
    await page.isAt(/menu/);
    expect(sessionStorage.getItem('guestName')).toBe(name);

    // The deadline passes, and then the host sets a later one.
    hideDates();
    // Two hours ahead, as 2 x 3,600,000 ms. Only `Date` is faked, so timers keep running and the
    // awaited steps can finish. Going back to real time before the next visit puts the deadline
    // ahead again, as a later one would.
    vi.useFakeTimers({ now: Date.now() + 2 * 3_600_000, toFake: ['Date'] });
    await run(app, new CancelGroupOrder());
    vi.useRealTimers();
    page = await visit(app, address);
    await page.type('input', 'Ben');
    await page.press('Join');
    await page.isAt(/menu/);
    expect(sessionStorage.getItem('guestName')).toBe(name);
  });

  it('know a guest again who opens the invitation in another tab', async () => {
    const { group, name } = await joinWithBurger();
    // The new tab has no `guestName` in its session, so the name must come from what the browser
    // keeps. The field shows "Ben" without the number, but joining restores the full name.
    let app = await openNewTab();
    let page = await visit(app, invitationTo(group));
    expect((await page.find<HTMLInputElement>('input')).value).toBe('Ben');
    await page.press('Join');
    await page.isAt(/menu/);
    expect(nameInGroup(null)).toBe(name);

    // Signing in after having joined as a guest must not produce a second name for the same
    // person.
    await signIn(app);
    app = await openNewTab();
    page = await visit(app, invitationTo(group));
    await page.press('Join');
    await page.isAt(/menu/);
    expect(nameInGroup(null)).toBe(name);
    // Logging out must end the recognition. The next person in this browser types "Be", the
    // beginning of the former name, and has to get a name of their own: "Ben #42" would not match
    // the pattern.
    await run(app, new LogOut());

    const other = await openNewTab();
    page = await visit(other, invitationTo(group));
    await page.type('input', 'Be');
    await page.press('Join');
    await page.isAt(/menu/);
    expect(nameInGroup(null)).toMatch(/^Be #/);
  });

  it('tell a host what joining another group would leave behind', async () => {
    const { group } = await startGroupOrder();
    // The second group is started through a new tab, without clearing `localStorage`, and its host
    // then opens the invitation to the first.
    const { app } = await startGroupOrder(openNewTab);
    const page = await visit(app, invitationTo(group));
    await page.find('p', 'You are in a group order already.');
  });

  it('let a friend start a group order, whose dishes leave the former one only then', async () => {
    const { app, group, name } = await joinWithBurger();
    await signIn(app);
    const { groupOrderID, order } = group;
    // Asks the vendor for the former group and lists the name on each of its items. One burger
    // gives `[name]`, and an empty list means that the dishes have been taken out.
    const guests = async () =>
      (
        await run(app, new GetGroupOrder(groupOrderID, name, order.orderID))
      ).order.invitation!.order.items.map(({ guestName }) => guestName);

    const page = await visit(app, '/group-order/start');
    await page.find('p', "You will leave Ana Lee's group order. What you have added will be removed");
    await page.press('30 minutes');
    // The first attempt fails at the vendor. Ben must then still be a member of Ana's group with
    // his burger in it, so nothing may be removed before the new group order exists.
    await answerNext({ call: 'PUT .*grouporders', status: 504 });
    await page.press('Start Group Order');
    await page.find('[role=alert]', 'Something went wrong');
    expect(await guests()).toEqual([name]);
    expect(app.store.snapshot.order.groupOrder).toMatchObject({ groupOrderID, role: 'member' });

    await page.press('Start Group Order');
    await page.isAt(/details$/);
    // Asked repeatedly, because the details page may open before the dishes have left the former
    // group.
    await vi.waitFor(async () => expect(await guests()).toEqual([]));
    expect(app.store.snapshot.order.groupOrder?.role).toBe('owner');
  });

  it('lead a friend to the receipt who wants to leave just after the host has paid', async () => {
    const { app, group } = await joinWithBurger();
    // Paid behind the app's back, so it can find out only when Ben presses the button to leave.
    await payElsewhere(group);
    const page = await visit(app, `/cart/${riverside}`);
    await page.press('Leave Order');
    await page.isAt(/confirmation/);
    expect(app.store.snapshot.order.groupOrder).toBeNull();
    expect(toasts()).toContainEqual(expect.stringContaining('Under your name it has 1 x Garden Burger'));
  });

  it('tell a friend who leaves after the deadline that their dishes stay', async () => {
    const { app, group } = await joinWithBurger();
    hideDates();
    const page = await visit(app, `/cart/${riverside}`);
    // One millisecond past the deadline is enough. The cart is opened before the clock moves, so
    // the deadline passes while the page is in view.
    vi.useFakeTimers({ now: group.groupOrderDeadline.getTime() + 1, toFake: ['Date'] });
    await page.press('Leave Order');
    await page.isAt(/locations/);
    expect(toasts()).toContainEqual(expect.stringContaining('What you added stays in it'));
  });

  it('let the host back in after the deadline, and show the receipt once the order is placed', async () => {
    const { group } = await startGroupOrder();
    hideDates();
    const app = await openNewTab();
    let page = await visit(app, invitationTo(group));
    await page.find('h1', 'Join Group Order');
    // The page was opened in time, and the deadline passes before the press. A guest would be
    // turned away here, but the host must come back as owner.
    vi.useFakeTimers({ now: group.groupOrderDeadline.getTime() + 1, toFake: ['Date'] });
    await page.press('Join');
    await page.isAt(/menu/);
    expect(app.store.snapshot.order.groupOrder?.role).toBe('owner');

    vi.useRealTimers();
    await app.settled();
    await addProduct(app);
    await payElsewhere(group);
    // The same link in yet another tab now leads to the receipt, since the order has been placed
    // in the meantime.
    page = await visit(await openNewTab(), invitationTo(group));
    await page.press('Join');
    await page.find('h1', 'Order Confirmed');
  });

  // Both cases set the device's clock 1 ms past the deadline and differ only in the `Date` header.
  // With the header the vendor's time counts and the guest gets in. Without it there is only the
  // device's clock, and the group is closed.
  it.each([
    ['let nobody join after the deadline', false],
    ['let a guest join whose clock runs fast', true],
  ])('%s', async (_case, isDateTold) => {
    const { group } = await startGroupOrder();
    // Before the guest's app starts, so that none of its answers reveals the time.
    if (!isDateTold) hideDates();
    const { app, address } = await openInvitation(group);
    const page = await visit(app, address);
    await page.type('input', 'Ben');
    vi.useFakeTimers({ now: group.groupOrderDeadline.getTime() + 1, toFake: ['Date'] });
    const button = await page.find('button', 'Join');
    await page.press('Join');
    // The invitation stays until the vendor has told the time.
    await vi.waitFor(() => expect(button.getAttribute('aria-busy')).toBe('true'));
    if (isDateTold) await page.isAt(/menu/);
    else await page.find('h1', 'This Group Order Is Closed');
    // The store has to agree with the page: a guest who is turned away must not be left with a
    // group order.
    expect(!!app.store.snapshot.order.groupOrder).toBe(isDateTold);
  });
});
