import { NgZone } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { ModeService } from '@app/core/mode/mode.service';
import { GroupOrder } from '@app/records/group-order';
import {
  CancelGroupOrder,
  GetCurrentGroupOrder,
  GetGroupOrder,
  InitializeOrder,
} from '@app/actions/order.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { addProduct, riverside, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { nameInGroup } from '@app/store/order/name-in-group';
import { joinLink } from './join-link';

/** Each app has its own screen. */
const screens = new WeakMap<TestApp, RouterTestingHarness>();

/** Opens a page, and answers what the guest can do there. */
async function visit(app: TestApp, address: string) {
  const screen = screens.get(app) ?? (await RouterTestingHarness.create());
  screens.set(app, screen);
  // A page that is still leading elsewhere would end this navigation.
  await app.settled();
  await vi.waitFor(() => expect(app.inject(Router).currentNavigation()).toBeNull());
  // Else the page's buttons could be drawn outside of Angular's zone, where a press changes nothing on the screen.
  await app.inject(NgZone).run(() => screen.navigateByUrl(address));
  const { fixture } = screen;
  const page: HTMLElement = fixture.nativeElement;
  const find = <T extends HTMLElement>(selector: string, text = '') =>
    vi.waitFor(() => {
      const all = [...page.querySelectorAll<T>(selector)];
      const found = all.find(({ textContent }) => textContent.includes(text));
      expect(found, `${selector} ${text} in ${page.textContent}`).toBeDefined();
      return found!;
    });
  return {
    page,
    find,
    press: async (name: string) => {
      const button = await find<HTMLButtonElement>('button', name);
      await vi.waitFor(() => expect(button.disabled).toBe(false));
      button.click();
    },
    type: async (selector: string, text: string) => {
      const field = await find<HTMLInputElement>(selector);
      field.value = text;
      field.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
    isAt: (url: RegExp) => vi.waitFor(() => expect(app.inject(Router).url).toMatch(url)),
  };
}

async function signIn(app: TestApp) {
  await run(app, new SignIn(`ana+${crypto.randomUUID()}@example.com`, 'sample-password'));
  await app.settled();
}

async function startGroupOrder(start = startApp) {
  const app = await start();
  await signIn(app);
  await startOrder(app);
  const page = await visit(app, '/group-order/start');
  await page.press('60 minutes');
  await page.type('textarea', 'Lunch is on me!');
  await page.press('Start Group Order');
  await page.isAt(/details$/);
  await app.settled();
  return { app, group: app.store.snapshot.order.groupOrder! };
}

function invitationTo(group: GroupOrder): string {
  const { pathname, search } = new URL(joinLink(group, 'mobile'));
  return pathname.replace(/\/$/, '') + search;
}

/** Opens the invitation on another person's phone. */
async function openInvitation(group: GroupOrder) {
  const address = invitationTo(group);
  localStorage.clear();
  return { app: await openNewTab(), address };
}

async function openNewTab(): Promise<TestApp> {
  TestBed.resetTestingModule();
  sessionStorage.clear();
  return startApp();
}

/** The host places the order on another device. */
async function payElsewhere({ order }: GroupOrder) {
  const host = { firstname: 'Ana', lastname: 'Lee', emailaddress: 'ana@example.com', contactnumber: '1' };
  const basket = `${environment.domainAPI}/brinworth/custom/orvanta/vendor/olo/baskets/${order.orderID}`;
  const body = JSON.stringify({ ...host, usertype: 'guest', billingmethod: 'cash' });
  const headers = { 'Content-Type': 'application/json' };
  expect(await fetch(`${basket}/submit`, { method: 'POST', headers, body })).toMatchObject({ ok: true });
}

/** Removes the `Date` header, which some hosts hide from the app. */
function hideDates() {
  const request = globalThis.fetch;
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (...asked) => {
    const { body, status, headers } = await request(...asked);
    return new Response(body, { status, headers: [...headers].filter(([name]) => name !== 'date') });
  });
}

/** Ben has followed the invitation to a group order, and added a burger. */
async function joinWithBurger() {
  const { group } = await startGroupOrder();
  const { app, address } = await openInvitation(group);
  const page = await visit(app, address);
  await page.type('input', 'Ben');
  await page.press('Join');
  await page.isAt(/menu/);
  await app.settled();
  const name = sessionStorage.getItem('guestName')!;
  await addProduct(app, 'Garden Burger', name);
  return { app, group, name };
}

describe('the pages of a group order', () => {
  // Most of these tests end at the menu, which draws more parts when they come into view.
  beforeEach(
    () =>
      void vi.stubGlobal(
        'IntersectionObserver',
        class {
          observe() {}
          unobserve() {}
          disconnect() {}
        },
      ),
  );
  afterEach(() => void vi.unstubAllGlobals());

  it.each([
    ['desktop', '/user/login?x=1&returnUrl=group-order%2Fstart'],
    ['tableside', '/user/login?x=1&returnUrl=group-order%2Fdetails'],
  ])('ask a guest to sign in first (%s)', async (mode, login) => {
    sessionStorage.setItem('mode', mode);
    const app = await startApp();
    await app.inject(Router).navigateByUrl('/group-order/start?x=1');
    await vi.waitFor(() => expect(app.inject(Router).url).toBe(login));
  });

  it('let the host change the note while others order', async () => {
    const { app, group } = await startGroupOrder();
    expect(group).toMatchObject({ role: 'owner', groupOrderNote: 'Lunch is on me!' });
    const minutes = (group.groupOrderDeadline.getTime() - Date.now()) / 60_000;
    expect(Math.round(minutes)).toBeOneOf([59, 60]);

    const page = await visit(app, `/group-order/update/${group.groupOrderID}`);
    expect((await page.find<HTMLTextAreaElement>('textarea')).value).toBe('Lunch is on me!');
    await page.type('textarea', 'Hurry!');
    await addProduct(app, 'Garden Burger', 'Ben #12');
    await run(app, new GetCurrentGroupOrder('Ana Lee'));
    expect((await page.find<HTMLTextAreaElement>('textarea')).value).toBe('Hurry!');

    await page.press('90 minutes');
    await page.press('Save Changes');
    await page.isAt(/menu/);
    const { groupOrder, order } = app.store.snapshot.order;
    expect(groupOrder?.groupOrderNote).toBe('Hurry!');
    expect(order?.items).toHaveLength(1);
  });

  it('count the time for a group order from its start, by the restaurant’s clock', async () => {
    const app = await startApp();
    await signIn(app);
    await startOrder(app);
    await addProduct(app);
    const page = await visit(app, '/group-order/start');
    await page.press('30 minutes');
    const start = Date.now();
    // This phone is hours slow, which the next answer shows.
    vi.useFakeTimers({ now: start - 5 * 3_600_000, toFake: ['Date'] });
    await run(app, new InitializeOrder(null));
    await page.press('Start Group Order');
    await page.isAt(/details$/);
    const { groupOrderDeadline } = app.store.snapshot.order.groupOrder!;
    expect(Math.round((groupOrderDeadline.getTime() - start) / 60_000)).toBeOneOf([29, 30]);
  });

  it.each([
    ['the vendor refuses', 'Not today.', { status: 400, body: { num: 200, message: 'Not today.' } }],
    ['the answer is lost', 'Something went wrong', { status: 504 }],
  ])('give the member’s basket back when %s', async (_case, text, answer) => {
    const app = await startApp();
    await signIn(app);
    await startOrder(app);
    await addProduct(app);
    const page = await visit(app, '/group-order/start');
    await page.press('30 minutes');
    await answerNext({ call: 'PUT .*grouporders', ...answer });
    await page.press('Start Group Order');
    await page.find('[role=alert]', text);
    expect(app.store.snapshot.order.order?.items).toHaveLength(1);

    await run(app, new InitializeOrder(null));
    expect(app.store.snapshot.order.order?.items).toHaveLength(1);
  });

  it('leave the host in the group order when another one can’t start', async () => {
    const { app, group } = await startGroupOrder();
    const page = await visit(app, '/group-order/start');
    await page.find('p', 'You are in a group order already');
    await page.press('30 minutes');
    await answerNext({ call: 'PUT .*grouporders', status: 504 });
    await page.press('Start Group Order');
    await page.find('[role=alert]', 'Something went wrong');

    await run(app, new InitializeOrder(null));
    expect(app.store.snapshot.order.groupOrder?.groupOrderID).toBe(group.groupOrderID);
  });

  it('let a guest join, who keeps the name on the way back to the link', async () => {
    const { app, address } = await openInvitation((await startGroupOrder()).group);
    const { orderID } = await startOrder(app);
    let page = await visit(app, address);
    await page.find('p', 'Lunch is on me!');
    expect((await page.find<HTMLButtonElement>('button', 'Join')).disabled).toBe(true);
    // The guest has an invitation but hasn't joined yet.
    expect(app.store.snapshot.order).toMatchObject({ order: { orderID }, groupOrder: null });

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

    page = await visit(app, address);
    await page.press('Join');
    await page.isAt(/menu/);
    expect(sessionStorage.getItem('guestName')).toBe(name);

    // The deadline passes, and then the host sets a later one.
    hideDates();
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
    let app = await openNewTab();
    let page = await visit(app, invitationTo(group));
    expect((await page.find<HTMLInputElement>('input')).value).toBe('Ben');
    await page.press('Join');
    await page.isAt(/menu/);
    expect(nameInGroup(null)).toBe(name);

    await signIn(app);
    app = await openNewTab();
    page = await visit(app, invitationTo(group));
    await page.press('Join');
    await page.isAt(/menu/);
    expect(nameInGroup(null)).toBe(name);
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
    const { app } = await startGroupOrder(openNewTab);
    const page = await visit(app, invitationTo(group));
    await page.find('p', 'You are in a group order already.');
  });

  it('let a friend start a group order, whose dishes leave the former one only then', async () => {
    const { app, group, name } = await joinWithBurger();
    await signIn(app);
    const { groupOrderID, order } = group;
    const guests = async () =>
      (
        await run(app, new GetGroupOrder(groupOrderID, name, order.orderID))
      ).order.invitation!.order.items.map(({ guestName }) => guestName);

    const page = await visit(app, '/group-order/start');
    await page.find('p', "You will leave Ana Lee's group order. What you have added will be removed");
    await page.press('30 minutes');
    await answerNext({ call: 'PUT .*grouporders', status: 504 });
    await page.press('Start Group Order');
    await page.find('[role=alert]', 'Something went wrong');
    expect(await guests()).toEqual([name]);
    expect(app.store.snapshot.order.groupOrder).toMatchObject({ groupOrderID, role: 'member' });

    await page.press('Start Group Order');
    await page.isAt(/details$/);
    await vi.waitFor(async () => expect(await guests()).toEqual([]));
    expect(app.store.snapshot.order.groupOrder?.role).toBe('owner');
  });

  it('lead a friend to the receipt who wants to leave just after the host has paid', async () => {
    const { app, group } = await joinWithBurger();
    await payElsewhere(group);
    const page = await visit(app, `/cart/${riverside}`);
    await page.press('Leave Order');
    await page.isAt(/confirmation/);
    expect(app.store.snapshot.order.groupOrder).toBeNull();
    const toasts = app.inject(ToastService).toasts.map(({ textOrTpl }) => textOrTpl);
    expect(toasts).toContainEqual(expect.stringContaining('Under your name it has 1 x Garden Burger'));
  });

  it('tell a friend who leaves after the deadline that their dishes stay', async () => {
    const { app, group } = await joinWithBurger();
    hideDates();
    const page = await visit(app, `/cart/${riverside}`);
    vi.useFakeTimers({ now: group.groupOrderDeadline.getTime() + 1, toFake: ['Date'] });
    await page.press('Leave Order');
    await page.isAt(/locations/);
    const toasts = app.inject(ToastService).toasts.map(({ textOrTpl }) => textOrTpl);
    expect(toasts).toContainEqual(expect.stringContaining('What you added stays in it'));
  });

  it('let the host back in after the deadline, and show the receipt once the order is placed', async () => {
    const { group } = await startGroupOrder();
    hideDates();
    const app = await openNewTab();
    let page = await visit(app, invitationTo(group));
    await page.find('h1', 'Join Group Order');
    vi.useFakeTimers({ now: group.groupOrderDeadline.getTime() + 1, toFake: ['Date'] });
    await page.press('Join');
    await page.isAt(/menu/);
    expect(app.store.snapshot.order.groupOrder?.role).toBe('owner');

    vi.useRealTimers();
    await app.settled();
    await addProduct(app);
    await payElsewhere(group);
    page = await visit(await openNewTab(), invitationTo(group));
    await page.press('Join');
    await page.find('h1', 'Order Confirmed');
  });

  it.each([
    ['let nobody join after the deadline', false],
    ['let a guest join whose clock runs fast', true],
  ])('%s', async (_case, isDateTold) => {
    const { group } = await startGroupOrder();
    if (!isDateTold) hideDates();
    const { app, address } = await openInvitation(group);
    const page = await visit(app, address);
    await page.type('input', 'Ben');
    vi.useFakeTimers({ now: group.groupOrderDeadline.getTime() + 1, toFake: ['Date'] });
    await page.press('Join');
    if (isDateTold) await page.isAt(/menu/);
    else await page.find('h1', 'This Group Order Is Closed');
    expect(!!app.store.snapshot.order.groupOrder).toBe(isDateTold);
  });

  it('start one for a table by themselves, once', async () => {
    const app = await startApp();
    await signIn(app);
    app.inject(ModeService).mode = 'tableside';
    sessionStorage.setItem('tablesidelocation', riverside);
    const page = await visit(app, '/group-order/details');
    await page.find('button', 'Copy Group Link');
    const group = app.store.snapshot.order.groupOrder;
    expect(group?.groupOrderDeadline.getMinutes()).toBeOneOf([45, 0]);
    expect(page.page.textContent).not.toContain('Deadline');

    await visit(app, '/');
    await (await visit(app, '/group-order/details')).find('button', 'Copy Group Link');
    await app.settled();
    expect(app.store.snapshot.order.groupOrder?.groupOrderID).toBe(group?.groupOrderID);
  });
});
