/*
 * Runs the navbar inside a started app with a sample backend and checks it through what a guest
 * sees: button texts, marked pills, URLs and toasts. Each test calls open first, which starts the
 * app and mounts the bar in a small frame, and then brings about an order or a navigation. The
 * helpers poll, because the bar is loaded lazily and the store answers later. Checks that
 * something did not happen need the app to settle first.
 */
import { Component, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { HandoffType } from '@app/records/handoff-type';
import { AppStore } from '@app/actions/app-store';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { addProduct, home, startOrder } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { NavbarComponent } from './navbar.component';

/**
 * Takes the place of the bar's parent: it feeds order and user from the store and records the
 * request for a new order type.
 */
@Component({
  imports: [NavbarComponent],
  template: `
    <app-navbar
      [order]="state().order.order"
      [user]="state().user.user"
      [doneLoading]="true"
      (addNewOrderType)="isAsked.set(true)"
    />
  `,
})
class FrameComponent {
  /**
   * The whole state is selected, so that each change of order or user reaches the navbar's inputs.
   */
  protected readonly state = inject(AppStore).selectSignal((state) => state);
  readonly isAsked = signal(false);
}

/**
 * The app has to start before the frame is created, since the frame injects the store.
 */
async function open() {
  const app = await startApp();
  const fixture = TestBed.createComponent(FrameComponent);
  const root: HTMLElement = fixture.nativeElement;
  // Queries afresh on each call, so that polling sees elements that were rendered later.
  const all = (selector: string) => [...root.querySelectorAll<HTMLElement>(selector)];
  // Folds line breaks and indentation of the templates into single spaces, so that icon label and
  // price read as 'Cart $0.00'.
  const text = (element: HTMLElement) => element.textContent.trim().replace(/\s+/g, ' ');
  return {
    app,
    frame: fixture.componentInstance,
    // Waits for a button with exactly this text. 'Cart' alone would not find 'Cart $0.00'.
    press: async (name: string) =>
      (await vi.waitUntil(() => all('button').find((button) => text(button) === name))).click(),
    // Compares the complete list in document order, so an extra or missing element fails as well.
    // An empty list asserts that nothing matches.
    shows: (selector: string, texts: string[]) =>
      vi.waitFor(() => expect(all(selector).map(text)).toEqual(texts)),
    leadsTo: (url: string) => vi.waitFor(() => expect(app.inject(Router).url).toBe(url)),
  };
}

it('marks how the order is handed over', async () => {
  const { app, shows } = await open();
  // In each row the second pill bears the name of the pickup type in use, and falls back to
  // 'Pickup' for delivery.
  for (const [handoffType, pills, active] of [
    [HandoffType.pickup, ['Delivery', 'Pickup'], 'Pickup'],
    [HandoffType.curbside, ['Delivery', 'Curbside'], 'Curbside'],
    [HandoffType.delivery, ['Delivery', 'Pickup'], 'Delivery'],
  ] as const) {
    await startOrder(app, { handoffType, address: home });
    await shows('.pill', [...pills]);
    await shows('.pill[aria-current]', [active]);
  }
});

it('switches the handoff and shows what can be ordered that way', async () => {
  const { app, press, shows, leadsTo } = await open();
  await startOrder(app);
  // Set beforehand, because otherwise the check for null below would pass without the switch
  // having cleared anything.
  remembered.isAskedHowToOrder.set(true);
  await press('Drive-Thru');
  await leadsTo('/menu/riverside');
  expect(remembered.isAskedHowToOrder.get()).toBeNull();
  await shows('.pill[aria-current]', ['Drive-Thru']);
});

// The lager in the basket is what makes the restaurant refuse, which is why the toast has to name
// it.
it('stays as it was when the restaurant refuses the handoff, and says why', async () => {
  const { app, press, shows } = await open();
  await startOrder(app);
  await addProduct(app, 'Tannery Lager');
  // Spied on only after the order is set up, so that just the navigations following the press are
  // counted.
  const switched = vi.spyOn(app.inject(Router), 'navigate');
  await press('Drive-Thru');
  // Without this wait the old pill would still be marked and the test could pass before the
  // refusal arrives.
  await app.settled();
  await shows('.pill[aria-current]', ['Pickup']);
  // The loading class must also go after a failure, or the pills would look busy for good.
  await shows('.loading', []);
  expect(app.inject(ToastService).toasts()).toMatchObject([
    { textOrTpl: expect.stringContaining('Tannery Lager') },
  ]);
  expect(switched).not.toHaveBeenCalled();
});

it('leads to other restaurants for pickup where one only delivers', async () => {
  const { app, press, shows, leadsTo } = await open();
  // Location 107 offers no way of picking up, so the press finds no choice and leads to the list
  // of locations instead of changing the order.
  await startOrder(app, { locationID: '107', handoffType: HandoffType.delivery, address: home });
  await shows('.pill[aria-current]', ['Delivery']);
  await press('Pickup');
  await leadsTo('/locations?switchTo=pickup#menu');
});

// Goes through the three outcomes of the cart button in turn: no order, an order without items,
// and an order with one.
it('leads from the cart to the start of an order, the menu or the checkout', async () => {
  const { app, frame, press, leadsTo } = await open();
  await press('Order Now');
  await vi.waitFor(() => expect(frame.isAsked()).toBe(true));

  await startOrder(app);
  await press('Cart $0.00');
  await leadsTo('/menu/riverside');
  const { subTotalCents } = await addProduct(app);
  // The subtotal is in cents, so 1299 would be awaited as 'Cart $12.99'.
  await press(`Cart $${subTotalCents / 100}`);
  await leadsTo('/checkout/upsells');
});

it('marks the menu whose page is open', async () => {
  const { app, shows } = await open();
  await shows('.toggle', ['Our fire', 'More']);
  // Confirms that nothing is marked at the start, so the mark seen later comes from the
  // navigation.
  await shows('.toggle.active', []);
  await app.inject(Router).navigateByUrl('/about');
  await shows('.toggle.active', ['Our fire']);
});

it('has an open menu read after its button', async () => {
  const { press } = await open();
  await press('More');
  // The button's parent is the dropdown's host, on which HeaderDropdownDirective sets aria-owns
  // when the list opens. The list is then looked up by id in the whole document, because it is
  // attached to the body and not to the host.
  const frame = document.getElementById('more-dropdown')!.parentElement!;
  const list = document.getElementById(frame.getAttribute('aria-owns')!);
  expect(list?.textContent).toContain('Catering');
});

it('puts the pages into a menu when the window has become too narrow for their links', async () => {
  const { shows } = await open();
  const links = await vi.waitUntil(() => document.querySelector('.pages'));
  await shows('.pages.crowded', []);
  // An own property on the element hides the getter it inherits, which feigns overflowing links
  // without any real layout. The resize event then makes the bar measure again.
  Object.defineProperty(links, 'scrollHeight', { value: 99 });
  dispatchEvent(new Event('resize'));
  await vi.waitFor(() => expect(links.classList).toContain('crowded'));
});

it('leads home to the brand’s own site where guests start at the restaurants', async () => {
  // Replaced so that no window is opened and the target can be checked.
  const goTo = vi.spyOn(window, 'open').mockReturnValue(null);
  const settings = {
    ...brinworth.collections.main_settings,
    automatically_route_to_locations_page: true,
    brochure_site_url: 'https://brinworth.example',
  };
  // Has to be arranged before open, because the app starts in there and would otherwise get the
  // usual settings.
  await answerNext({ call: 'main_settings', status: 200, body: { data: settings } });
  const { press } = await open();
  // The logo's link has no text.
  await press('');
  expect(goTo).toHaveBeenCalledWith('https://brinworth.example', '_parent');
});
