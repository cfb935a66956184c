/*
 * Drives the basket through a started app and looks at what a guest would notice: the page's
 * address, the toasts and the lines in the store. Most tests begin with openCart, which leaves one
 * dish in a running order, and then call the cart service as a view would. Failures are arranged
 * with answerNext just before the call that should meet them. Much of the work goes on after a
 * service method has returned, so the tests wait for the store, the loading marks or the router
 * before they compare.
 */
import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { Router } from '@angular/router';
import { OrderService } from '@app/core/providers/order.service';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { HandoffType } from '@app/records/handoff-type';
import { OrderItem } from '@app/records/order-item';
import { SetMenu } from '@app/actions/menu.actions';
import {
  AddToOrder,
  CancelGroupOrder,
  CheckUpsells,
  ClearOrder,
  JoinGroupOrder,
  StartGroupOrder,
} from '@app/actions/order.actions';
import { SignIn } from '@app/actions/user.actions';
import { Actions, ofActionDispatched } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { addProduct, chooseProduct, placeOrder, run, setOpen, startOrder } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { toasts } from '@testing/toasts';
import { firstValueFrom } from 'rxjs';
import { MenuService } from '../menu.service';
import { CartService } from './cart.service';
import { TappedQuantitiesService } from './tapped-quantities.service';

/**
 * The location is opened before the order is started there. `items` is a function because it has
 * to read the store's snapshot afresh at each call; an array taken here would miss later changes.
 */
async function openCart(path = '/', locationID?: string, brand?: string) {
  const app = await startApp({ path, brand, providers: menuPageProviders });
  if (locationID) await setOpen(app, locationID, true);
  const cart = app.inject(CartService);
  const router = app.inject(Router);
  const items = () => app.store.snapshot.order.order!.items.map(({ name, quantity }) => [name, quantity]);
  await startOrder(app, { locationID });
  await addProduct(app);
  return { app, cart, router, toasts, items };
}

/**
 * Stands for a second page that is alive beside the first. What menuPageProviders lists is created
 * anew in this injector, and the rest comes from the app's own, so both pages work on the same
 * store.
 */
function openOtherPage(app: TestApp) {
  return createEnvironmentInjector(menuPageProviders, app.inject(EnvironmentInjector));
}

describe('the checkout button', () => {
  it('leads to what else there is, which is read once', async () => {
    const { app, cart, router } = await openCart();
    // The action stream doesn't replay, so the spy has to listen before the button is pressed.
    const read = vi.fn();
    app.inject(Actions).pipe(ofActionDispatched(CheckUpsells)).subscribe(read);
    await cart.checkoutButtonClicked();
    expect(router.url).toBe('/checkout/upsells');
    expect(read).toHaveBeenCalledTimes(1);
  });

  // Failed suggestions must not reach the catch block of checkoutButtonClicked, which would show a
  // toast. checkoutClicked emits here because the address after the navigation is already that of
  // the checkout; when it ends at the suggestions, nothing is emitted.
  it('leads to the checkout when the suggestions fail', async () => {
    const { cart, router } = await openCart();
    const opened = vi.fn();
    cart.checkoutClicked.subscribe(opened);
    await answerNext({ call: 'modifiers', count: 9 });
    await cart.checkoutButtonClicked();
    expect(router.url).toBe('/checkout/details');
    expect(opened).toHaveBeenCalledTimes(1);
    expect(toasts()).toEqual([]);
  });

  it('reads a menu that couldn’t be read before, and goes on when it still can’t', async () => {
    const { app, cart, router } = await openCart();
    const menus = '/menu';
    await answerNext({ call: menus, count: 1 });
    await expect(run(app, new SetMenu('102', HandoffType.pickup))).rejects.toThrow();
    // Makes sure that the press really starts without a menu. With one in the store, the test
    // would pass without any reading.
    expect(app.store.snapshot.menu.menu).toBeNull();

    await cart.checkoutButtonClicked();
    expect(router.url).toBe('/checkout/upsells');
  });

  it('has kiosks check the basket first', async () => {
    const { cart, router } = await openCart('/?mode=kiosk&kiosknumber=1');
    // At a kiosk, ValidateOrder runs before the navigation, so this refusal keeps the guest on the
    // page. The toast joins the message and the status.
    await answerNext({
      call: 'validate',
      status: 400,
      body: { num: 200, message: 'The kitchen is closed.' },
    });
    await cart.checkoutButtonClicked();
    expect(router.url).toBe('/');
    expect(toasts()).toEqual(['The kitchen is closed. 400']);
    // The mark is taken back in a finally block; otherwise the button would go on loading after a
    // refusal.
    expect(cart.buttonLoading()).toBe(false);
  });

  it('leads on at a kiosk whose restaurant makes nothing at once', async () => {
    const { cart, router } = await openCart('/?mode=kiosk&location=106&kiosknumber=1', '106');
    await cart.checkoutButtonClicked();
    // Comparing the address and the toasts as one list also proves that no toast was shown.
    expect([router.url, ...toasts()]).toEqual(['/checkout/upsells']);
  });
});

it('changes and removes lines', async () => {
  const { app, cart, items } = await openCart();
  const line = () => app.store.snapshot.order.order!.items[0];
  // `quant` is a difference, not the new number. The ids are empty before the change is sent as
  // well as after it, so the helper first waits for the line to appear there; waiting just for the
  // empty list could end too early. The service then reads the basket again without handing out a
  // promise, which is why the app has to settle too.
  const change = async (quant: number) => {
    cart.updateQuantClicked({ product: line(), quant });
    await vi.waitFor(() => expect(cart.cartProductLoading()).toEqual([String(line().orderItemID)]));
    await vi.waitFor(() => expect(cart.cartProductLoading()).toEqual([]));
    await app.settled();
  };

  await change(1);
  expect(items()).toEqual([['The Brinworth', 2]]);

  // The refused change would have made 3 of 2. The basket keeps 2, and the guest sees the
  // backend's message.
  await answerNext({
    call: 'PUT .*products',
    status: 400,
    body: { num: 200, message: 'Only two are left.' },
  });
  await change(1);
  expect(toasts()).toEqual(['Only two are left.']);
  expect(items()).toEqual([['The Brinworth', 2]]);

  // The first step makes 2 - 1 = 1, which is still a change of quantity. The second makes 1 - 1 =
  // 0, and updateQuantClicked removes the line instead.
  await change(-1);
  await change(-1);
  expect(items()).toEqual([]);
});

describe('a tapped number', () => {
  it('goes along to the next page, which goes on from there', async () => {
    const { app, cart, items } = await openCart();
    const [line] = app.store.snapshot.order.order!.items;
    cart.changeQuantity(line, 2);
    // The second page has its own cart service, yet it knows the tapped 2 while the store's line
    // still says 1. The number is therefore not kept in the cart service itself.
    const nextPage = openOtherPage(app).get(CartService);
    expect(nextPage.quantityOf(line)).toBe(2);

    nextPage.changeQuantity(line, nextPage.quantityOf(line) + 1);
    await vi.waitFor(() => expect(items()).toEqual([['The Brinworth', 3]]));
    // `line` is the object from before the taps, with quantity 1. Getting that number back shows
    // that the tapped 3 is forgotten once the basket has it.
    await vi.waitFor(() => expect(nextPage.quantityOf(line)).toBe(line.quantity));
  });

  it('is told at once when the guest looks away, and before the product is edited', async () => {
    const { app, cart, router, items } = await openCart();
    const line = () => app.store.snapshot.order.order!.items[0];
    // Dispatching the event doesn't change `document.hidden`, so the getter has to be replaced as
    // well.
    const isHidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    cart.changeQuantity(line(), 2);
    document.dispatchEvent(new Event('visibilitychange'));
    // Checked without waiting: the change must already be on its way when the event handler
    // returns.
    expect(cart.cartProductLoading()).toHaveLength(1);
    isHidden.mockRestore();
    await vi.waitFor(() => expect(items()).toEqual([['The Brinworth', 2]]));

    cart.changeQuantity(line(), 3);
    cart.editItemClick(line());
    await vi.waitFor(() => expect(router.url).toContain('modify'));
    // Needs no waiting, since editItemClick navigates after the tapped number has settled in the
    // basket.
    expect(items()).toEqual([['The Brinworth', 3]]);
  });

  type Act = () => unknown;
  // Each case starts its calls in the listed order without awaiting the one before, so in the last
  // two the tap falls into a running addition.
  it.each<[string, (tap: Act, add: Act, send: Act) => unknown[]]>([
    ['before', (tap, add) => [tap(), add()]],
    ['while', (tap, add) => [add(), tap()]],
    ['and sent while', (tap, add, send) => [add(), tap(), send()]],
  ])('counts beside the same product from the menu: tapped %s that is added', async (_case, act) => {
    const { app, cart } = await openCart();
    await addProduct(app, 'Garden Burger', 'Ana');
    const again = await chooseProduct(app, 'Garden Burger', 'Ana');
    // Index 1, because openCart has already put another dish in first place.
    const line = () => app.store.snapshot.order.order!.items[1];

    await Promise.all(
      act(
        () => cart.changeQuantity(line(), cart.quantityOf(line()) + 1),
        () => run(app, new AddToOrder(again)),
        () => app.inject(TappedQuantitiesService).sendNow(),
      ),
    );

    // One was in the basket, one is tapped and one is added, which makes 3. The shown number must
    // be right as soon as the calls have ended; the basket's own may follow later.
    expect(cart.quantityOf(line())).toBe(3);
    await vi.waitFor(() => expect(line().quantity).toBe(3));
  });

  it('isn’t told of a basket that is gone', async () => {
    const { app, cart } = await openCart();
    cart.changeQuantity(app.store.snapshot.order.order!.items[0], 2);
    await run(app, new ClearOrder());
    await startOrder(app);
    // Nothing signals that a change was not sent, so real time has to pass before the test looks.
    // A late change would show up as a loading line or a toast.
    await new Promise((passed) => setTimeout(passed, 1100));
    expect(cart.cartProductLoading()).toEqual([]);
    expect(toasts()).toEqual([]);
  });
});

it.each<[string, string, (cart: CartService, line: OrderItem) => unknown]>([
  [
    'the menu was published anew',
    'brinworth',
    async (cart) => {
      await meanwhile('publish-menu');
      cart.readAgain();
    },
  ],
  [
    'a tapped quantity has renewed it',
    'brinworth-novadine',
    (cart, line) => cart.changeQuantity(line, line.quantity + 1),
  ],
])('edits a line that has other ids, since %s', async (_why, brand, change) => {
  const { app, cart, router } = await openCart('/', undefined, brand);
  const line = () => app.store.snapshot.order.order!.items[0];
  const before = line();
  await change(cart, before);
  await app.settled();
  await cart.editItemClick(line());
  const { productID, orderItemID } = line();
  // Checks the precondition that the line was renewed. The comparison holds as soon as one of the
  // two ids differs.
  expect([productID, orderItemID]).not.toEqual([before.productID, before.orderItemID]);
  expect(router.url).toBe(
    `/menu/101/burgers-sandwiches/the-brinworth/modify?basketProd=${productID}&basketProdID=${orderItemID}`,
  );
});

it.each(['with other instructions', 'in another number'])(
  'edits the pressed one of two lines of a dish %s, after tapped quantities have renewed both',
  async (difference) => {
    const { app, cart, router } = await openCart('/', undefined, 'brinworth-novadine');
    // Each case leaves one thing to tell the lines apart. With instructions, both lines are tapped
    // to 2 and the wish differs; without, the wishes are equal and the quantities become 2 and 3.
    const instructions = difference.includes('instructions') ? 'Well done' : null;
    await run(app, new AddToOrder({ ...(await chooseProduct(app)), instructions }));
    const [first, second] = app.store.snapshot.order.order!.items;
    cart.changeQuantity(first, 2);
    cart.changeQuantity(second, instructions ? 2 : 3);
    // `second` is passed as it was before the taps, as from a view that hasn't been drawn again.
    // The service waits for the tapped numbers and then has to find the line under its new id.
    await cart.editItemClick(second);
    const pressed = app.store.snapshot.order.order!.items.find(({ quantity, instructions: wish }) =>
      instructions ? wish === instructions : quantity === 3,
    )!;
    // If the id had stayed the same, the check of the address would also pass with the outdated
    // line.
    expect(pressed.orderItemID).not.toBe(second.orderItemID);
    expect(router.url).toContain(`basketProdID=${pressed.orderItemID}`);
  },
);

it('leads from a dish that is gone to the menu, and says so', async () => {
  const { app, cart, router } = await openCart();
  const [line] = app.store.snapshot.order.order!.items;
  // Neither the id nor the name leads to a dish, even after the menu has been read again. Without
  // a category, the service shows the toast and navigates to the menu.
  await cart.editItemClick({ ...line, orderItemID: '1', productID: '1', name: 'Last Summer' });
  expect(router.url).toBe('/menu/101');
  expect(toasts()).toEqual(['“Last Summer” is not on the menu.']);
});

it('drops a line that another tab has removed', async () => {
  const { app, cart, items } = await openCart();
  const { orderID, items: lines } = app.store.snapshot.order.order!;
  const vendor = await firstValueFrom(app.inject(OrderService).getService());
  // Goes past the store, directly to the provider, so the store still lists the line, as it would
  // after a removal in another tab.
  await firstValueFrom(vendor!.removeFromOrder(lines[0], orderID, null));

  // When the backend refuses the removal, the error handler reads the basket again, and the line
  // goes with that.
  cart.removeProduct(lines[0]);
  await vi.waitFor(() => expect(items()).toEqual([]));
});

it('leaves a group order that was closed once, however many menus are alive, and without a cart', async () => {
  const app = await startApp({ providers: menuPageProviders });
  app.inject(MenuService);
  // Now two menu services are alive in one app, and the test itself has asked for no cart service.
  // Both can notice the closed group order, but it may be left just once.
  openOtherPage(app).get(MenuService);
  await run(app, new SignIn('ana+closed@example.com', 'sample-password'));
  await app.settled();
  await startOrder(app);
  await addProduct(app);
  const inAnHour = new Date(Date.now() + 3_600_000);
  await run(app, new StartGroupOrder('Lunch', [], inAnHour, 'Ana Lee'));
  const { groupOrderID, order } = app.store.snapshot.order.groupOrder!;
  await placeOrder(app);
  // Listening starts right before joining, so cancellations during the preparation aren't counted.
  const left = vi.fn();
  app.inject(Actions).pipe(ofActionDispatched(CancelGroupOrder)).subscribe(left);

  await run(app, new JoinGroupOrder(groupOrderID, 'Ben #12', order.orderID));

  await vi.waitFor(() =>
    expect(app.inject(Router).url).toBe(`/checkout/confirmation/${order.orderID}?group=true`),
  );
  expect(left).toHaveBeenCalledTimes(1);
});
