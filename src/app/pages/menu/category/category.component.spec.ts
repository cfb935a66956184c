/*
 * Drives the category page in a started app, from the address or the click to the title, the
 * dialogs, the toasts and the basket in the store. Several cases hold back or spoil one call to
 * the backend, so that an order of events which is rare in real use comes about each time. What
 * they wait for is polled with waitFor, since the page fills in steps.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { HandoffType } from '@app/records/handoff-type';
import { menuPageProviders } from '@app/pages/ordering/menu.providers';
import { SetCategory } from '@app/actions/menu.actions';
import { answerNext } from '@testing/answer-next';
import { dialogText } from '@testing/dialogs';
import { holdUp, untilAsked } from '@testing/hold-up';
import { visit } from '@testing/group-pages';
import { addProduct, riverside, run, startOrder, unreadBasket } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { meanwhile } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { CategoryComponent } from './category.component';

it.each(['/?mode=tableside&location=101&tablenumber=5', '/?mode=kiosk&location=101&kiosknumber=1'])(
  'shows the products of its own category only (%s)',
  async (path) => {
    // The component is created without the router here, so this stub gives it the parameters that
    // it would get from the address.
    const route = { snapshot: { params: { id: 'riverside', category: 'sides' } } };
    const app = await startApp({
      path,
      providers: [menuPageProviders, { provide: ActivatedRoute, useValue: route }],
    });
    await startOrder(app);
    // The store now holds 'kids' while the route names 'sides'. The page has to pass over that
    // category until its own one is selected.
    await run(app, new SetCategory(riverside, HandoffType.pickup, 'kids'));

    const { nativeElement } = TestBed.createComponent(CategoryComponent);
    const names = () =>
      [...(nativeElement as HTMLElement).querySelectorAll('app-product-card .name')].map(
        (name) => name.textContent,
      );
    // The constructor sets this title, and the foreign category must not replace it.
    await vi.waitFor(() => expect(app.store.snapshot.app.title).toBe('Loading Menu...'));
    expect(names()).toEqual([]);

    await vi.waitFor(() => expect(names()).toContain('Onion Rings'));
    expect(app.store.snapshot.app.title).toBe('Sides');
  },
);

it('goes on asking how to order when the new basket is there', async () => {
  const app = await startApp();
  // The request for the basket stays open until goOn() is called, so that the dialog is there
  // first.
  const goOn = holdUp(/baskets.create/);
  const harness = await RouterTestingHarness.create();
  const isOpen = harness.navigateByUrl('/menu/riverside/sides');
  await vi.waitFor(() => expect(dialogText()).toContain('Select Order Type'));
  goOn();
  await isOpen;
  await vi.waitFor(() => expect(app.store.snapshot.order.order?.items).toEqual([]));
  // Gives the new basket time to close the dialog by mistake. Without the pause the last check
  // would pass before anything could go wrong.
  await new Promise((resolve) => setTimeout(resolve, 100));
  expect(dialogText()).toContain('Select Order Type');
});

it.each(['/menu/riverside/sides', '/menu/riverside/sides/onion-rings'])(
  'reads the dishes while the basket is on its way (%s)',
  async (address) => {
    const app = await startApp();
    await startOrder(app);
    unreadBasket(app);
    // The pattern ends after the basket's ID: it matches baskets/abc but not baskets/abc/products,
    // so that just the reading of the basket is held up.
    const goOn = holdUp(/baskets\/[^/]+$/);
    const harness = await RouterTestingHarness.create();
    const isOpen = harness.navigateByUrl(address);
    // This has to come before goOn(). If the dishes waited for the basket, they would never be
    // asked for, and the test would fail here.
    await untilAsked(/products.1502.modifiers/);
    goOn();
    await isOpen;
    await vi.waitFor(() => expect(harness.routeNativeElement!.textContent).toContain('Onion Rings'));
  },
);

it.each(['/', '/?mode=tableside&location=101&tablenumber=5'])(
  'tries again when the basket couldn’t move to the restaurant (%s)',
  async (path) => {
    const app = await startApp({ path });
    // The order begins at another restaurant, so that opening this page has to move the basket.
    await startOrder(app, { locationID: '102' });
    await answerNext({ call: '/transfer' });
    hurryTimers();
    const harness = await RouterTestingHarness.create('/menu/riverside/sides');
    const page = harness.routeNativeElement!;
    // A function, since the button appears only after the failure and each try has to look for it
    // anew.
    const button = () => page.querySelector<HTMLElement>('app-menu-loading button');
    await vi.waitFor(() => expect(button()?.textContent).toBe('Try Again'));

    button()!.click();
    await vi.waitFor(() => expect(page.textContent).toContain('Onion Rings'));
  },
);

it.each(['brinworth-itwercs', 'brinworth-novadine', 'brinworth-tastyigniter'])(
  'asks for the age also where a beer is among the favorites (%s)',
  async (brand) => {
    const app = await startApp({ brand });
    await startOrder(app);
    const { find } = await visit(app, '/menu/riverside/neighborhood-favorites');
    const lager = await find('app-product-card', 'Tannery Lager');
    // The card may be there before its button. Then the click throws, and waitFor tries again
    // until it succeeds once.
    await vi.waitFor(() => lager.querySelector<HTMLElement>('.actions button')!.click());
    await vi.waitFor(() => expect(dialogText()).toContain('Are you 21 or Older?'));
    expect(app.store.snapshot.order.order!.items).toEqual([]);
  },
);

it.each(['/menu/riverside/sides', '/checkout/upsells'])(
  'adds a dish at the second press if the menu was published anew (%s)',
  async (address) => {
    const app = await startApp();
    await startOrder(app);
    // This first dish is why the order has two at the end.
    await addProduct(app);
    const { find } = await visit(app, address);
    const add = () => find('app-product-card .actions button', 'Add');
    // Keeps the button of the old menu, which is pressed after the new one is published.
    const pressed = await add();
    await meanwhile('publish-menu');

    // A click from a script doesn't move the focus as a guest's would, and the check of the active
    // element below depends on it.
    pressed.focus();
    pressed.click();
    await vi.waitFor(() => expect(toasts()).toEqual([expect.stringContaining('not on the menu')]));
    await app.settled();
    await vi.waitFor(() => expect(pressed.isConnected).toBe(false));
    // The keyboard goes on where the button was.
    expect(document.activeElement!.closest('app-category, app-upsell')).not.toBeNull();
    (await add()).click();
    await vi.waitFor(() => expect(app.store.snapshot.order.order!.items).toHaveLength(2));
  },
);

it('opens with dishes that can be ordered, however often the menu was published anew since it was read', async () => {
  const app = await startApp();
  await startOrder(app);
  for (const [category, count] of [
    ['sides', 1],
    ['burgers-sandwiches', 2],
  ] as const) {
    // Publishing comes before each visit, so that the second round meets a menu that the first one
    // has already read.
    await meanwhile('publish-menu');
    const { find } = await visit(app, `/menu/riverside/${category}`);
    (await find('app-product-card .actions button', 'Add')).click();
    await vi.waitFor(() => expect(app.store.snapshot.order.order!.items).toHaveLength(count));
  }
  const isAdded = expect.stringMatching(/ added to order$/);
  // Exactly two toasts: a notice that a dish is not on the menu would make a third, even if the
  // dish was added later.
  expect(toasts()).toEqual([isAdded, isAdded]);
});
