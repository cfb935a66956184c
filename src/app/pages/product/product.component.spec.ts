/*
 * Drives the product page as a guest would, in a test app whose backend can be told to refuse,
 * delay or change things. `openProduct` starts the app and an order, opens the page in a router
 * harness and returns helpers bound to that one app. The tests press buttons by their labels, then
 * read the outcome from the page, the router's address and the basket line in the store. Whatever
 * the backend should do differently has to be arranged before the press or navigation that sends
 * the request. The width of the window is shared by all tests, so it is reset after each.
 */
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { OrderItem } from '@app/records/order-item';
import { OrderService } from '@app/core/providers/order.service';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { HandoffType } from '@app/records/handoff-type';
import {
  CancelGroupOrder,
  GetCurrentGroupOrder,
  SetOrCreateOrder,
  StartGroupOrder,
} from '@app/actions/order.actions';
import { ToastService } from '@app/core/messages/toast.service';
import { LogOut } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { press as answer, dialogText } from '@testing/dialogs';
import { signIn, visit } from '@testing/group-pages';
import { holdUp, untilAsked } from '@testing/hold-up';
import { inAnHour } from '@testing/joined-group';
import { addProduct, chooseProduct, run, startOrder } from '@testing/orders';
import { pressAgain } from '@testing/press-again';
import { TestAppOptions, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';

/**
 * Tests derive other addresses from this one by replacing `riverside` or `the-brinworth`, or by
 * appending `/modify?...`. If those parts were renamed here, `replace` would return the address
 * unchanged and the tests would stay on the same dish.
 */
const burger = '/menu/riverside/burgers-sandwiches/the-brinworth';

/**
 * The order is started before the page exists, so the page finds one in the store and reads the
 * product for it. Later calls of `open` reuse the same harness and app, which is why the basket
 * survives from one page to the next.
 */
async function openProduct(path = burger, start: TestAppOptions = {}) {
  const app = await startApp(start);
  await startOrder(app);
  const harness = await RouterTestingHarness.create();
  const page = harness.fixture.nativeElement as HTMLElement;
  // Queries the page anew at each call, so it can be polled in `waitFor`. White space is
  // collapsed, which keeps line breaks in templates out of the comparisons. Where nothing matches,
  // the result is an empty list, and tests use that to prove absence.
  const texts = (selector: string) =>
    [...page.querySelectorAll(selector)].map(({ textContent }) => textContent!.replace(/\s+/g, ' ').trim());

  const open = async (address: string) => {
    await harness.navigateByUrl(address);
    // The product is read only after the navigation, so the groups appear later than the page.
    // This wait can't end on a page without a group heading; tests that expect to be led elsewhere
    // navigate with the router instead.
    await vi.waitFor(() => expect(texts('app-option-selector h2')).not.toEqual([]));
  };
  await open(path);
  const pressIn = async (area: Element, name: string) => {
    // An `aria-label` wins over the text. The name has to be the start of the label, in the same
    // case, and the first match in document order is pressed. So 'Add to Order' doesn't find a
    // button labelled '$14.95 Add to Order'.
    const label = (button: Element) => button.ariaLabel ?? button.textContent!.replace(/\s+/g, ' ').trim();
    pressAgain([...area.querySelectorAll('button')].find((button) => label(button).startsWith(name))!);
    await harness.fixture.whenStable();
  };
  return {
    app,
    open,
    texts,
    router: app.inject(Router),
    // A function, since the store's snapshot is replaced when the order changes. It gives the
    // first line, or undefined for an empty basket, and throws if there is no order at all.
    line: () => app.store.snapshot.order.order!.items[0],
    // One press after the other, each awaited, because a later label can depend on an earlier
    // press: '$40.90 Update Item' exists only once 'One more' has doubled $20.45.
    async press(...names: string[]) {
      for (const name of names) await pressIn(page, name);
    },
    /** Presses an option of the group that screen readers know by this name. */
    choose(group: string, option: string) {
      // Follows `aria-labelledby` to the element that names the group and compares its whole text.
      // `press` would not do where two groups offer the same option, as it takes the first in the
      // document.
      const nameOf = (each: Element) => page.querySelector(`#${each.getAttribute('aria-labelledby')}`);
      const groups = [...page.querySelectorAll('[role=group][aria-labelledby]')];
      return pressIn(
        groups.find((each) => nameOf(each)?.textContent === group)!,
        option,
      );
    },
    // Assigning the width tells nobody, so the resize event has to follow for listeners to notice.
    async turn(width: number) {
      window.innerWidth = width;
      window.dispatchEvent(new Event('resize'));
      harness.detectChanges();
      await harness.fixture.whenStable();
    },
    // Reads the field, and writes to it first if there is text. An empty text counts as none, so a
    // field can't be cleared with this.
    note: (text?: string, name = 'specInstr') => {
      const field = page.querySelector<HTMLInputElement>(`[formControlName=${name}]`)!;
      if (text) {
        field.value = text;
        // Angular's form controls take over a value on the `input` event. Without it the field
        // would show the text but the form would keep the old one.
        field.dispatchEvent(new Event('input'));
      }
      return field.value;
    },
  };
}

afterEach(() => (window.innerWidth = 1024));

/**
 * The options as the basket holds them, in the order compared by `toEqual`. Their spelling differs
 * from that on the buttons ('Lettuce wrap' for 'Lettuce Wrap'), and taking off the pickles becomes
 * an option of its own, 'No Pickles'.
 */
const choices = [
  'With a side and a drink',
  'Charred Broccoli',
  'Black Iced Tea',
  'Lettuce wrap',
  'No Pickles',
];

it('adds what the guest composed at the price on the button, and changes the line without losing any of it', async () => {
  const { open, press, texts, note, line, router } = await openProduct();
  const options = () => line().options.map(({ name }) => name);
  await press('With A Side And A Drink', 'Charred Broccoli', 'Black Iced Tea', 'Lettuce Wrap', 'Pickles');
  note('Nut allergy');
  note('Cleo', 'recipient');
  // The dish costs $14.95 without extras, so the choices add $5.50. The same sum must come back as
  // 2045 cents in the basket, and as 4090 for two.
  expect(texts('footer button')).toContain('$20.45 Add to Order');
  await press('$20.45 Add to Order');
  await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
  expect(line()).toMatchObject({ totalCents: 2045, guestName: 'Cleo', instructions: 'Nut allergy' });
  expect(options()).toEqual(choices);

  const { productID, orderItemID } = line();
  // The page takes the line's id only if both parameters are filled in. With one of them missing
  // it would start a new line.
  await open(`${burger}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
  expect(note()).toBe('Nut allergy');
  await press('One more', '$40.90 Update Item');
  await vi.waitFor(() => expect(line()).toMatchObject({ quantity: 2, totalCents: 4090 }));
  expect(line()).toMatchObject({ guestName: 'Cleo', instructions: 'Nut allergy' });
  expect(options()).toEqual(choices);
});

it('doesn’t ask in a group order whom a dish is for, since each is for the guest who adds it', async () => {
  const { app, open, press, texts, note, line } = await openProduct();
  await signIn(app);
  note('Cleo', 'recipient');
  await run(app, new StartGroupOrder('Lunch', [], inAnHour(), 'Ana Lee'));
  // The typed name must lose to the participant's. Waiting for the field to go makes sure that the
  // page knows of the group order before the dish is added.
  await vi.waitFor(() => expect(texts('app-product-notes label')).toEqual(['Special Instructions']));
  await press('$14.95 Add to Order');
  await vi.waitFor(() => expect(line()).toMatchObject({ guestName: 'Ana Lee' }));

  await run(app, new CancelGroupOrder());
  await startOrder(app);
  await open(burger);
  expect(texts('app-product-notes label')).toEqual(['Who is this for?', 'Special Instructions']);
});

it('keeps the name on a line if its group order ends while the guest changes it', async () => {
  const { app, open, press, note, line } = await openProduct();
  await signIn(app);
  await run(app, new StartGroupOrder('Lunch', [], inAnHour(), 'Ana Lee'));
  const { items } = await addProduct(app, 'The Brinworth', 'Ana Lee');
  const [{ productID, orderItemID }] = items;
  await open(`${burger}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
  await app.settled();
  // Puts an id in place that no group order has. Asking for the current one then leaves none in
  // the store, which is checked before the test goes on.
  sessionStorage.setItem('OLOGroupGuid', 'gone');
  await run(app, new GetCurrentGroupOrder('Ana Lee'));
  expect(app.store.snapshot.order.groupOrder).toBeNull();
  await vi.waitFor(() => expect(note(undefined, 'recipient')).toBe('Ana Lee'));
  await press('One more', '$29.90 Update Item');
  await vi.waitFor(() => expect(line()).toMatchObject({ quantity: 2, guestName: 'Ana Lee' }));
});

it.each([
  ['brinworth', 'publish-menu'],
  ['brinworth', 'ask-more'],
  ['brinworth-novadine', 'ask-more'],
] as const)(
  'goes on after one refusal if the restaurant has changed the dish (%s, %s)',
  async (brand, change) => {
    const { app, choose, press, texts, note, line, router } = await openProduct(burger, { brand });
    await press('Pickles', 'One more');
    note('Nut allergy');
    await meanwhile(change, { brand });
    await press('$29.90 Add to Order');
    // Exactly one alert is expected. Its text depends on the change: a newly published menu or a
    // question that the dish didn't have before.
    await vi.waitFor(() =>
      expect(texts('[role=alert]')).toEqual([expect.stringMatching(/not on the menu|How hot/)]),
    );
    await app.settled();

    // Only this change brings the group 'How hot?'; in the other case `choose` would find no such
    // group. The answer is free, so the button still says $29.90, twice $14.95.
    if (change === 'ask-more') await choose('How hot?', 'Mild');
    await press('$29.90 Add to Order');
    await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
    expect(line()).toMatchObject({ quantity: 2, instructions: 'Nut allergy' });
    expect(line().options.map(({ name }) => name)).toContain('No Pickles');
  },
);

const publish = (brand: string) => meanwhile('publish-menu', { brand });
/**
 * Refuses the next request that posts an item to an order. It ignores the brand that the table's
 * tests pass to each change.
 */
const refuse = () => answerNext({ call: 'POST .*/orders/[^/]+/items', status: 400 });

it.each([
  ['brinworth', 'a new menu', publish],
  ['brinworth-novadine', 'a new menu', publish],
  ['brinworth-novadine', 'another refusal', refuse],
])(
  'changes the line at the next press, also if it has another id now (%s, %s)',
  async (brand, _why, change) => {
    const { app, open, press, texts, line, router } = await openProduct(burger, { brand });
    await press('Pickles', '$14.95 Add to Order');
    await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
    const { productID, orderItemID } = line();
    await open(`${burger}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
    await press('One more');
    await change(brand);
    await press('$29.90 Update Item');
    // Waits for the end of the failed attempt as well as for its message, because a press during a
    // running save is dropped.
    await vi.waitFor(() => expect([texts('[role=alert]').length, texts('[aria-busy]')]).toEqual([1, []]));
    await press('$29.90 Update Item');
    await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
    // `toMatchObject` also compares the length of a list, so a second line beside the changed one
    // would fail here.
    expect(app.store.snapshot.order.order!.items).toMatchObject([{ quantity: 2 }]);
    expect(line().options.map(({ name }) => name)).toContain('No Pickles');
  },
);

it('still changes a line that was put back after a refusal when the page is loaded again', async () => {
  const { open, press, texts, line, router } = await openProduct(burger, { brand: 'brinworth-novadine' });
  await press('$14.95 Add to Order');
  await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
  const { productID, orderItemID } = line();
  await open(`${burger}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
  await refuse();
  await press('$14.95 Update Item');
  await vi.waitFor(() => expect([texts('[role=alert]').length, texts('[aria-busy]')]).toEqual([1, []]));
  // The page writes the line's new id into the address with `history.replaceState`, which the
  // router doesn't learn of. So this reads `location`, where `router.url` would still have the old
  // id.
  const address = location.pathname + location.search;
  await open(burger);
  await open(address);
  // 'Update Item' proves that the line was found by its new id. Without a line the button would
  // say 'Add to Order'.
  expect(texts('footer button')).toContain('$14.95 Update Item');
});

// The last two columns are the cents in the basket and the last footer button. Once the dish is
// added the page is left, so no button remains; if it is not added, there is no line and the
// button shows the new price.
it.each([
  ['adds the dish', false, 1495, undefined],
  ['adds nothing at a price that the guest hasn’t seen', true, undefined, '$15.95 Add to Order'],
])('%s if the button is pressed again before the new menu is there', async (_case, isDearer, paid, shown) => {
  const { app, press, texts, line } = await openProduct();
  if (isDearer) await meanwhile('raise-price');
  await meanwhile('publish-menu');
  // Keeps back the new menu, so that the second press falls between the refusal and the menu's
  // arrival. Neither press is awaited before the release, as both may depend on the answer held
  // here.
  const release = holdUp(/restaurants\/101\/menu/);
  const first = press('$14.95 Add to Order');
  await vi.waitFor(() => expect(texts('[role=alert]')).toHaveLength(1));
  const second = press('$14.95 Add to Order');
  await vi.waitFor(() => expect(texts('[aria-busy]')).toHaveLength(1));
  release();
  await Promise.all([first, second]);
  await app.settled();
  expect([line()?.totalCents, texts('footer button').at(-1)]).toEqual([paid, shown]);
});

it('leads from a changed dish back to the menu of a kiosk that stands upright', async () => {
  // Set before the app starts, so that the page is built for this width from the beginning.
  window.innerWidth = 800;
  const { app, open, press, router } = await openProduct(burger, { path: '/?mode=kiosk&location=101' });
  const [{ productID, orderItemID }] = (await addProduct(app)).items;
  await open(`${burger}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
  await press('One more', '$29.90 Update Item');
  await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
});

describe.each(['brinworth-novadine', 'brinworth-itwercs'])('where groups share options (%s)', (brand) => {
  const change = ({ productID, orderItemID }: OrderItem) =>
    `modify?basketProd=${productID}&basketProdID=${orderItemID}`;

  it('takes two different sides, and the same one twice', async () => {
    const ribs = '/menu/riverside/from-the-fire/half-rack-of-ribs';
    const { choose, open, press, texts, line, router } = await openProduct(ribs, { brand });
    const options = () => line().options.map(({ name }) => name);
    await choose('Choose your side', 'Onion Rings');
    await choose('Choose your second side', 'Apple Slaw');
    expect(texts('.panel li')).toHaveLength(2);
    await press('$20.95 Add to Order');
    await vi.waitFor(() => expect(router.url).toBe('/menu/101'));
    expect(options()).toEqual(['Onion Rings', 'Apple Slaw']);

    await open(`${ribs}/${change(line())}`);
    // Onion rings as the second side cost $1.00 more than the slaw, hence $21.95. Taken in both
    // groups they stay two entries in the basket and don't merge into one with quantity 2.
    await choose('Choose your second side', 'Onion Rings');
    await press('$21.95 Update Item');
    await vi.waitFor(() => expect(options()).toEqual(['Onion Rings', 'Onion Rings']));
  });

  it('adds no second patty to a line because its cheese fits there, too', async () => {
    const decker = '/menu/riverside/burgers-sandwiches/double-decker';
    const { choose, open, press, line, router } = await openProduct(decker, { brand });
    await choose('Build it higher', 'Smoked cheddar');
    await press('$12.45 Add to Order');
    await vi.waitFor(() => expect(router.url).toBe('/menu/101'));

    await open(`${decker}/${change(line())}`);
    // Twice $12.45 is $24.90, so reopening the line has marked nothing that costs extra. The list
    // of options below rules out an unasked one that is free.
    await press('One more', '$24.90 Update Item');
    await vi.waitFor(() => expect(line().quantity).toBe(2));
    expect(line().options.map(({ name }) => name)).toEqual(['Smoked cheddar']);
  });
});

it('adds nothing that costs to a choice unasked, and takes it off at a second press', async () => {
  const { choose, press, texts } = await openProduct('/menu/riverside/burgers-sandwiches/double-decker');
  const price = () => texts('footer button').at(-1);
  await choose('Build it higher', 'Smoked Cheddar');
  expect(price()).toBe('$12.45 Add to Order');
  // The oil adds $3.00 to $12.45, and the second press has to give back exactly that.
  await press('Truffle oil');
  expect(price()).toBe('$15.45 Add to Order');
  await press('Truffle oil');
  expect(price()).toBe('$12.45 Add to Order');
});

it('adds anew what the guest made of a line that another tab has removed, and leaves a friend’s alone', async () => {
  const { app, open, press, texts } = await openProduct();
  const { orderID, items } = await addProduct(app);
  const [{ productID, orderItemID }] = items;
  await open(`${burger}/modify?basketProd=${productID}&basketProdID=${orderItemID}`);
  const orders = app.inject(OrderService);
  // Goes to the order service directly and dispatches no action, as a change from another tab
  // would. The page therefore still believes in its line when the guest presses the button.
  await firstValueFrom(orders.ask((vendor) => vendor.removeFromOrder(items[0], orderID, null)));
  const friends = await chooseProduct(app, 'The Brinworth', 'Cleo');
  await firstValueFrom(orders.ask((vendor) => vendor.addToOrder(friends, orderID, null)));

  await press('One more', '$29.90 Update Item');
  // The failed update turns the page into one for a new line and keeps the quantity. The friend's
  // line is the same dish, but must not be taken for the lost one, so it has to end up with
  // quantity 1.
  await vi.waitFor(() => expect(texts('footer button')).toContain('$29.90 Add to Order'));
  await press('$29.90 Add to Order');
  await vi.waitFor(() =>
    expect(app.store.snapshot.order.order!.items).toMatchObject([
      { quantity: 1, guestName: 'Cleo' },
      { quantity: 2 },
    ]),
  );
});

it('charges options as often as they are taken, and keeps everything when the tablet is turned', async () => {
  const { press, turn, texts, note, line } = await openProduct('/menu/riverside/sides/hand-cut-fries');
  // The first 'One more' in the document belongs to the sauce here, not to the dish, as the
  // option's quantity of 2 shows further down.
  await press('House Sauce', 'One more');
  note('Extra crisp');
  const [button] = texts('footer button').filter((text) => text.includes('Add to Order'));
  await turn(800);
  expect(note()).toBe('Extra crisp');
  const price = texts('app-customize-product-summary .total span')[0];
  expect(button).toBe(`${price} Add to Order`);
  await press('Add to Order');
  await vi.waitFor(() => expect(line()?.options.at(-1)).toMatchObject({ name: 'House sauce', quantity: 2 }));
  // Two decimals are forced because a division drops a trailing zero: 1450 / 100 is 14.5, but the
  // page would show 14.50.
  expect(price).toBe(`$${(line().totalCents / 100).toFixed(2)}`);
});

it('offers to remove a counted option unless its group needs it', async () => {
  const { press } = await openProduct('/menu/riverside/from-the-fire/family-chicken-dinner');
  await press('Apple Slaw', 'One less', 'House Sauce');
  // Keeps only the steppers that have a button to remove their option. The slaw must not be among
  // them, since its group can't do without it.
  const counted = [...document.querySelectorAll('app-stepper:has([aria-label=Remove])')];
  expect(counted.map(({ ariaLabel }) => ariaLabel)).toEqual(['House sauce']);
});

it('marks the rule that keeps a product out of the basket', async () => {
  const { press, texts } = await openProduct('/menu/riverside/bowls-salads/harvest-chicken-bowl');
  const unmet = () => texts('app-option-group-status .unmet');
  // After these presses the group is still one short of its two; the radish completes it.
  await press('Caesar', 'Kale');
  expect(unmet()).toEqual(['Choose 2']);
  await press('Radish');
  expect(unmet()).toEqual([]);
});

it('keeps the choices when the restaurant refuses the product, and adds it at the next press', async () => {
  const { press, texts, line, router } = await openProduct();
  await press('Lettuce Wrap', 'Pickles');
  await answerNext({
    call: 'POST .*/products/batch',
    status: 400,
    body: { num: 200, message: 'The fire went out.' },
  });
  await press('$14.95 Add to Order');
  await vi.waitFor(() => expect(texts('[role=alert]')).toEqual(['The fire went out.']));
  // The address and the empty basket show that the refusal neither led away nor left half a line.
  // The next press sends the same choices without the guest making them again.
  expect([router.url, line()]).toEqual([burger, undefined]);

  await press('$14.95 Add to Order');
  await vi.waitFor(() => expect(line()?.options.map(({ name }) => name)).toContain('Lettuce wrap'));
});

it('adds nothing to an order that can’t move to the restaurant of the page', async () => {
  const { app, open, press, line } = await openProduct();
  await addProduct(app);
  const release = holdUp(/transfer/);
  await open(burger.replace('riverside', 'lakeside'));
  // Not awaited: `addToCart` waits for the same move of the order that the page began on opening,
  // and that is held up until the release.
  const adding = press('$14.95 Add to Order');
  release();
  await adding;
  await vi.waitFor(() => expect(dialogText()).toContain('unable to transfer'));
  await answer('Cancel');
  await app.settled();
  // As the order stays at its own restaurant, `addToCart` returns before it saves anything.
  expect(line().quantity).toBe(1);
  expect(app.store.snapshot.order.order).toMatchObject({ location: { slugURL: 'riverside' } });
});

it('adds a dish for which the basket still has to move, also if the guest goes on to another one', async () => {
  const { app, open, press } = await openProduct();
  await addProduct(app);
  const release = holdUp(/transfer/);
  await open(burger.replace('riverside', 'old-market'));
  // The move must be under way before the press, so that the press has to wait for it. The guest
  // then leaves, and the dish is still added when the move is done.
  await untilAsked(/transfer/);
  const adding = press('$14.95 Add to Order');
  await app.inject(Router).navigateByUrl('/menu/old-market/sides/onion-rings');
  release();
  await adding;
  await vi.waitFor(() =>
    expect(app.store.snapshot.order.order).toMatchObject({
      location: { slugURL: 'old-market' },
      items: [{ name: 'The Brinworth' }, { name: 'The Brinworth' }],
    }),
  );
});

it('leads to the menu and says why if the restaurant no longer has the dish', async () => {
  const { app, router } = await openProduct();
  await router.navigateByUrl(burger.replace('the-brinworth', 'last-summer'));
  await vi.waitFor(() => expect(router.url).toBe('/menu/riverside/burgers-sandwiches'));
  expect(app.inject(ToastService).toasts()).toMatchObject([{ textOrTpl: 'This is not on the menu.' }]);
});

it('keeps what the guest has composed while a firewall stops them', async () => {
  const { app, press, texts, router } = await openProduct();
  await press('Pickles', 'One more');
  const chosen = texts('.panel li');
  await answerNext({ call: 'modifiers', status: 403, body: '<html>Are you a robot?</html>', count: 9 });
  app.inject(OutdatedMenu).next();
  // The page reads its product again when the restaurant or the handoff of the order changes. That
  // read fails, but not by the vendor's own refusal, so a page that already shows a product stays
  // as it is.
  await run(app, new SetOrCreateOrder('101', HandoffType.curbside));
  await app.settled();
  expect([router.url, texts('.panel li')]).toEqual([burger, chosen]);
});

it.each([
  { path: '/?mode=tableside&location=101&tablenumber=5' },
  { path: '/?mode=kiosk&location=101&kiosknumber=1' },
  { brand: 'brinworth-itwercs' },
])('leads to its category, which tries again, if the order can’t begin (%j)', async (start) => {
  const app = await startApp(start);
  const robot = { status: 403, body: '<html>Are you a robot?</html>' };
  // How many requests in a row are refused. The pattern names two calls because the brands begin
  // an order in different ways.
  const count = start.brand ? 24 : 2;
  await answerNext({ call: 'POST .*/baskets/create|GET .*/site/101', ...robot, count });
  hurryTimers();
  const { find, press } = await visit(app, '/menu/riverside/sides/onion-rings');
  // With no order and no open question, the product page gives way to its category, and this
  // button is there.
  await press('Try Again');
  await find('app-product-card', 'Onion Rings');
});

it('waits for a guest who is being asked how to order, and whose answer tries again', async () => {
  const app = await startApp();
  await answerNext({ call: 'baskets/create', status: 403, body: '<html>Are you a robot?</html>' });
  const { find } = await visit(app, '/menu/riverside/sides/onion-rings');
  await vi.waitFor(() => expect(app.inject(ToastService).toasts()).toHaveLength(1));
  // While the dialog is open the page stays where it is, although the start has failed. Leaving
  // would take the guest away from the dish that the answer is about to bring.
  await answer('Pickup');
  await find('h1', 'Onion Rings');
});

it('isn’t covered while the other dishes of its category are still being read', async () => {
  const others = /products.1102.modifiers/;
  const release = holdUp(others);
  const { app } = await openProduct();
  // `openProduct` has returned although this request is still unanswered, so the page doesn't wait
  // for the other dishes. The check of `loading` must come before the release to mean anything.
  await untilAsked(others);
  expect(app.store.snapshot.app.loading).toBe(false);
  release();
});

it('adds the product without navigating if the guest has left the page', async () => {
  const { press, line, router } = await openProduct();
  // Holds the request that adds the dish, so that the guest can leave in the middle of it. The
  // line must still arrive, but the usual step to the menu must not follow.
  const goOn = holdUp(/products.batch/);
  const isPressed = press('$14.95 Add to Order');
  await router.navigateByUrl('/menu/riverside/sides');
  goOn();
  await isPressed;
  await vi.waitFor(() => expect(line()?.name).toBe('The Brinworth'));
  // If another page were to open, it would do so within this time.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(router.url).toBe('/menu/riverside/sides');
});

it('shows no message for a product whose basket is gone after a sign-out', async () => {
  const { app, press, router } = await openProduct();
  const goOn = holdUp(/products.batch/);
  const isPressed = press('$14.95 Add to Order');
  // The sign-out takes the basket away while the dish is being added. The guest caused that, so
  // the failed attempt must stay silent and leave the page open.
  await run(app, new LogOut());
  goOn();
  await isPressed;
  expect([app.inject(ToastService).toasts(), router.url]).toEqual([[], burger]);
});
