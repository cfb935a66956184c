/*
 * Plays through visits to the start page at a restaurant's table: guests return, reload, scan
 * again, sign in or out, or leave too early. `open` creates the page and returns helpers that work
 * on its real fields, and `isAt` waits for the router. A reload is imitated by resetting the test
 * module and starting the app again, which drops the services but keeps session storage. What one
 * visit leaves there decides how the next begins, so the order of steps matters.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { HandoffType } from '@app/records/handoff-type';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { SetMenu } from '@app/actions/menu.actions';
import { StartGroupOrder } from '@app/actions/order.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { inAnHour } from '@testing/joined-group';
import { addProduct, run } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TablesideMainComponent } from './tableside-main.component';

const signIn = new SignIn('ana@example.com', 'sample-password');
const path = '/?mode=tableside&location=101&tablenumber=5';

/** By default this brand has no accounts at its tables. */
async function startWithAccounts() {
  const data = brinworth.collections.vendor_setup;
  // The answer has to be set up before the app starts, because the app asks for the setup while
  // starting.
  await answerNext({ call: 'tableside_vendor_setup', status: 200, body: { data } });
  return startApp({ path });
}

/** Opens the start page. */
function open(app: TestApp) {
  const fixture = TestBed.createComponent(TablesideMainComponent);
  const page: HTMLElement = fixture.nativeElement;
  // The field is looked up at each use, so `open` can return before the page has been drawn.
  const name = () => page.querySelector<HTMLInputElement>('#guestName')!;
  const start = async (guestName: string, isGroup = false) => {
    await fixture.whenStable();
    name().value = guestName;
    // Setting the value alone tells Angular's form nothing; the form control listens for this
    // event.
    name().dispatchEvent(new Event('input'));
    if (isGroup) {
      // The checkbox appears once the page knows that group orders are possible. Until then the
      // click throws, and `waitFor` tries again.
      await vi.waitFor(() => page.querySelector<HTMLElement>('#customCheck1')!.click());
    }
    page.querySelector<HTMLElement>('#startOrderBtn')!.click();
    await app.settled();
  };
  fixture.autoDetectChanges();
  return { fixture, page, name, start };
}

const isAt = (app: TestApp, url: RegExp) => vi.waitFor(() => expect(app.inject(Router).url).toMatch(url));

it('keeps the order of a guest who comes back, and begins another one for the next guest', async () => {
  const app = await startApp({ path });
  // A function, so that each check reads the current snapshot rather than the one from the start.
  const basket = () => app.store.snapshot.order.order!;
  // The blank at the end is typed on purpose: the page that opens next has to show the name
  // without it.
  await open(app).start('Ada ');
  await isAt(app, /^\/menu\/101/);
  await run(app, new SetMenu('101', HandoffType.dineIn));
  await addProduct(app);
  const { orderID } = basket();

  const again = open(app);
  await vi.waitFor(() => expect(again.name().value).toBe('Ada'));
  expect(again.page.querySelector('#customCheck1'), 'nobody here can host a group order').toBeNull();
  await again.start('Ada');
  // While the button is busy the order could still be replaced, so the basket is compared after
  // that.
  await vi.waitFor(() => expect(again.page.querySelector('[aria-busy]')).toBeNull());
  // `[{}]` stands for exactly one item, whatever it contains.
  expect(basket()).toMatchObject({ orderID, items: [{}] });

  await open(app).start('Bo');
  await vi.waitFor(() => expect(basket().orderID).not.toBe(orderID));
  expect(basket().items).toEqual([]);

  // With this entry in storage, the next opening of the page has to forget the guest, although the
  // app itself keeps running.
  sessionStorage.setItem('previousOrder', '{}');
  await open(app).fixture.whenStable();
  expect(app.inject(TableGuestService).name).toBe('');
});

it('keeps the order when the code is scanned again, and an answer gets lost', async () => {
  const before = await startApp({ path });
  await open(before).start('Ada');
  await isAt(before, /^\/menu\/101/);
  await run(before, new SetMenu('101', HandoffType.dineIn));
  await addProduct(before);
  TestBed.resetTestingModule();

  const { fetch } = globalThis;
  let isLost = false;
  vi.spyOn(globalThis, 'fetch').mockImplementation((address, init) => {
    // The first request for a basket fails and all others go through. An address ending in
    // `baskets/12` matches, one ending in `baskets/12/products` doesn't, since no slash may follow
    // the ID.
    if (isLost || !/baskets\/[^/]+$/.test(`${address}`)) return fetch(address, init);
    isLost = true;
    // A real `fetch` rejects with a TypeError as well when the network fails.
    return Promise.reject(new TypeError('Failed to fetch'));
  });
  hurryTimers();
  const { name } = open(await startApp({ path }));
  await vi.waitFor(() => expect(name().value).toBe('Ada'));
  // Without this check the test would also pass if no request had been lost.
  expect(isLost).toBe(true);
});

// The member's own names are 'ana' and 'ana lee' once they are in small letters. In the first two
// cases the name before and the name now are both among them, so the item stays. 'bo' isn't, so a
// new order with no items begins.
it.each([
  ['Ana', true],
  ['Ana Lee', true],
  ['Bo', false],
])('the check of %s stays when Ana Lee signs in: %s', async (nameBefore, stays) => {
  const app = await startWithAccounts();
  await open(app).start(nameBefore);
  await isAt(app, /^\/menu\/101/);
  await run(app, new SetMenu('101', HandoffType.dineIn));
  await addProduct(app);
  await run(app, signIn);

  const { name, page } = open(app);
  await vi.waitFor(() => expect(name().value).toBe('Ana Lee'));
  page.querySelector<HTMLElement>('#startOrderBtn')!.click();
  // The page remembers the name after it has kept or replaced the order, so once the name has
  // changed the basket is final.
  await vi.waitFor(() => expect(app.inject(TableGuestService).name).toBe('Ana Lee'));
  expect(app.store.snapshot.order.order!.items).toHaveLength(stays ? 1 : 0);
});

it('keeps the group order of a host who comes back before anybody has ordered', async () => {
  const app = await startWithAccounts();
  await open(app).start('Ana');
  await isAt(app, /^\/menu\/101/);
  await run(app, signIn);
  await app.settled();
  // The group order has no items yet. The page keeps it because its guest is the host, where an
  // ordinary empty order would be replaced.
  await run(app, new StartGroupOrder('', [], inAnHour(), 'Ana Lee'));
  const { groupOrderID } = app.store.snapshot.order.groupOrder!;

  const again = open(app);
  await again.start('Ana Lee');
  await vi.waitFor(() => expect(again.page.querySelector('[aria-busy]')).toBeNull());
  expect(app.store.snapshot.order.groupOrder?.groupOrderID).toBe(groupOrderID);
});

it('treats a reload as a new guest, unless there is something in the basket', async () => {
  const load = async () => {
    TestBed.resetTestingModule();
    const app = await startApp({ path });
    return { app, ...open(app) };
  };
  const first = await load();
  await first.start('Ada');
  await isAt(first.app, /^\/menu\/101/);
  // A gift card left by the first guest must not be there for the next one, so the reload has to
  // remove it.
  sessionStorage.setItem('giftCards', '[{"cardNumber":"6000000000000025","balanceCents":2500}]');

  const second = await load();
  await vi.waitFor(() => expect(second.app.inject(TableGuestService).name).toBe(''));
  expect(second.name().value).toBe('');
  expect(sessionStorage.getItem('giftCards')).toBeNull();

  await second.start('Bo');
  await isAt(second.app, /^\/menu\/101/);
  await run(second.app, new SetMenu('101', HandoffType.dineIn));
  // This one item makes the difference: the third load greets the same guest, while the second,
  // with an empty basket, had forgotten the first.
  await addProduct(second.app);
  const third = await load();
  await vi.waitFor(() => expect(third.name().value).toBe('Bo'));
});

it('begins with the scanned table again after a guest who typed another one, also after a reload', async () => {
  const before = await startApp({ path });
  before.inject(TableGuestService).rememberTable('77');
  TestBed.resetTestingModule();
  // This address names no table, so the 5 expected below has to come from what was remembered of
  // the first scan.
  const app = await startApp({ path: '/' });
  sessionStorage.setItem('previousOrder', '{}');
  const { page } = open(app);
  const table = () => page.querySelector<HTMLInputElement>('#tableNumber')?.value;
  // The field and the storage are checked together, because the next order takes its table from
  // the field and a reload takes it from storage.
  await vi.waitFor(() => expect([table(), sessionStorage.getItem('tablenumber')]).toEqual(['5', '5']));
});

it.each([true, false])('takes the table as the restaurant calls it (with a field: %s)', async (hasField) => {
  const { main_settings } = brinworth.collections;
  const data = { ...main_settings, allow_manual_tablenumber_entry: hasField };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  // `%20` is a blank, so the table is 'Patio 3'. The pattern for typed tables would refuse that
  // blank, but a scanned name is exempt from it.
  const app = await startApp({ path: '/?mode=tableside&location=101&tablenumber=Patio%203' });
  await open(app).start('Ada');
  await isAt(app, /^\/menu\/101/);
  expect(sessionStorage.getItem('tablenumber')).toBe('Patio 3');
});

it('greets nobody by the name of a member who signed in at the table before', async () => {
  const before = await startWithAccounts();
  await run(before, signIn);
  TestBed.resetTestingModule();
  const app = await startWithAccounts();
  const { name } = open(app);
  // The name field is empty at first in any case, so the check below says something only after the
  // guest has been loaded.
  await vi.waitFor(() => expect(app.store.snapshot.user.user!.isGuest).toBe(true));
  expect(name().value).toBe('');
});

it('doesn’t navigate if the guest has left the page while the order was starting', async () => {
  const app = await startApp({ path });
  // Holding up this request keeps the order unfinished until `release` is called, which leaves
  // time to destroy the page.
  const release = holdUp(/baskets\/create/);
  const { fixture, start } = open(app);
  // This isn't awaited yet, because it can't finish before the request is released.
  const started = start('Ada');
  // The busy button shows that the order is under way. If the page were destroyed earlier, the
  // test would miss the case it is about.
  await vi.waitFor(() => expect(fixture.nativeElement.querySelector('[aria-busy]')).not.toBeNull());
  const { url } = app.inject(Router);
  fixture.destroy();
  release();
  await started;
  expect(app.inject(Router).url).toBe(url);
});

it('creates a basket before it opens the group order, and keeps the name of a guest without an account', async () => {
  const app = await startWithAccounts();
  await open(app).start('Ada', true);
  await isAt(app, /group-order/);
  // The group order's page is reached with a basket already in place, and that basket belongs to
  // the scanned restaurant.
  expect(app.store.snapshot.order.order!.location.locationID).toBe('101');
  const back = open(app);
  await vi.waitFor(() => expect(back.name().value).toBe('Ada'));
});

it.each([
  ['signs out who has signed in at the table', true],
  ['keeps who came signed in, with a phone of their own', false],
])('%s', async (_, isAtTable) => {
  if (!isAtTable) {
    await run(await startApp(), signIn);
    TestBed.resetTestingModule();
    // The member signed in before the visit to the table. Clearing session storage removes what
    // that app left there, so the sign-in has to survive without it.
    sessionStorage.clear();
  }
  const app = await startWithAccounts();
  const { name } = open(app);
  // Here the sign-in happens after the table's page has opened, which makes it one that belongs to
  // the table.
  if (isAtTable) await run(app, signIn);
  await vi.waitFor(() => expect(name().value).toMatch(/^Ana \w+$/));

  await app.inject(TableGuestService).leave();
  // The flag doubles as the expected result: a sign-in at the table has ended and left a guest,
  // while the other member is still signed in.
  expect(app.store.snapshot.user.user!.isGuest).toBe(isAtTable);
  expect(app.inject(TableGuestService).name).toBe('');

  // In both cases the field must end up empty, because the name in it came from the account and
  // wasn't typed.
  await run(app, new LogOut());
  expect(name().value).toBe('');
});
