/*
 * Opens the confirmation page through the router for orders placed in a test app, and reads what
 * the guest sees. Most tests place an order with `order`, open it with `show`, and then either
 * write a later state into the store with `follow` or press buttons that send real actions.
 * `answerNext` prepares the reply to the next matching request, so it has to be called before the
 * step that sends it. Group orders, couriers, ratings, kiosks, tables and phones follow after the
 * basic states.
 */
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { DirectusService } from '@app/core/cms/directus.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { AppRestartService } from '@app/core/platform/app-restart.service';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { ToastService } from '@app/core/messages/toast.service';
import { GroupOrder } from '@app/records/group-order';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { environment } from '@environments/environment';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { ClearOrder } from '@app/actions/order.actions';
import { OrderStateModel } from '@app/actions/order-state.model';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { dialogText } from '@testing/dialogs';
import { visit } from '@testing/group-pages';
import { loadMaps, sampleMaps } from '@testing/maps';
import {
  addProduct,
  home,
  oldMarket,
  placeOrder,
  run,
  startOrder,
  typedCard,
  unreadBasket,
} from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { TestApp, startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { firstValueFrom } from 'rxjs';

/** Places an order as a guest. */
async function order(app: TestApp, handoff: keyof typeof HandoffType = 'pickup') {
  const handoffType = HandoffType[handoff];
  // These two handoffs go to a door and need an address. Only `dispatch` also sets the restaurant;
  // otherwise `startOrder` decides.
  const isSent = ['delivery', 'dispatch'].includes(handoff);
  const locationID = handoff === 'dispatch' ? oldMarket : undefined;
  await startOrder(app, { handoffType, locationID, address: isSent ? home : undefined });
  await addProduct(app);
  const placed = await placeOrder(app);
  // Empties the current order, so the page opens as after a normal checkout. Tests about a filled
  // basket start another order afterwards.
  await run(app, new ClearOrder());
  return placed;
}

/**
 * Needs no more than an ID, so a test can pass one with a query behind it, such as
 * `${orderID}?group=true`.
 */
async function show(app: TestApp, { orderID }: Pick<Order, 'orderID'>) {
  const harness = await RouterTestingHarness.create(`/checkout/confirmation/${orderID}`);
  await app.settled();
  const page = harness.fixture.nativeElement as HTMLElement;
  // Line breaks and indentation of the templates would otherwise end up in the compared texts.
  const textOf = ({ textContent }: Element) => textContent.replace(/\s+/g, ' ').trim();
  const button = (name: string) => [...page.querySelectorAll('button')].find((each) => textOf(each) === name);
  return {
    page,
    // If nothing matches, the result is an empty string, so comparing with '' checks that an
    // element is absent.
    text: (selector: string) => [...page.querySelectorAll(selector)].map(textOf).join(' | '),
    button,
    update: () => harness.detectChanges(),
    /** Changes the store as another answer of the restaurant would. */
    follow(previousOrder: Order, others: Partial<OrderStateModel> = {}) {
      const state = app.store.snapshot;
      // Replaces the state without an action, so no request is sent. `others` is spread last and
      // can set further parts of the order state, such as the group order or the delivery status.
      app.inject(Store).reset({ ...state, order: { ...state.order, previousOrder, ...others } });
      harness.detectChanges();
    },
    async press(name: string) {
      pressAgain(button(name)!);
      await app.settled();
    },
  };
}

const tagged = window as { dataLayer?: { event: string; transactionId: string }[] };

// Both values live on the window and would leak into the next test: the phone tests narrow the
// width to 390, and a leftover `dataLayer` would go on collecting reports.
afterEach(() => {
  window.innerWidth = 1024;
  delete tagged.dataLayer;
});

it('doesn’t ask the guest to pick up a canceled order', async () => {
  const app = await startApp();
  const placed = await order(app);
  const { text, follow } = await show(app, placed);
  follow({ ...placed, orderStatus: 'Canceled' });
  // The second text is empty only if the page shows neither a time nor the pickup part.
  expect([text('h1'), text('.time, app-pickup')]).toEqual(['Order Canceled', '']);
});

it('opens the 404 page if the address names no order', async () => {
  const app = await startApp();
  await RouterTestingHarness.create('/checkout/confirmation');
  await vi.waitFor(() => expect(app.inject(Router).url).toBe('/404'));
});

it('follows the order as the restaurant reports it', async () => {
  const app = await startApp();
  const placed = await order(app);
  // The page reports to this list only if it exists, so it has to be there before the page opens,
  // or the first report is lost.
  tagged.dataLayer = [];
  const { text, follow } = await show(app, placed);
  // Pairs the heading with the number of reports so far, so that a step shows both what the guest
  // sees and whether it counted as news.
  const shown = () => [
    text('app-order-status h1'),
    tagged.dataLayer!.filter(({ event }) => event === 'order-confirmation').length,
  ];
  const status = (orderStatus: string, changes: Partial<Order> = {}) => {
    // Builds on `placed` and not on the step before, so a change made in one step is undone by the
    // next.
    follow({ ...placed, orderStatus, ...changes });
    return shown();
  };

  expect(shown()).toEqual(['Order Confirmed', 1]);
  // An arrival or a new time updates the page but isn't reported, so the count stays at 1. A
  // different `orderStatus` is reported.
  expect(status(placed.orderStatus!, { arrivalstatus: 'Arrived' })).toEqual(['Order Confirmed', 1]);
  expect(status(placed.orderStatus!, { orderReadyTimestamp: new Date() })).toEqual(['Order Confirmed', 1]);
  expect(status('In Progress')).toEqual(['Order Confirmed', 2]);
  expect(status('COMPLETED')).toEqual(['Order Complete', 3]);
  // Completion sticks. Going back to 'In Progress' is a new status and becomes the fourth report,
  // but the heading remains, and so it does for the cancelation after it.
  expect(status('In Progress')).toEqual(['Order Complete', 4]);
  expect(status('Canceled')).toEqual(['Order Complete', 5]);
  // This answer belongs to a page that the guest has left.
  expect(status('Canceled', { orderID: 'another' })).toEqual(['Order Complete', 5]);
  // The report gives the total in dollars, hence the division by 100.
  expect(tagged.dataLayer[0]).toMatchObject({
    transactionId: placed.customerFacingID,
    transactionTotal: placed.totalCents / 100,
    transactionProducts: [{ name: 'The Brinworth', sku: 'the brinworth', quantity: 1 }],
  });
});

it('shows how the order is when the guest comes back to a page that was put aside', async () => {
  const app = await startApp();
  const placed = await order(app);
  const { text, update } = await show(app, placed);
  // Cancels at the vendor and bypasses the store, so the page can't know of it until it asks
  // again.
  await firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.cancelOrder(placed.orderID)));
  // Stands for the return to the tab. The page reloads the order on this event unless the document
  // is hidden.
  document.dispatchEvent(new Event('visibilitychange'));
  await app.settled();
  update();
  expect(text('h1')).toBe('Order Canceled');
});

it('says when the order is ready by the clocks of the restaurant', async () => {
  const app = await startApp();
  const placed = await order(app);
  const { text, follow } = await show(app, placed);
  // With an offset of -5, 22:30 UTC becomes 17:30, shown as 5:30 PM. The expected text therefore
  // doesn't depend on the time zone of the computer that runs the test.
  const location = { ...placed.location, utcOffset: '-5' };
  const status = (orderStatus: string, time = '22:30') => {
    follow({ ...placed, location, orderStatus, orderReadyTimestamp: new Date(`2026-03-14T${time}Z`) });
    return text('app-order-status :is(.time, h2)');
  };
  expect(status('In Progress')).toBe('5:30 PM on Saturday, March 14, 2026.');
  // The kitchen is late.
  expect(status('In Progress', '22:50')).toBe('5:50 PM on Saturday, March 14, 2026.');
  // A completed order gets a shorter form of the date. The time is 5:30 PM again because `status`
  // falls back to 22:30.
  expect(status('Completed')).toBe('3/14/26 at 5:30 PM.');
});

it('never shows an order in the place of another', async () => {
  const app = await startApp();
  const { orderID } = await order(app);
  // This second order is now the one the store remembers, while the page is opened for the first.
  await order(app);
  // Lets the first load fail. The page must then say so and not fall back on the order from the
  // store. The prepared answer is used up by that, so the reload gets the real one.
  await answerNext({ call: `GET .*/orders/${orderID}` });

  const { text, press } = await show(app, { orderID });
  expect(text('h1')).toBe('Could not load order');
  await press('Reload Order');
  expect(text('h1')).toBe('Order Confirmed');
});

it('still shows the order when the connection is lost after the payment', async () => {
  const app = await startApp();
  const placed = await order(app);
  // The same failure as in the test above, but here the store already holds the order of this
  // page. It is shown before the request fails, and a failure counts as 'Could not load order'
  // only while nothing is shown.
  await answerNext({ call: 'GET .*/orders/' });
  expect((await show(app, placed)).text('h1')).toBe('Order Confirmed');
});

it('waits for the host of a group order to pay', async () => {
  const app = await startApp();
  const { orderID } = await startOrder(app);
  await addProduct(app);
  // Has to precede `show`, since the page starts its interval when it opens. Other timers stay
  // real, so requests and waits go on as usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  // The mere presence of `group` in the query makes the page treat the order as part of a group.
  const { text } = await show(app, { orderID: `${orderID}?group=true` });
  expect(text('h1')).toBe('Waiting for your host');

  const vendor = `${environment.domainAPI}/brinworth/custom/orvanta/vendor/olo`;
  const host = {
    firstname: 'Ana',
    lastname: 'Lee',
    emailaddress: 'ana@example.com',
    contactnumber: '5550100',
  };
  // Pays with a plain request, as the host would on another device, so this app's store learns
  // nothing of it.
  const payment = await fetch(`${vendor}/baskets/${orderID}/submit`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ ...host, usertype: 'guest', billingmethod: 'cash' }),
  });
  expect(payment.ok).toBe(true);
  // Exactly one period of the page's interval, which makes it ask for the order once more.
  vi.advanceTimersByTime(30_000);
  await vi.waitFor(() => expect(text('h1')).toBe('Order Confirmed'));
});

it('doesn’t say that it waits for the host while a firewall stops the guest', async () => {
  const app = await startApp();
  const { orderID } = await startOrder(app);
  // An HTML page with status 403 isn't the vendor's own refusal, so the page can't conclude that
  // the host has yet to pay. The reload reaches the vendor, whose refusal of the unpaid basket
  // brings up the waiting text.
  await answerNext({ call: 'GET .*/orders/', status: 403, body: '<html>Are you a robot?</html>' });
  const { text, press } = await show(app, { orderID: `${orderID}?group=true` });
  expect(text('h1')).toBe('Could not load order');
  await press('Reload Order');
  expect(text('h1')).toBe('Waiting for your host');
});

it('lists everyone’s food, whatever group the guest is in now', async () => {
  const app = await startApp();
  const placed = await order(app);
  const { text, follow } = await show(app, placed);
  const items = placed.items.map((item) => ({ ...item, guestName: 'Ben #12' }));
  // The new status is needed along with the items: the page ignores an order whose status, ready
  // time and arrival status are all unchanged. The receipt shows 'Ben #12' as 'Ben'.
  follow({ ...placed, items, orderStatus: 'In Progress' }, { groupOrder: { order: placed } as GroupOrder });
  expect(text('app-receipt :is(.name, b)')).toBe('The Brinworth | Ben');
});

it('counts in the money of its restaurant, whatever the guest is ordering now', async () => {
  const app = await startApp();
  await startOrder(app, { locationID: '108' });
  await addProduct(app);
  const placed = await placeOrder(app);
  // Starts another order at the default restaurant, so that the current order and the placed one
  // differ in currency.
  await startOrder(app);
  const { text } = await show(app, placed);
  const amounts = text('app-receipt :is(dd, .price)').split(' | ');
  // The next check compares the list with a pattern made from itself, which an empty list would
  // also meet. This line makes sure that there are amounts to look at.
  expect(amounts.length).toBeGreaterThan(3);
  expect(amounts).toEqual(amounts.map(() => expect.stringContaining('CA$')));
});

it('shows the way to the restaurant', async () => {
  // Keeps the test from opening a real window.
  const open = vi.spyOn(window, 'open').mockReturnValue(null);
  const app = await startApp();
  const { press } = await show(app, await order(app));
  await press('Get Directions');
  const address = 'https://www.google.com/maps/dir/Current+Location/418+Tannery+Street+OH+43215';
  expect(open).toHaveBeenCalledExactlyOnceWith(address, '_blank', 'noopener=yes');
});

it('does not take the courier of another order for this one’s', async () => {
  const app = await startApp({ providers: [sampleMaps] });
  await loadMaps(app);
  const placed = await order(app, 'dispatch');
  const { text, follow } = await show(app, placed);
  const answer = (orderID: string) => {
    // The placed order stays the same and just the delivery status changes. The page takes over a
    // courier only if the status has the ID of the shown order, so the first answer leaves
    // 'Delivering To' in place.
    follow(placed, { deliveryStatus: { orderID, deliveries: [{ status: 'Delivered' }] } });
    return text('app-delivery small');
  };
  expect(answer('the one looked at before')).toBe('Delivering To');
  expect(answer(placed.orderID)).toBe('Delivered To');
});

it('doesn’t navigate if the guest has left the page while a new order was starting', async () => {
  const app = await startApp();
  const { button } = await show(app, await order(app));
  const openMenu = vi.spyOn(app.inject(NavigationService), 'navigateToMenuPage');
  // A direct click, because `press` would wait until the app has settled, and the menu would be
  // open by then.
  button('Place Another Order')!.click();
  await app.inject(Router).navigateByUrl('/404');
  // The new, empty basket proves that the action ran to its end although the page was gone.
  // Leaving the page stops just what would follow, the navigation.
  await vi.waitFor(() => expect(app.store.snapshot.order.order).toMatchObject({ items: [] }));
  await app.settled();
  expect(openMenu).not.toHaveBeenCalled();
});

// Without a group the new order takes over the address of the old one. With `?group=true` no order
// is started from the page: the menu opens and asks, so there is no `address1`.
it.each([
  ['to the same door, without a question', '', home.address1, ''],
  ['that doesn’t go to the host of the guest’s group', '?group=true', undefined, 'Select Order Type'],
])('starts another delivery %s', async (_case, query, address1, question) => {
  const app = await startApp();
  const { orderID } = await order(app, 'dispatch');
  // The guest has left another menu without saying how to order.
  remembered.isAskedHowToOrder.set(true);
  const page = await visit(app, `/checkout/confirmation/${orderID}${query}`);
  await page.press('Place Another Order');
  // Orders with `dispatch` are placed at `oldMarket`, whose menu has this address.
  await page.isAt(/^\/menu\/old-market$/);
  await vi.waitFor(() => expect(dialogText()).toContain(question));
  expect(app.inject(OrderTypeService).isAnswerMissing).toBe(false);
  // The basket may arrive after the menu has opened, so the test waits before it reads the
  // address.
  await vi.waitFor(() => expect(app.store.snapshot.order.order).not.toBeNull());
  const { deliveryAddress, items } = app.store.snapshot.order.order!;
  expect([deliveryAddress?.address1, items]).toEqual([address1, []]);
});

it('asks the host of a group order before starting another one', async () => {
  const app = await startApp();
  const { press, follow } = await show(app, await order(app));
  const { previousOrder } = app.store.snapshot.order;
  // Makes the guest the owner of a group that is still open, using the placed order as its basket.
  const groupOrder = { role: 'owner', order: previousOrder } as GroupOrder;
  follow(previousOrder!, { order: previousOrder, groupOrder });
  await press('Place Another Order');
  await vi.waitFor(() => expect(dialogText()).toContain('You are in a group order already'));
  // The dialog is still unanswered, so the group must not have been left yet.
  expect(app.store.snapshot.order.groupOrder).not.toBeNull();
});

it('asks before another order takes the place of a filled basket, also while that is still loading', async () => {
  const app = await startApp();
  const { press } = await show(app, await order(app));
  await startOrder(app);
  const basket = await addProduct(app);
  // Puts the store in the state before the basket has been read, in which a check of its items
  // alone would find nothing to protect.
  unreadBasket(app);
  await press('Place Another Order');
  await vi.waitFor(() => expect(dialogText()).toContain('You have begun an order already'));
  // The question is open and the basket is untouched: the new order has to wait for the guest's
  // answer.
  expect(app.store.snapshot.order.order).toEqual(basket);
});

it('sends a rating once, and again if it got lost', async () => {
  const app = await startApp();
  const placed = await order(app);
  const sendFeedback = vi.spyOn(app.inject(DirectusService), 'sendFeedback');
  vi.spyOn(console, 'log').mockReturnValue();
  const { page, text, button, press } = await show(app, placed);
  const comment = page.querySelector('textarea')!;
  comment.value = 'Still warm!';
  // Setting `value` from code fires no event, so the form would not notice the comment without
  // this one.
  comment.dispatchEvent(new Event('input'));
  // A comment alone isn't enough; the button waits for a rating.
  expect(button('Submit')!.disabled).toBe(true);

  await answerNext({ call: 'POST .*/ratings' });
  page.querySelector<HTMLElement>('[alt="Excellent Experience Image"]')!.click();
  await vi.waitFor(() => expect(button('Submit')!.disabled).toBe(false));
  await press('Submit');
  // The first attempt gets lost. The question stays on the page, so the guest can send the same
  // entries again.
  await vi.waitFor(() => expect(toasts()).toEqual(["We couldn't send your feedback. Please try again."]));
  expect(text('app-order-feedback h2')).toBe('How was your experience?');

  await vi.waitFor(() => expect(button('Submit')!.disabled).toBe(false));
  await press('Submit');
  await vi.waitFor(() => expect(text('app-order-feedback h2')).toBe('Thank you for your feedback!'));
  // One call for the lost attempt and one for the repeat; the last one still carries the comment
  // and the five stars.
  expect(sendFeedback).toHaveBeenCalledTimes(2);
  expect(sendFeedback).toHaveBeenLastCalledWith({
    feedback: 'Still warm!',
    star_rating: 5,
    restaurant_id: '101',
    order_info: expect.objectContaining({ orderID: placed.orderID }),
  });
});

it.each([
  ['cash', 'ana@example.com', 'Please visit the counter to pay for your purchase and collect your order.'],
  ['prepaid', environment.kioskGuestEmail, 'Please wait near the counter for your name to be called'],
])('tells guests of a kiosk what to do next: %s', async (payment, email, expected) => {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  const placed = await order(app);
  // The page of a kiosk reads how the guest paid, the address and the name from the session
  // storage, so they are put there before it opens.
  Object.assign(sessionStorage, { kioskPayment: payment, kioskEmail: email, kioskGuest: 'Ana' });
  const { text, press } = await show(app, placed);
  expect(text('p')).toContain(expected);
  // Checks both directions: the sentence about the receipt appears for the guest's own address in
  // the first row, and is absent for `kioskGuestEmail` in the second.
  expect(text('p').includes('A receipt has been send')).toBe(payment === 'cash');

  await press('Start New Order');
  await vi.waitFor(() => expect(app.inject(Router).url).toBe('/?mode=kiosk&location=101'));
  // Leaving the page clears the payment, so the next guest doesn't get the instructions of the
  // last one.
  expect(sessionStorage.getItem('kioskPayment')).toBeNull();
});

it('leaves the page of a kiosk’s last guest after a minute, and tries again if that fails', async () => {
  const app = await startApp({ path: '/?mode=kiosk&location=101&kiosknumber=1' });
  const placed = await order(app);
  sessionStorage.setItem('kioskGuest', 'Ana');
  const open = vi.spyOn(app.inject(NavigationService), 'navigateToKioskStartOrderPage');
  // Just the first attempt fails. Later calls go through to the real method, which makes the
  // address at the end reachable.
  open.mockResolvedValueOnce(false);
  // The timer starts with the page, so it has to be faked before `show`.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  await show(app, placed);
  vi.advanceTimersByTime(60_000);
  expect(open).toHaveBeenCalledTimes(1);
  // After the second minute the page tries again, which shows that one failed attempt doesn't end
  // the timer.
  vi.advanceTimersByTime(60_000);
  await vi.waitFor(() => expect(app.inject(Router).url).toBe('/?mode=kiosk&location=101'));
});

it('lets a table order again', async () => {
  const restart = vi.fn();
  const app = await startApp({
    path: '/?mode=tableside&location=101&tablenumber=5',
    providers: [{ provide: AppRestartService, useValue: { restart } }],
  });
  const { press } = await show(app, await order(app, 'dineIn'));
  await press('Order Again');
  await vi.waitFor(() => expect(restart).toHaveBeenCalled());
  // The address keeps the mode and the restaurant but no longer names the table.
  expect(app.inject(Router).url).toBe('/?mode=tableside&location=101');
});

describe('on a phone', () => {
  // Set before the app starts, so the page is laid out for a phone from the beginning.
  beforeEach(() => (window.innerWidth = 390));

  it('tells the restaurant that the guest is there, also long after the order', async () => {
    const app = await startApp();
    const placed = await order(app, 'curbside');
    // Without this entry the report has to work with the ID of the shown order.
    sessionStorage.removeItem('deliveryBasketGuid');
    const { text, button, press } = await show(app, placed);
    expect(text('app-arrival p')).toContain('so the store knows to bring your food to you.');

    // Lets the first report fail without a text from the restaurant. That gives a toast and leaves
    // the button, so it can be pressed again below.
    await answerNext({ call: 'POST .*/arrival' });
    await press("I'm Here");
    expect(app.inject(ToastService).toasts()).toHaveLength(1);

    // The button must have the focus for the check at the end to mean something: it disappears
    // after the report, and the focus has to move on to the thanks.
    button("I'm Here")!.focus();
    await press("I'm Here");
    const thanks = "Thanks for letting us know you've arrived! We will bring out your meal shortly.";
    expect([text('app-arrival p'), document.activeElement!.textContent.trim()]).toEqual([thanks, thanks]);
  });

  it('gives the restaurant’s answer when it does not expect the guest', async () => {
    const app = await startApp();
    const { text, button, press } = await show(app, await order(app, 'driveThru'));
    const message = 'Please come to the counter.';
    // A refusal with a text for the guest. It takes the place of the prompt, and the button goes
    // away.
    await answerNext({ call: 'POST .*/arrival', status: 400, body: { num: 200, message } });
    await press("I'm Here");
    expect(text('app-arrival p')).toBe(message);
    expect(button("I'm Here")).toBeUndefined();
  });

  it('asks for a held order before the kitchen begins', async () => {
    const app = await startApp();
    vi.spyOn(console, 'log').mockReturnValue();
    await startOrder(app);
    const { orderID, totalCents } = await addProduct(app);
    // Browsers can't follow the guest, so the app itself holds no order here.
    const vendor = (await firstValueFrom(app.inject(OrderService).getService()))!;
    await firstValueFrom(vendor.setManualFire(orderID));
    // Pays at the vendor directly and not through the store, so that the hold set above is still
    // in force when the page opens.
    const placed = await firstValueFrom(
      vendor.submitPaymentAsGuest(orderID, typedCard, totalCents, false, null),
    );
    const { button, follow, press } = await show(app, placed);
    expect(button("I'm Here")).toBeUndefined();

    // This late answer belongs to an order that was opened before.
    follow({ ...placed, orderID: 'another' });
    // Releases the order by the ID of the one that is shown. If the page took the ID from the
    // store, this would reach 'another'.
    await press("I'm Here!");
    expect(app.store.snapshot.order.previousOrder).toMatchObject({ orderID, isManualFire: false });
    // Once the kitchen has begun, the button for the held order gives way to the one that reports
    // the arrival.
    expect([!!button("I'm Here!"), !!button("I'm Here")]).toEqual([false, true]);
  });
});
