/*
 * Walks guests through kiosk checkouts and checks where the wizard ends up, whether the order is
 * placed and what stays charged. Each test starts the app with openKiosk, brings a guest into the
 * checkout with openCheckout or comeToPayment, and arranges what the card reader or the vendor
 * will answer. The till read from the card reader is compared with the amounts that should remain,
 * so a second charge or a missing refund shows up there. Guests who follow each other in one test
 * share the store and the till, so startNext has to run between them.
 */
import { EnvironmentInjector, Provider, createComponent, createEnvironmentInjector } from '@angular/core';
import { Router } from '@angular/router';
import { OrderService } from '@app/core/providers/order.service';
import { ToastService } from '@app/core/messages/toast.service';
import { DialogService } from '@app/core/ui/dialog.service';
import { HandoffType } from '@app/records/handoff-type';
import { priceChanged } from '@app/pages/kiosk/kiosk-sale.service';
import { KioskService } from '@app/pages/kiosk/kiosk.service';
import { paidSales } from '@app/pages/kiosk/paid-sales';
import { PinPadService } from '@app/pages/kiosk/pin-pad.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { AddPromoCode, SetOrderReadyTime, ValidateOrder } from '@app/actions/order.actions';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { inTrouble } from '@testing/in-trouble';
import { addProduct, run, setOpen, startOrder } from '@testing/orders';
import { choosePinPad, pressAtPad, readPad, samplePinPad } from '@testing/pin-pad';
import { TestApp, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { TroubledBackend, troubledBackend, troubles } from '@testing/troubled-backend';
import { toasts } from '@testing/toasts';
import { firstValueFrom } from 'rxjs';
import { checkoutProviders } from '../checkout.providers';
import { KioskCheckoutComponent } from './kiosk-checkout.component';
import { KioskWizardService } from './kiosk-wizard.service';

async function openKiosk(
  pinPad: 'stripe' | 'datacap' = 'stripe',
  ...providers: Provider[]
): Promise<TestApp> {
  const app = await startApp({
    path: '/?mode=kiosk&location=101&kiosknumber=1',
    providers: [samplePinPad, ...providers],
  });
  await choosePinPad(app, pinPad);
  // Dialogs open at once and do nothing, so a step that asks to start over, such as
  // backToPaymentSelection, doesn't wait for an answer.
  vi.spyOn(app.inject(DialogService), 'open').mockResolvedValue({ close: () => {} } as never);
  return app;
}

function openCheckout(app: TestApp, guestName: string) {
  // The wizard and its forms live in an injector of their own, like those of an opened page. Each
  // call therefore gives a fresh wizard, and leave() destroys it, which also cancels a running
  // sale.
  const page = createEnvironmentInjector(
    [menuPageProviders, checkoutProviders],
    app.inject(EnvironmentInjector),
  );
  const wizard = page.get(KioskWizardService);
  // Both fields are required: with either one empty or invalid, goForward would stay at the name.
  wizard.nameForm.patchValue({ guestName, phoneNumber: '6145550100' });
  return { wizard, page, leave: () => page.destroy() };
}

/** Takes a new guest to the choice of the payment. */
async function comeToPayment(app: TestApp, guestName: string, handoffType = HandoffType.pickup, table = '') {
  await startOrder(app, { handoffType });
  const { totalCents } = await addProduct(app);
  const { wizard, page, leave } = openCheckout(app, guestName);
  wizard.tableNumberForm.patchValue({ tableNumber: table });
  // goForward returns without moving if an answer is invalid or missing, and then this loop would
  // never end. Where the restaurant requires a table, the caller must pass one.
  while (wizard.checkout_wizard() !== 'payment') wizard.goForward();
  await app.settled();
  return { wizard, totalCents, page, leave };
}

const placed = (app: TestApp) => app.store.snapshot.order.previousOrder;

async function startNext(app: TestApp): Promise<void> {
  // The placed order has to leave the store first; only then is the guest forgotten and a new
  // order started.
  await vi.waitFor(() => expect(app.store.snapshot.order.order).toBeNull());
  app.inject(KioskService).forgetGuest();
}

it('takes one payment for each placed order, and shows nothing of earlier guests', async () => {
  const app = await openKiosk();

  // Ana pays. Without her table's number, the restaurant would refuse the order.
  const ana = await comeToPayment(app, 'Ana', HandoffType.dineIn, '12');
  await pressAtPad('card');
  const dispatch = vi.spyOn(app.store, 'dispatch');
  // The first call marks the payment as running before it awaits anything, so the second one
  // returns at once. That is why ValidateOrder, which is run only on the way to a new payment, is
  // counted once below.
  await Promise.all([ana.wizard.openPrepaidSection(), ana.wizard.openPrepaidSection()]);
  // Everything that the restaurant could refuse was checked before the payment.
  expect(dispatch.mock.calls.filter(([action]) => action instanceof ValidateOrder)).toHaveLength(1);
  const anasOrder = placed(app)!;
  expect(anasOrder.totalCents).toBe(ana.totalCents);
  ana.leave();
  await startNext(app);
  // The wizard keeps the guest's name, phone number and table in remembered values, so this looks
  // through both storages for leftovers.
  expect(JSON.stringify({ ...sessionStorage, ...localStorage })).not.toContain('Ana');

  // Ben's card is declined, and he cancels at the card reader.
  const ben = await comeToPayment(app, 'Ben');
  await pressAtPad('declined card');
  await ben.wizard.openPrepaidSection();
  // A declined card leaves the section at prepaid and takes the guest one step back, from the
  // payment to the tip.
  expect(ben.wizard.checkout_wizard()).toBe('tipEntry');
  await pressAtPad('cancel');
  // The section is still prepaid, so reaching the payment step starts the sale without another
  // press. Cancelling at the reader then starts the kiosk over, which is what startNext waits for.
  ben.wizard.goForward();
  await startNext(app);
  ben.leave();

  // Cleo decides to pay at the counter while the card reader waits.
  const cleo = await comeToPayment(app, 'Cleo');
  const sale = cleo.wizard.openPrepaidSection();
  // The reader must already be asking for the amount; otherwise Cleo would go back before there is
  // a sale to cancel.
  await vi.waitUntil(async () => (await readPad()).cents);
  // This clears the running payment, so whatever failure the sale ends with is dropped instead of
  // moving Cleo to another step.
  cleo.wizard.backToPaymentSelection();
  cleo.wizard.openPayAtCounterSection();
  await sale;
  await cleo.wizard.kioskPayInStoreSubmit();
  expect(placed(app)!.orderID).not.toBe(anasOrder.orderID);
  cleo.leave();

  // Only Ana's amount may remain: Ben's card was declined and then cancelled, and Cleo's order
  // went to the counter.
  expect((await readPad()).till).toEqual([ana.totalCents]);
});

it('asks for the earliest time again before the card, where nothing is made at once', async () => {
  const app = await openKiosk();
  await setOpen(app, '106', true);
  await startOrder(app, { locationID: '106' });
  await addProduct(app);
  const { wizard } = openCheckout(app, 'Ana');
  while (wizard.checkout_wizard() !== 'payment') wizard.goForward();
  await app.settled();
  // Sets the time 300,000 ms, or five minutes, before the earliest one possible. The sale has to
  // move it on before it validates the order, or the restaurant could refuse it after the payment.
  const early = new Date(Number(app.store.snapshot.order.order!.earliestReadyTimestamp) - 300_000);
  await run(app, new SetOrderReadyTime(early));

  await pressAtPad('card');
  await wizard.openPrepaidSection();
  expect(Number(placed(app)!.orderReadyTimestamp)).toBeGreaterThan(Number(early));
});

it('places a paid order at the second try, without another payment', async () => {
  const app = await openKiosk();
  const before = await comeToPayment(app, 'Ana');
  const { totalCents } = before;
  await pressAtPad('card');
  const message = 'The kitchen is on fire.';
  await answerNext({ call: 'POST .*submit', status: 400, body: { code: 200, num: 200, message } });

  await before.wizard.openPrepaidSection();
  before.leave();
  // The page is opened again, as after a reload.
  const { wizard } = openCheckout(app, '');
  // The new wizard finds the kept sale when it is created, so it starts at the payment step
  // although its name form is empty.
  expect([wizard.isPaid(), wizard.activeSection()]).toEqual([true, 'selectPaymentType']);
  expect(app.inject(ToastService).toasts().at(-1)!.textOrTpl).toContain(message);
  expect(placed(app)).toBeNull();
  // The order is paid, so its price must stay.
  wizard.goBackward();
  expect(wizard.checkout_wizard()).toBe('payment');

  // With a kept sale the counter button takes the path of the card, which skips the reader and
  // only places the order. The method doesn't return that promise, hence the wait below.
  wizard.openPayAtCounterSection();
  await vi.waitFor(() => expect(placed(app)).toMatchObject({ totalCents }));
  await startNext(app);
  expect((await readPad()).till).toEqual([totalCents]);
});

it('takes the right price, whatever happens after a payment', async () => {
  const app = await openKiosk();
  const { wizard, totalCents } = await comeToPayment(app, 'Ana');
  hurryTimers();

  await pressAtPad('card');
  // The capture fails five times in a row, so this payment counts as failed and the next press
  // asks for a card again.
  await answerNext({ call: 'capture', status: 503, count: 5 });
  await wizard.openPrepaidSection();
  expect(toasts()).toEqual([expect.stringContaining('If your card was charged, you get the money back.')]);

  await pressAtPad('card');
  await answerNext({ call: 'POST .*submit', status: 400 });
  await wizard.openPrepaidSection();
  expect((await readPad()).till).toEqual([totalCents]);
  // The basket changes as if in another tab.
  const { orderID } = app.store.snapshot.order.order!;
  // The tip is set at the vendor, past the store, so the kiosk still holds the old price. A tip of
  // 5 adds 500 cents, which the last total confirms.
  await firstValueFrom(app.inject(OrderService).ask((vendor) => vendor.setTip(null, orderID, 5)));
  await wizard.openPrepaidSection();
  // The press finds the kept sale, so no card is asked for. Placing it fails because of the new
  // price, the sale is given up, and the guest has to pay anew.
  expect([wizard.isPaid(), toasts().at(-1)]).toEqual([false, priceChanged]);

  wizard.openPayAtCounterSection();
  await wizard.kioskPayInStoreSubmit();
  expect(placed(app)).toMatchObject({ totalCents: totalCents + 500 });
  // The refund isn't awaited by the wizard, so the till empties a little later.
  await vi.waitFor(async () => expect((await readPad()).till).toEqual([]));
  expect(toasts().join()).not.toContain('our crew');
});

it('sends a guest to the crew if her card may have been charged after she cancelled', async () => {
  const app = await openKiosk('datacap');
  await app.inject(PinPadService).setUp(app.store.snapshot.app.kioskConfig!);
  const { wizard } = await comeToPayment(app, 'Ana');
  const sale = wizard.openPrepaidSection();
  await vi.waitUntil(async () => (await readPad()).cents);
  await pressAtPad('lost answer');
  wizard.backToPaymentSelection();
  // The wizard ignores the outcome of a payment that the guest has left, so it shows no message
  // for the lost answer. The warning must still reach her by the time the kiosk starts over.
  await sale;
  await app.inject(KioskService).startOver();
  expect(app.inject(ToastService).toasts().at(-1)!.textOrTpl).toContain(
    'ask our crew whether your card was charged',
  );
});

// A declined card may be followed by another, so the guest goes back one step and "Next Step" asks
// again. A lost reader can't help, so she stays at the payment and chooses how to pay.
it.each([
  ['stripe', 'declined card', ['tipEntry', 'prepaid'], 'Your card was declined'],
  ['datacap', 'declined card', ['tipEntry', 'prepaid'], 'Your card was declined'],
  ['stripe', 'lost reader', ['payment', 'selectPaymentType'], 'Reader is offline'],
  ['datacap', 'lost reader', ['payment', 'selectPaymentType'], 'Pin pad not reachable'],
] as const)('%s, %s: leads to %j', async (pinPad, press, place, message) => {
  const app = await openKiosk(pinPad);
  await app.inject(PinPadService).setUp(app.store.snapshot.app.kioskConfig!);
  const { wizard } = await comeToPayment(app, 'Ana');
  await pressAtPad(press);
  await wizard.openPrepaidSection();
  expect([wizard.checkout_wizard(), wizard.activeSection()]).toEqual(place);
  expect(app.inject(ToastService).toasts().at(-1)!.textOrTpl).toContain(message);
});

it.each([
  ['is out of order', []],
  ['does as asked, but is lost by the platform', ['This order has already been placed. 400']],
  ['is shut off by a firewall', [expect.stringContaining('There was an error submitting your order.')]],
])(
  'says on the page, however often she presses, that a paid order may not have arrived: Olo %s',
  async (trouble, messages) => {
    const app = await openKiosk();
    const { wizard, totalCents } = await comeToPayment(app, 'Ana');
    hurryTimers();
    await pressAtPad('card');
    inTrouble(/submit|orders\//, trouble);
    // The second press must only try to place the kept sale again, so the till still holds a
    // single amount afterwards.
    for (let presses = 0; presses < 2; presses++) {
      await wizard.openPrepaidSection();
      expect([wizard.isPaid(), wizard.activeSection()]).toEqual([true, 'selectPaymentType']);
    }
    expect(toasts()).toEqual(messages);
    expect((await readPad()).till).toEqual([totalCents]);
    // A kiosk that restarts now looks for the order before it gives the money back.
    expect(paidSales.kept()).toMatchObject({ totalCents, stage: 'placing' });
  },
);

it('sends nobody to her e-mail whose order for the counter may not have arrived', async () => {
  const app = await openKiosk();
  const { wizard } = await comeToPayment(app, 'Ana');
  hurryTimers();
  // Both the submission and the lookup of the order fail, for far more requests than one try
  // should need, so the kiosk can't find out whether the order arrived.
  await answerNext({ call: '/(submit|orders/)', status: 503, count: 99 });
  await wizard.kioskPayInStoreSubmit();
  expect(app.inject(ToastService).toasts().at(-1)!.textOrTpl).toContain('Please submit it again');
});

it('shows amounts that add up to the total, also with the coupon of a promotion', async () => {
  const app = await openKiosk();
  const { page, wizard } = await comeToPayment(app, 'Ana');
  await run(app, new AddPromoCode('TENOFF'));
  wizard.openPayAtCounterSection();
  const { changeDetectorRef, location } = createComponent(KioskCheckoutComponent, {
    environmentInjector: page,
  });
  changeDetectorRef.detectChanges();
  // Keeps digits, point and minus sign, then turns dollars into cents: "-$1.50" becomes -150.
  // Rounding is needed because 4.35 * 100 gives 434.99999999999994.
  const amounts = [...location.nativeElement.querySelectorAll('dd')].map(({ textContent }) =>
    Math.round(Number(textContent.replace(/[^\d.-]/g, '')) * 100),
  );
  // The total is the last amount on the page. It is taken off the list, so that only the rows
  // above it are summed.
  const total = amounts.pop();
  expect(amounts).toContain(-150);
  expect(amounts.reduce((sum, cents) => sum + cents)).toBe(total);
});

it('shows that it is working on the chosen payment, even if an answer is lost', async () => {
  const app = await openKiosk();
  const { page } = await comeToPayment(app, 'Ana');
  const { changeDetectorRef, location } = createComponent(KioskCheckoutComponent, {
    environmentInjector: page,
  });
  // Nothing renders this component by itself, so each look first runs change detection and then
  // searches for the button anew.
  const findCard = () => {
    changeDetectorRef.detectChanges();
    const buttons = [...location.nativeElement.querySelectorAll('button')];
    return buttons.find(({ textContent }) => textContent.includes('Credit Card'));
  };
  // Holds back the answer to the validation, which keeps the sale at a point where the section
  // hasn't changed and the card button is still there.
  const answer = holdUp(/validate/);
  findCard().click();
  expect(findCard().ariaBusy).toBe('true');
  answer();
  // Once the order is validated, the section becomes prepaid and the choice of payments
  // disappears.
  await vi.waitFor(() => expect(findCard()).toBeUndefined());
});

it('gives the money back to a guest who leaves a paid order that can’t be placed', async () => {
  const app = await openKiosk();
  const { wizard, totalCents, leave } = await comeToPayment(app, 'Ana');
  await pressAtPad('card');
  await answerNext({ call: 'POST .*submit', status: 400 });
  await wizard.openPrepaidSection();
  expect((await readPad()).till).toEqual([totalCents]);

  await app.inject(KioskService).startOver();
  expect(app.inject(ToastService).toasts()).toEqual([]);
  leave();
  // Neither starting over nor leaving waits for the refund here, so the till is polled until it is
  // empty.
  await vi.waitFor(async () => expect((await readPad()).till).toEqual([]));
  expect(app.inject(Router).url).toBe('/?mode=kiosk&location=101');
});

// The first press leads from the name to the table. The second one stays there for dine-in, where
// an empty table is invalid, and goes on to the tip for pickup, where it is accepted.
it.each([
  [HandoffType.dineIn, ['tableNumberEntry', 'tableNumberEntry']],
  [HandoffType.pickup, ['tableNumberEntry', 'tipEntry']],
])('insists on a table only where the restaurant does (%i)', async (handoffType, steps) => {
  const app = await openKiosk();
  await startOrder(app, { handoffType });
  await addProduct(app);
  const { wizard } = openCheckout(app, 'Ana');
  for (const step of steps) {
    wizard.goForward();
    expect(wizard.checkout_wizard()).toBe(step);
  }
});

// The last column is the step where the guest ends up. A question that the kiosk can't ask stops
// her at the name, while a missing table doesn't, as its own step may still follow.
it.each([
  ['a text', HandoffType.pickup, 'customFields', { label: 'Name' }, 'nameEntry'],
  ['Yes or No', HandoffType.pickup, 'customFields', { label: 'Cutlery', type: 'checkbox' }, 'nameEntry'],
  ['a text at tables', HandoffType.dineIn, 'dineInCustomFields', { label: 'Server' }, 'nameEntry'],
  ['a text at tables, for pickup', HandoffType.pickup, 'dineInCustomFields', { label: 'Server' }, 'payment'],
  [
    'the guests at a table',
    HandoffType.dineIn,
    'dineInCustomFields',
    { label: 'Guests at your table' },
    'nameEntry',
  ],
  [
    'the table in other words',
    HandoffType.dineIn,
    'dineInCustomFields',
    { label: 'Dine-In Table' },
    'payment',
  ],
  ['the car', HandoffType.curbside, 'curbsideCustomFields', { label: 'License Plate' }, 'nameEntry'],
  ['Yes or No at tables', HandoffType.dineIn, 'dineInCustomFields', { type: 'checkbox' }, 'payment'],
  ['the table for every order', HandoffType.pickup, 'customFields', { label: 'Table Number' }, 'payment'],
  ['nothing', HandoffType.pickup, 'customFields', { required: false }, 'payment'],
] as const)(
  'sends guests to the crew before they pay if the restaurant must know what no kiosk asks: %s',
  async (_, handoffType, list, more, last) => {
    const app = await openKiosk();
    await startOrder(app, { handoffType });
    const order = await addProduct(app);
    // The fields of the case override these defaults, so { required: false } turns the same
    // question into one that blocks nobody.
    const question = { id: 90, label: 'Window', required: true, value: null, type: 'input', ...more };
    const applicableHandoffs = [HandoffType.pickup, HandoffType.dineIn];
    const location = { ...order.location, [list]: [{ ...question, applicableHandoffs }] };
    const store = app.inject(Store);
    const { order: slice } = app.store.snapshot;
    // Puts the question straight into the store's state, without a request to the vendor.
    store.reset({ ...store.snapshot(), order: { ...slice, order: { ...order, location } } });

    const { wizard } = openCheckout(app, 'Ana');
    wizard.tableNumberForm.patchValue({ tableNumber: '12' });
    // Three presses suffice for the longest way: name to table, table to tip, tip to payment.
    // Further presses at the payment do nothing. A blocked guest fails three times, yet only one
    // toast may show.
    for (let presses = 0; presses < 3; presses++) wizard.goForward();
    expect(wizard.checkout_wizard()).toBe(last);
    expect(app.inject(ToastService).toasts()).toHaveLength(last === 'payment' ? 0 : 1);
  },
);

it.each([
  'is out of order',
  'does as asked, but is cut off',
  'does as asked, but is lost by the platform',
  'is shut off by a firewall',
])(
  'charges each guest once, whichever request from the payment on finds a vendor that %s',
  { timeout: 300_000 },
  async (trouble) => {
    for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockReturnValue();
    const app = await openKiosk('stripe', troubledBackend);
    const backend = app.inject(TroubledBackend);
    hurryTimers();

    const paid: number[] = [];
    // Each round moves the trouble one request further: paid.length is 0 for the first guest, 1
    // for the second, and so on. The loop ends after a round in which no request was hit, so every
    // request from the payment on has had its turn.
    for (let isOver = false; !isOver; isOver = !backend.troubled) {
      // The way to the payment must stay free of trouble; counting starts again below, once the
      // guest has arrived there.
      backend.expect(Infinity, troubles[trouble]);
      const { wizard, totalCents, leave } = await comeToPayment(app, 'Ana');
      const { orderID } = app.store.snapshot.order.order!;
      backend.expect(paid.length, troubles[trouble]);
      // One attempt as a guest would make it, repeated by waitFor until the order is placed. It
      // first returns to the payment, since a failure may have led a step back.
      const order = async () => {
        while (wizard.checkout_wizard() !== 'payment') wizard.goForward();
        await pressAtPad('card');
        await wizard.openPrepaidSection();
        // Comparing the ID matters from the second round on, when the store may still hold the
        // order of the guest before. The second argument names the troubled request if the check
        // fails.
        expect(placed(app)?.orderID, backend.troubled).toBe(orderID);
      };
      await vi.waitFor(order);
      leave();
      await startNext(app);
      paid.push(totalCents);
      // The till must equal the amounts of all guests so far, in order: one charge too many or too
      // few fails the round in which it happens.
      await vi.waitFor(async () => expect((await readPad()).till, backend.troubled).toEqual(paid));
    }
  },
);
