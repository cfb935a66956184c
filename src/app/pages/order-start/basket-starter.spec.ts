/*
 * Plays starts of an order through OrderTypeService in a running app with prepared answers, and
 * checks the basket, the open page and the dialogs afterwards. The cases cover the page that
 * follows a start, baskets that move, stay or are left behind, and starts that overlap or are
 * overtaken by the guest. Many rely on order: answers are prepared or held up before the start
 * that meets them.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { failureText } from '@app/core/messages/failure-text';
import { HandoffType } from '@app/records/handoff-type';
import { InitializeOrder } from '@app/actions/order.actions';
import { LogOut } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { dialogText, press } from '@testing/dialogs';
import { holdUp } from '@testing/hold-up';
import { openApp, place } from '@testing/order-starts';
import { addProduct, home, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { OrderTypeService } from './order-type.service';

const { pickup, curbside, delivery, driveThru, loading } = HandoffType;

describe('a start', () => {
  it('leads to the menu, and remembers the handoff', async () => {
    const { app, service, router, find } = await openApp();

    await service.startOrder(find('northgate'), true, pickup);

    // Pickup was asked for, but settleHandoff has made it curbside. The settled handoff is the one
    // that routeToLink remembers.
    expect(place(app)).toMatchObject({ at: 'northgate', handoffType: curbside });
    expect(router.url).toBe('/menu/northgate');
    expect(localStorage.getItem('HandoffType')).toBe('1');
  });

  it('leads from a category that isn’t delivered to the menu', async () => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    await router.navigateByUrl('/menu/riverside/on-tap');
    service.deliveryAddress = home;
    // The open address still names the category, but openMenu looks it up in the menu for
    // deliveries, where it has no available products, so the whole menu opens instead.
    await service.startOrder(find('riverside'), false, delivery);
    expect(router.url).toBe('/menu/riverside');
  });

  // Only whole parts of the path count: '/cart/1' is below the cart, while '/menu/cartersville'
  // and the query in '/locations?from=checkout' are not. With 'switchTo' the checkout follows,
  // unless '#menu' is there too. A category stays open only under the restaurant where the order
  // starts.
  it.each([
    ['/locations?switchTo=pickup', '/checkout/details'],
    ['/locations?switchTo=pickup#menu', '/menu/old-market'],
    ['/cart/1', '/cart/1'],
    ['/checkout/details?tip=1', '/checkout/details?tip=1'],
    ['/checkout/upsells', '/checkout/upsells'],
    ['/checkout/confirmation/1', '/menu/old-market'],
    ['/locations?from=checkout', '/menu/old-market'],
    ['/menu/old-market/sides', '/menu/old-market/sides'],
    ['/menu/riverside/sides', '/menu/old-market'],
    ['/menu/cartersville', '/menu/old-market'],
  ])('from %s ends at %s', async (from, to) => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    await addProduct(app);
    await router.navigateByUrl(from);

    await service.startOrder(find('old-market'), true, pickup);

    expect(place(app)).toEqual({ at: 'old-market', handoffType: pickup, items: 1 });
    expect(router.url).toBe(to);
  });
});

it('takes along the basket of before a reload, which is still to be found', async () => {
  const before = await startApp();
  await startOrder(before);
  await addProduct(before);
  TestBed.resetTestingModule();
  hurryTimers();
  await answerNext({ call: 'GET .*/baskets/[^/]+$', count: 4 });
  const { app, service, find } = await openApp();
  // The store is empty, so the start has to fetch the basket with restoreBasket first. Otherwise
  // it would begin a new one, and the item would be missing below.
  expect(app.store.snapshot.order.order).toBeNull();

  await service.startOrder(find('old-market'), true, pickup);

  expect(place(app)).toEqual({ at: 'old-market', handoffType: pickup, items: 1 });
});

it('leaves an empty basket behind where it can’t move, without a question', async () => {
  const { app, service, router, find } = await openApp();
  await startOrder(app);

  // Without items or a group order, isFilled is false, so startOver goes straight to
  // startNewBasket.
  await service.startOrder(find('lakeside'), true, pickup);

  expect(place(app)).toEqual({ at: 'lakeside', handoffType: pickup, items: 0 });
  expect(router.url).toBe('/menu/lakeside');
});

it.each([
  ['a curbside order stays one', { handoffType: curbside }, curbside],
  ['a delivery becomes a pickup', { handoffType: delivery, address: home }, pickup],
])('back at the restaurant, %s', async (_case, before, after) => {
  const { app, service, find } = await openApp();
  await startOrder(app, before);
  // With `loading` no handoff is chosen yet, so it is settled from the order that already exists.
  await service.startOrder(find('riverside'), true, loading);
  expect(place(app)).toMatchObject({ at: 'riverside', handoffType: after });
});

describe('a second tap', () => {
  it('joins the start under way', async () => {
    const { service, find } = await openApp();
    await answerNext({
      call: 'baskets/create',
      status: 400,
      body: { num: 200, message: 'The kitchen is on fire.' },
    });
    const starts = [1, 2].map(() => service.startOrder(find('riverside'), true, pickup));
    // Unlike Promise.all, this waits for both taps and keeps both outcomes, even though they
    // reject.
    const outcomes = await Promise.allSettled(starts);
    // One refusal is prepared, yet both taps fail, so they share a single start.
    expect(outcomes.map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  });

  it('elsewhere takes the place of a start that hangs', async () => {
    const { app, service, router, find } = await openApp();
    await startOrder(app);
    // The menu is the first thing a move asks for, so this start hangs before the basket has been
    // touched.
    holdUp(/restaurants.103.menu/);
    const hanging = service.startOrder(find('northgate'), true, pickup);

    await service.startOrder(find('old-market'), true, pickup);

    // A start that is replaced has to resolve. If it stayed pending, the test would time out here;
    // if it rejected, it would fail.
    await hanging;
    expect(place(app)).toMatchObject({ at: 'old-market' });
    expect(router.url).toBe('/menu/old-market');
  });
});

describe('a slow start doesn’t disturb a guest who', () => {
  it.each<[string, (app: TestApp) => Promise<unknown>]>([
    ['goes to another page', (app) => app.inject(Router).navigateByUrl('/user/login')],
    ['signs out', (app) => run(app, new LogOut())],
    [
      'types a delivery address',
      async (app) => {
        app.inject(OrderTypeService).startDeliveryOrder();
        // A late start could close this dialog, as routeToLink ends with closeAll.
        await vi.waitFor(() => expect(dialogText()).toContain('Delivery Info'));
      },
    ],
  ])('%s', async (_case, act) => {
    const { app, service, router, find } = await openApp('/locations');
    const goOn = holdUp(/baskets.create/);
    const start = service.startOrder(find('riverside'), true, pickup);
    const isAsked = () => vi.mocked(fetch).mock.calls.some(([asked]) => /baskets.create/.test(String(asked)));
    // The guest may act only once the call is out and held up, so that the start is interrupted
    // halfway and not before it has begun.
    await vi.waitFor(() => expect(isAsked()).toBe(true));
    await act(app);
    // Read after the guest's act, since that is the state which the late answer must leave alone.
    const before = [router.url, dialogText()];

    goOn();
    await start;
    await app.settled();
    // Dialogs close a moment after a start.
    await new Promise((resolve) => setTimeout(resolve, 100));
    expect([router.url, dialogText()]).toEqual(before);
  });
});

describe('a basket that can’t move', () => {
  // None of these three answers shows that the restaurant refuses the basket, so expectMoveRefused
  // throws the failure on, and no question is asked.
  const lostMove = { call: 'baskets/.*/transfer', status: 503 };
  const lostMenu = { call: 'restaurants/102/menu', status: 404 };
  const robot = { ...lostMenu, status: 403, body: '<html>Are you a robot?</html>' };

  // Stops at the open question. The pending start is returned inside an object, because an async
  // function that returned the bare promise would wait for it, and nobody has answered yet.
  async function goToLakeside() {
    const { app, service, router, find } = await openApp('/locations');
    await startOrder(app, { handoffType: delivery, address: home });
    await addProduct(app);
    const start = service.startOrder(find('lakeside'), true, curbside);
    await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
    return { app, router, start };
  }

  it('is left behind for a new one', async () => {
    const { app, router, start } = await goToLakeside();
    press('Confirm Change');
    await start;
    expect(place(app)).toEqual({ at: 'lakeside', handoffType: curbside, items: 0 });
    expect(router.url).toBe('/menu/lakeside');
  });

  // Both buttons return the basket to its restaurant. "Cancel" calls stay(false), which opens the
  // menu there, while "Close" calls stay(true), which leaves the guest on the open page.
  it.each([
    ['Cancel', '/menu/riverside'],
    ['Close', '/locations'],
  ])('stays with "%s"', async (name, url) => {
    const { app, router, start } = await goToLakeside();
    press(name);
    await start;
    expect(router.url).toBe(url);
    await run(app, new InitializeOrder(null));
    expect(place(app)).toEqual({ at: 'riverside', handoffType: delivery, items: 1 });
    expect(app.store.snapshot.order.order?.deliveryAddress).toMatchObject({ address1: home.address1 });
  });

  // The first two rows fail because of the product, which the drive-thru doesn't sell. The other
  // three get a failing answer prepared before the start.
  it.each([
    ['isn’t sold at the drive-thru', 'riverside', driveThru, null, 'Tannery Lager are not available'],
    ['isn’t sold at another drive-thru', 'northgate', driveThru, null, 'Tannery Lager are not available'],
    ['may have moved, but the answer is lost', 'old-market', pickup, lostMove, 'Error'],
    ['should go to where a firewall stops the guest', 'old-market', pickup, robot, 'Error'],
    ['should go to where nobody can be reached', 'old-market', pickup, lostMenu, 'Error'],
  ])('stays without a question if it %s', async (_case, to, handoffType, answer, message) => {
    const { app, service, find } = await openApp('/locations');
    await startOrder(app);
    await addProduct(app, 'Tannery Lager');
    if (answer) await answerNext(answer);
    // Turns the rejection into a value, so that its text can be checked together with the dialog
    // and the basket.
    const failure = await service.startOrder(find(to), true, handoffType).catch((it) => it);
    expect(failureText(failure, 'Error')).toContain(message);
    expect(dialogText()).toBe('');
    // Neither the restaurant nor the handoff that was asked for may remain after the failure.
    expect(place(app)).toEqual({ at: 'riverside', handoffType: pickup, items: 1 });
  });

  it('can be left behind at a second attempt', async () => {
    const { app, router, start } = await goToLakeside();
    await answerNext({
      call: 'baskets/create',
      status: 400,
      body: { num: 200, message: 'The kitchen is on fire.' },
    });
    press('Confirm Change');
    // The start ends with the failure, but the dialog stays open and shows the message, so the
    // button can be pressed again.
    await expect(start).rejects.toMatchObject({ error: { message: 'The kitchen is on fire.' } });
    await vi.waitFor(() => expect(dialogText()).toContain('The kitchen is on fire.'));

    await press('Confirm Change');
    // The promise of the start has already settled with the first attempt, so the second one can
    // only be followed by its effect on the address.
    await vi.waitFor(() => expect(router.url).toBe('/menu/lakeside'));
    expect(place(app)).toMatchObject({ at: 'lakeside' });
  });
});
