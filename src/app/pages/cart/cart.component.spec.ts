/*
 * Runs the basket in a started test app and checks it through what a guest sees and presses.
 * startBasket starts an order and fills it, then openCart renders the cart route and returns
 * helpers that read the page and the store afresh at each call. Tests press buttons by name, then
 * wait for the basket in the store or the text on the page to follow. Some put rewards or a group
 * order straight into the store, and some delay or refuse the next request to see what happens in
 * between.
 */
import { TestBed } from '@angular/core/testing';
import { RouterTestingHarness } from '@angular/router/testing';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { OrderService } from '@app/core/providers/order.service';
import { remembered } from '@app/core/storage/remembered';
import { setCurrentTime } from '@app/core/time/current-time';
import { GroupOrder } from '@app/records/group-order';
import { Reward } from '@app/records/reward';
import { AddToOrder, StageReward, UpdateBasketItem } from '@app/actions/order.actions';
import { Actions, Store, ofActionDispatched } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { addProduct, chooseProduct, run, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { firstValueFrom } from 'rxjs';

const burger = 'Classic Cheeseburger';

/**
 * Each line is a product name with, for group orders, the guest it belongs to. The order must be
 * started before products are added; an empty list leaves it without lines.
 */
async function startBasket(path?: string, lines: [name: string, guest?: string][] = [[burger]]) {
  const app = await startApp({ path });
  await startOrder(app);
  for (const [name, guest] of lines) await addProduct(app, name, guest);
  return app;
}

async function openCart(app: TestApp) {
  const harness = await RouterTestingHarness.create('/cart/101');
  const page = harness.fixture.nativeElement as HTMLElement;
  // The label comes first because several buttons hold more or less text than their spoken name.
  const nameOf = (button: HTMLElement) => button.ariaLabel ?? button.textContent!.trim();
  const buttons = () => [...page.querySelectorAll<HTMLElement>('button')];
  return {
    page,
    texts: (selector: string) =>
      [...page.querySelectorAll(selector)].map((each) => each.textContent!.replace(/\s+/g, ' ').trim()),
    buttons: () => buttons().map(nameOf),
    quantities: () => app.store.snapshot.order.order!.items.map(({ quantity }) => quantity),
    // The index picks among buttons of the same name, in page order: press('One more', 1) is the
    // stepper of the second line.
    press(name: string, index = 0) {
      const named = buttons().filter((button) => nameOf(button) === name);
      // click() alone doesn't move the focus, and a test below checks where the focus goes after a
      // press.
      named[index].focus();
      named[index].click();
      // `whenStable()` would wait until the tap is sent.
      TestBed.tick();
    },
  };
}

describe('the number of a line', () => {
  async function openTwoLines() {
    const app = await startBasket('/', [[burger], ['Garden Burger']]);
    const cart = await openCart(app);
    // Collects the quantities as the updates are dispatched, so tests can tell a number that
    // merely shows from one that was sent.
    const sent: number[] = [];
    app
      .inject(Actions)
      .pipe(ofActionDispatched(UpdateBasketItem))
      .subscribe(({ quantity }) => sent.push(quantity));
    return { ...cart, sent, shown: () => cart.texts('output').join() };
  }

  // Two taps on the first line and one on the second turn 1 and 1 into 3 and 2. The page shows
  // this at once, while nothing has been sent yet.
  it('follows every tap, and a burst of taps on each line is one change', async () => {
    const { press, shown, sent, quantities } = await openTwoLines();
    const seen = new Set<string>();
    for (const line of [0, 0, 1]) press('One more', line);
    expect(shown()).toBe('3,2');
    expect(sent).toEqual([]);

    await vi.waitFor(() => {
      // Each poll notes the shown numbers, so a jump back to the old ones while the answers arrive
      // would leave a second entry in the set.
      seen.add(shown());
      expect(quantities()).toEqual([3, 2]);
    });
    expect([...seen]).toEqual(['3,2']);
    expect(sent).toEqual([3, 2]);
  });

  // The page first runs ahead to 2, then has to return to the 1 that the basket still holds.
  it('is that of the basket again after a refusal', async () => {
    const { press, shown } = await openTwoLines();
    await answerNext({
      call: 'PUT .*products',
      status: 400,
      body: { num: 200, message: 'Only one is left.' },
    });
    press('One more');
    await vi.waitFor(() => expect(toasts()).toEqual(['Only one is left.']));
    await vi.waitFor(() => expect(shown()).toBe('1,1'));
  });

  it('is sent before the guest pays', async () => {
    const { press, sent, quantities } = await openTwoLines();
    press('One more');
    press('Checkout');
    // Checked without waiting: pressing Checkout has to send the pending number right away.
    expect(sent).toEqual([2]);
    await vi.waitFor(() => expect(quantities()).toEqual([2, 1]));
  });

  it('is dropped with its line', async () => {
    const { press, sent, quantities } = await openTwoLines();
    press('One more');
    press('One less');
    // Sooner it would be the second half of a double press.
    await new Promise((passed) => setTimeout(passed, 400));
    press('Remove');
    await vi.waitFor(() => expect(quantities()).toEqual([1]));
    // Gives a delayed update time to turn up. One that outlived its line would appear in the list
    // of sent quantities.
    await new Promise((passed) => setTimeout(passed, 1100));
    expect(sent).toEqual([]);
  });
});

// Adding this product once yields a quantity of 4, and a single Remove has to take all four, not
// leave three behind.
it('takes away together what is only sold in larger numbers', async () => {
  const { press, quantities } = await openCart(await startBasket('/', [['Cornbread by the Square']]));
  expect(quantities()).toEqual([4]);
  press('Remove');
  await vi.waitFor(() => expect(quantities()).toEqual([]));
});

it('shows each guest’s part of a group order, and lets them change their own', async () => {
  // The name in the session tells which lines are the guest's own. It has to match the guest given
  // to the line, number included.
  sessionStorage.setItem('guestName', 'Ben #12');
  const app = await startBasket('/', [
    [burger, 'James #34'],
    ['Garden Burger', 'Ben #12'],
  ]);
  const { order } = app.store.snapshot.order;
  const groupOrder = { order, role: 'member', groupOrderIsOpen: true } as GroupOrder;
  const state = app.store.snapshot;
  // The group order is put straight into the state, with the order that startBasket has just
  // filled.
  app.inject(Store).reset({ ...state, order: { ...state.order, groupOrder } });

  const { texts, buttons } = await openCart(app);
  expect(texts('app-cart-products h2')).toEqual(['Your Order', "James' Order"]);
  // Ben's burger comes first although James's was added before it. Only Ben's line has a stepper,
  // and a member gets no Checkout.
  expect(texts('.name')).toEqual(['Garden Burger', burger]);
  expect(texts('app-stepper')).toHaveLength(1);
  expect(buttons()).not.toContain('Checkout');
});

describe('the rewards of the basket', () => {
  const rewards = [
    { rewardID: 1, name: '$5 Off', isCoupon: true, discountCents: 500 },
    { rewardID: 2, name: 'Taco on Us', discountCents: 425 },
    { rewardID: 3, name: 'Happy Hour', isCoupon: true, discountCents: 100 },
  ].map((reward) => ({ ...reward, isApplied: true }) as Reward);

  async function openRewards(path?: string, groupOrder: GroupOrder | null = null) {
    const app = await startApp({
      path,
      providers: [{ provide: LoyaltyService, useExisting: OrderService }],
    });
    const order = await startOrder(app);
    await addProduct(app, burger);
    const cart = await openCart(app);
    const state = app.store.snapshot;
    // The order from startOrder dates from before the burger was added, so the current items are
    // taken from the store.
    const { items } = state.order.order!;
    const withRewards = { ...order, items, appliedRewards: rewards };
    app.inject(Store).reset({ ...state, order: { ...state.order, groupOrder, order: withRewards } });
    // Renders the state that was just replaced, so that tests can read the rewards without
    // waiting.
    TestBed.tick();
    return { ...cart, app, names: () => cart.texts('app-reward-card') };
  }

  // The rewards are stored as coupon, reward, coupon. Beside a menu both coupons move behind the
  // reward and keep their own order, so 1, 2, 3 becomes 2, 1, 3; at a table nothing moves.
  it.each([
    ['beside a menu, the coupons last', '/', ['Taco on Us - $4.25', '$5 Off - $5.00', 'Happy Hour - $1.00']],
    [
      'at a table, in their order',
      '/?mode=tableside&location=101&tablenumber=5',
      ['$5 Off - $5.00', 'Taco on Us - $4.25', 'Happy Hour - $1.00'],
    ],
  ])('stand above the subtotal: %s', async (_place, path, shown) => {
    const { names } = await openRewards(path);
    expect(names()).toEqual(shown);
  });

  it('have a button for a friend in a group order only if they are the friend’s own', async () => {
    // Only reward 2 is remembered as this friend's in group G1, so of three applied rewards just
    // the taco gets a button.
    remembered.friendsRewards.set({ groupID: 'G1', rewardIDs: [2] });
    const group = { groupOrderID: 'G1', role: 'member', groupOrderIsOpen: true } as GroupOrder;
    const { app, names, buttons } = await openRewards('/', group);
    expect(names()).toHaveLength(3);
    expect(buttons().filter((name) => name.startsWith('Remove '))).toEqual(['Remove Taco on Us']);

    // Chosen before the guest joined, and kept for an order of their own.
    await run(app, new StageReward({ ...rewards[0], name: 'Next Time' }));
    TestBed.tick();
    // The staged reward doesn't join the three that are applied to the group's order.
    expect(names()).toHaveLength(3);
  });

  it('stay if one can’t be removed', async () => {
    const { press, names, buttons } = await openRewards();
    await answerNext({ call: 'DELETE', status: 400, body: { num: 200, message: 'The till is busy.' } });
    // Holds the request open, so that the time between the press and the refusal can be looked at:
    // the button is gone by then, and comes back only after the answer.
    const goOn = holdUp(/rewards/);
    press('Remove Taco on Us');
    expect(buttons()).not.toContain('Remove Taco on Us');
    goOn();
    await vi.waitFor(() => expect(toasts()).toEqual(['The till is busy. 400']));
    await vi.waitFor(() => expect(buttons()).toContain('Remove Taco on Us'));
    expect(names()).toHaveLength(3);
  });
});

it('shows a returning guest what another tab has changed', async () => {
  const app = await startBasket('/', [[burger], ['Garden Burger']]);
  const { texts } = await openCart(app);
  const { orderID, items } = app.store.snapshot.order.order!;
  const vendor = await firstValueFrom(app.inject(OrderService).getService());
  // Removes the line through the vendor's service instead of an action, so the store still has
  // both lines, as if another tab had done it.
  await firstValueFrom(vendor!.removeFromOrder(items[0], orderID, null));

  // The cart reads the basket again on this event unless the document is hidden.
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.waitFor(() => expect(texts('.name')).toEqual(['Garden Burger']));
});

it('opens one dialog for a line, however often Edit is pressed', async () => {
  const { press } = await openCart(await startBasket('/', [['Hot Honey Chicken Sandwich']]));
  press('Edit Hot Honey Chicken Sandwich');
  press('Edit Hot Honey Chicken Sandwich');
  await vi.waitFor(() => expect(document.querySelector('[role=dialog]')).not.toBeNull());
  // A second dialog could open a little after the first, so the count waits a moment.
  await new Promise((passed) => setTimeout(passed, 100));
  expect(document.querySelectorAll('[role=dialog]')).toHaveLength(1);
});

it('offers cutlery until it is in the basket', async () => {
  const { press, texts, page } = await openCart(await startBasket());
  const offers = () => texts('app-single-use-card li');
  press('Add Cutlery & Napkins');
  expect(offers()).toEqual(['Cutlery Set$0.25 Add', 'Paper Napkins Add']);

  press('Add Cutlery Set');
  await vi.waitFor(() => expect(offers()).toEqual(['Paper Napkins Add']));
  expect(toasts()).toEqual(['Cutlery Set added to cart']);
  const line = page.querySelector('[data-product-name="Cutlery Set"]')!;
  // The cutlery line has no stepper and no Edit, only a way to take it out again.
  expect([...line.querySelectorAll('button')].map(({ ariaLabel }) => ariaLabel)).toEqual(['Remove']);

  press('Add Paper Napkins');
  // With both products in the basket nothing is left to offer, so the whole card goes, header
  // included.
  await vi.waitFor(() => expect(page.querySelector('app-single-use-card header')).toBeNull());
});

it('adds cutlery and napkins once each, however quickly they are pressed', async () => {
  const { press, page, quantities } = await openCart(await startBasket());
  press('Add Cutlery & Napkins');
  // While the request is held, the third press meets a Cutlery Set that is already being added.
  // Two busy rows and a final quantity of 1 each show that it had no effect.
  const release = holdUp(/products\/batch/);
  for (const name of ['Cutlery Set', 'Paper Napkins', 'Cutlery Set']) press(`Add ${name}`);
  expect(page.querySelectorAll('app-single-use-card li [aria-busy]')).toHaveLength(2);
  release();
  await vi.waitFor(() => expect(quantities()).toEqual([1, 1, 1]));
});

it('leads the keyboard on when the pressed button is gone', async () => {
  const { press } = await openCart(await startBasket('/', [[burger], ['Garden Burger']]));
  // Read at each call, since every press may move the focus.
  const focused = () => document.activeElement!;
  press('Add Cutlery & Napkins');
  expect(focused().ariaLabel).toBe('Close');
  press('Close');
  expect(focused().ariaLabel).toBe('Add Cutlery & Napkins');
  press('Add Cutlery & Napkins');
  press('Add Cutlery Set');
  // The pressed button goes away with its offer, so the focus moves to the next one instead of
  // falling back to the body.
  await vi.waitFor(() => expect(focused().textContent).toMatch('Paper Napkins'));

  // Takes away the first line, the burger; the focus then lands on the line that follows.
  press('Remove');
  await vi.waitFor(() => expect(focused().getAttribute('data-product-name')).toBe('Garden Burger'));
});

it('says at a table how many lines there are, and opens with the next product', async () => {
  // No lines at first, so the title has no number and the drawer starts closed.
  const app = await startBasket('/?mode=tableside&location=101&tablenumber=5', []);
  const { page, texts } = await openCart(app);
  const drawer = () => page.querySelector('app-drawer-wrapper button')!;
  expect(drawer().textContent.trim()).toBe('Your Check');
  expect(drawer().ariaExpanded).toBe('false');

  await run(app, new AddToOrder({ ...(await chooseProduct(app)), quantity: 2 }));
  await vi.waitFor(() => expect(drawer().ariaExpanded).toBe('true'));
  // Counts lines, not pieces: one product with a quantity of 2 gives 1.
  expect(texts('app-drawer-wrapper button')[0]).toBe('Your Check (1)');
});

it('dates a table’s check by the clock of the restaurant', async () => {
  const app = await startBasket('/?mode=tableside&location=101&tablenumber=5');
  // At half past two in the morning UTC it is still the evening before at the restaurant, so the
  // check has to carry the earlier day.
  setCurrentTime('2026-03-14T02:30Z');
  const { texts } = await openCart(app);
  expect(texts('app-cart-header p')).toContain('Date: 3/13/26');
});
