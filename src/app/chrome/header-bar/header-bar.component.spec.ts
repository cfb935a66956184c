/*
 * Runs the header bar in a test app and checks what guests see in it and where its buttons lead.
 * open() starts the app, puts the bar into a frame fed by the store, and returns helpers that wait
 * for elements, texts and addresses. Changed settings are set up before open(), so that the app
 * finds them as it starts. Several tests hold up the read of the basket, press the cart and look
 * at what happens in between.
 */
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { BackButtonService } from '@app/core/navigation/back-button.service';
import { patience } from '@app/core/network/timely-fetch';
import { PlatformService } from '@app/core/platform/platform.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { radarPlugin } from '@app/core/platform/radar-plugin';
import { HandoffType } from '@app/records/handoff-type';
import { SetRouteBack } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { InitializeOrder } from '@app/actions/order.actions';
import { SetInboxMessages, SignIn } from '@app/actions/user.actions';
import { ChromeService } from '@app/chrome/chrome.service';
import { solmasa } from '@sample-backend/brands/solmasa/solmasa';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { addProduct, home, riverside, run, startOrder, unreadBasket } from '@testing/orders';
import { TestAppOptions, startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { HeaderBarComponent } from './header-bar.component';

/**
 * Passes for the iOS app. Push notifications are off unless a test provides its own service after
 * these, since the later provider of a token wins.
 */
const phoneApp: TestAppOptions['providers'] = [
  { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
  { provide: PushNotificationsService, useValue: { isSupported: false } },
];

/**
 * Takes the place of the page around the bar: it hands over the store's state, so that a
 * dispatched action reaches the bar through its inputs.
 */
@Component({
  imports: [HeaderBarComponent],
  template: `
    @let state = this.state();
    <app-header-bar
      [routeBack]="state.app.backRoute"
      [order]="state.order.order"
      [user]="state.user.user"
      [inboxMessages]="state.user.inboxMessages"
    />
  `,
})
class FrameComponent {
  protected readonly state = inject(AppStore).selectSignal((state) => state);
}

async function open(options?: TestAppOptions) {
  const app = await startApp(options);
  const bar: HTMLElement = TestBed.createComponent(FrameComponent).nativeElement.firstElementChild;
  const find = (selector: string) => vi.waitUntil(() => bar.querySelector<HTMLElement>(selector));
  return {
    app,
    bar,
    press: async (selector: string) => (await find(selector)).click(),
    // Runs of white space count as one, so the template's line breaks don't matter: Cart and 2 on
    // separate lines read as Cart 2.
    shows: (selector: string, text: string) =>
      vi.waitFor(async () =>
        expect((await find(selector)).textContent.trim().replace(/\s+/g, ' ')).toBe(text),
      ),
    leadsTo: (url: string) => vi.waitFor(() => expect(app.inject(Router).url).toBe(url)),
  };
}

/** Changes fields of one of the brand's records. */
function change(collection: 'main_settings' | 'navbar_settings', changes: object) {
  const data = { ...solmasa.collections[collection], ...changes };
  return answerNext({ call: collection, status: 200, body: { data } });
}

function setWidth(width: number) {
  window.innerWidth = width;
  // Setting innerWidth by script tells no one, so the listeners need this event.
  window.dispatchEvent(new Event('resize'));
}

// Phone width unless a test sets another, so the mobile bar is the default here.
beforeEach(() => setWidth(390));
afterEach(() => setWidth(1024));

// The computer's bar begins at 992 pixels; 991 still gives the phone's, and the native app keeps
// that one at 1024. The mode in the address outweighs the width: a table at 390 gets no phone bar,
// a kiosk at 1080 no computer's. For the kiosk no element is drawn, so tagName is undefined.
it.each<[string, number, TestAppOptions, string | undefined]>([
  ['a phone', 991, {}, 'APP-MOBILE-HEADER-BAR'],
  ['a computer', 992, {}, 'APP-DESKTOP-HEADER-BAR'],
  ['a tablet with the phone app', 1024, { providers: phoneApp }, 'APP-MOBILE-HEADER-BAR'],
  ['a table', 390, { path: '/?mode=tableside&location=101&tablenumber=7' }, 'APP-TABLESIDE-HEADER-BAR'],
  ['a kiosk', 1080, { path: '/?mode=kiosk&location=101' }, undefined],
])('%s has its own bar', async (_, width, options, element) => {
  setWidth(width);
  const { bar } = await open(options);
  await vi.waitFor(() => expect(bar.firstElementChild?.tagName).toBe(element));
});

it('shows the bell that calls a server in the colour of the words beside it', async () => {
  const { bar } = await open({ path: '/?mode=tableside&location=101&tablenumber=7' });
  const bell = await vi.waitUntil(() => bar.querySelector('[aria-label="Call To Server Icon"]'));
  // The bell is an empty span cut out by a mask, so its background is its colour.
  expect(getComputedStyle(bell).background).toBe(getComputedStyle(bar.querySelector('.title')!).color);
});

it('starts with the side menu, or the way back when there is one', async () => {
  const { app, press, shows, leadsTo } = await open();
  await shows('button', 'Open menu');
  app.store.dispatch(new SetRouteBack('/locations?switchTo=pickup'));
  await press('[aria-label="Back"]');
  await leadsTo('/locations?switchTo=pickup');
});

it('tells members of an unread notification, but not guests, who have no inbox', async () => {
  const phone = {
    isSupported: true,
    isAllowed: async () => false,
    requestPermission: async () => false,
    onRegistered: async () => {},
    getDelivered: async () => [{ id: 'a', data: {} }],
  };
  const { app, shows } = await open({
    brand: 'solmasa',
    providers: [
      ...phoneApp,
      { provide: PushNotificationsService, useValue: phone },
      { provide: radarPlugin, useValue: () => ({ setUserId: async () => {} }) },
    ],
  });
  const { notifications } = app.inject(ChromeService);
  // Without this wait, the next check could pass merely because the message hasn't come yet.
  await vi.waitFor(() => expect(notifications()?.getUnreadNotificationCount()).toBe(1));
  await shows('.start', 'Open menu');
  await run(app, new SignIn('newcomer@example.com', 'sample-password'));
  await run(app, new SetInboxMessages());
  await shows('.dot', 'You have unread messages');
});

it('starts with the card of the loyalty program in the improved phone app, for which guests sign in', async () => {
  // hasSideMenu turns false only with both: this layout and the native platform of phoneApp.
  await change('main_settings', { mobile_app_layout: 'improved' });
  const { press, shows, leadsTo } = await open({ brand: 'solmasa', providers: phoneApp });
  await shows('button', 'Check-In');
  await press('button');
  await leadsTo('/user/login');
});

it('says how and where the order is handed over', async () => {
  const { app, shows } = await open();
  await shows('#location-dropdown', 'Select A Location');
  await startOrder(app, { handoffType: HandoffType.curbside });
  await shows('#location-dropdown', 'Curbside Pickup From Riverside');
  await startOrder(app, { handoffType: HandoffType.delivery, address: home });
  await shows('#location-dropdown', 'Delivering To 12 Ferry Lane');
  await startOrder(app, { locationID: '107' });
  await shows('#location-dropdown', 'Ordering From Tram Depot');
});

it('closes the list of recent places with the Back button', async () => {
  const { app, bar, press } = await open();
  // The router follows the browser's Back only with this listener; without it the last check would
  // prove nothing.
  app.inject(Router).setUpLocationChangeListener();
  await app.inject(Router).navigateByUrl('/locations');
  // The second page gives Back somewhere to lead to, namely /locations, if the open list didn't
  // catch it.
  await app.inject(Router).navigateByUrl('/more');
  await press('#location-dropdown');
  const toggle = await vi.waitUntil(() => bar.querySelector('#location-dropdown.show'));
  history.back();
  await vi.waitFor(() => expect(toggle.className).not.toContain('show'));
  expect(app.inject(Router).url).toBe('/more');
});

it('counts the units in the cart and leads there, and from there to the menu', async () => {
  const { app, press, shows, leadsTo } = await open();
  await press('#cartIcon');
  await leadsTo('/locations');

  await startOrder(app);
  // An empty basket shows no number; two units added one by one show 2.
  await shows('#cartIcon', 'Cart');
  await addProduct(app);
  await addProduct(app);
  await shows('#cartIcon', 'Cart 2');

  await app.inject(Router).navigateByUrl('/menu/cartersville');
  document.body.click();
  // The second press follows at once, however slow this machine is.
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(performance.now());
  await press('#cartIcon');
  await leadsTo(`/cart/${riverside}`);
  // The second press of a double one doesn't lead back.
  await press('#cartIcon');
  // A wrong move would take a moment, and the address is right already, so leadsTo() alone would
  // pass at once.
  await new Promise((resolve) => setTimeout(resolve, 100));
  await leadsTo(`/cart/${riverside}`);
  // Events now bear the same time, so this click is what sets the next press apart from a double
  // one. On a /cart/ address the icon leads to the menu.
  document.body.click();
  await press('#cartIcon');
  await leadsTo('/menu/riverside');
});

// The last column is the background: the accent colour if the brand sets neither, its own badge
// colour if that is set, and transparent if it sets just the text colour.
it.each([
  [null, null, 'var(--ov-accent)'],
  ['rgb(1, 2, 3)', null, 'rgb(1, 2, 3)'],
  [null, 'rgb(1, 2, 3)', 'rgba(0, 0, 0, 0)'],
])(
  'shows the number beside the bag, which the brand wants on %s in %s',
  async (cart_badge_color, cart_badge_text_color, background) => {
    await change('navbar_settings', { cart_badge_color, cart_badge_text_color });
    const { app, bar } = await open({ brand: 'solmasa' });
    await startOrder(app, { locationID: '301' });
    await addProduct(app, 'Al Pastor');
    const badge = await vi.waitUntil(() => bar.querySelector('.badge'));
    expect(getComputedStyle(badge).background).toBe(background);
  },
);

// The first case has no fail. Of the others, one answers up to nine reads with 503, so that
// repeated tries fail too, and one drops the function that would release the read, so it stays
// held up.
it.each<[string, string, (() => unknown)?]>([
  ['to the cart of a basket that is still being restored', `/cart/${riverside}`],
  [
    'to the restaurants if the basket can’t be read',
    '/locations',
    () => answerNext({ call: 'GET .*/baskets/[^/]+$', status: 503, count: 9 }),
  ],
  ['to the restaurants if the basket doesn’t come', '/locations', () => holdUp(/baskets\/[^/]+$/)],
])('leads %s', async (_, url, fail) => {
  const { app, press, leadsTo } = await open();
  await startOrder(app);
  unreadBasket(app);
  if (fail) {
    hurryTimers();
    await fail();
  }
  await press('#cartIcon');
  await leadsTo(url);
});

it('leads to the cart of a basket that comes late', async () => {
  const { app, press, leadsTo } = await open();
  await startOrder(app);
  unreadBasket(app);
  // Intervals alone are faked, so promises and setTimeout go on as usual.
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const release = holdUp(/baskets\/[^/]+$/);
  await press('#cartIcon');
  // The clock moves on only once the read is under way, so the twelve seconds count as waiting for
  // it.
  await untilAsked(/baskets\/[^/]+$/);
  vi.advanceTimersByTime(12_000);
  release();
  await leadsTo(`/cart/${riverside}`);
});

it('doesn’t wait for one read after another if the vendor is silent', async () => {
  const { app, press, leadsTo } = await open();
  await startOrder(app);
  unreadBasket(app);
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  holdUp(/baskets\/[^/]+$/);
  // As a new visit does.
  app.store.tryRun(new InitializeOrder(null));
  await press('#cartIcon');
  await untilAsked(/baskets\/[^/]+$/);
  // One span of patience has to do: if the press began a second wait after that of the first read,
  // it would take two.
  vi.advanceTimersByTime(patience);
  await leadsTo('/locations');
});

it('leads to the cart although the first page leads on by itself, but not from a page that the guest opens', async () => {
  const { app, press, leadsTo } = await open();
  const router = app.inject(Router);
  await startOrder(app);
  // Holds the read, presses the cart, opens the page and then lets the basket come, so that it
  // arrives after the move.
  const pressBefore = async (page: string) => {
    unreadBasket(app);
    const release = holdUp(/baskets\/[^/]+$/);
    await press('#cartIcon');
    await router.navigateByUrl(page);
    release();
    await vi.waitFor(() => expect(app.store.snapshot.order.order).not.toBeNull());
    await app.settled();
  };
  // The first move in this test stands for the start page leading on. Later /more is opened
  // beforehand, so the move to /404 counts as the guest's own.
  await pressBefore('/more');
  await leadsTo(`/cart/${riverside}`);

  await router.navigateByUrl('/more');
  document.body.click();
  await pressBefore('/404');
  await leadsTo('/404');
});

it('leads nowhere once the guest has opened something else', async () => {
  const { app, press } = await open();
  await startOrder(app);
  unreadBasket(app);
  const release = holdUp(/baskets\/[^/]+$/);
  await press('#cartIcon');
  // Something opens over the page: the address stays the same, but the press no longer counts.
  app.inject(BackButtonService).opened({ frame: document.body, dismiss: () => {} });
  release();
  await vi.waitFor(() => expect(app.store.snapshot.order.order).not.toBeNull());
  await app.settled();
  expect(app.inject(Router).url).toBe('/');
});

it('hides the strip below the navbar in wide windows that need no side menu', async () => {
  // With the side menu disabled, 1100 pixels is the last width with a strip; at 1101 it is gone.
  setWidth(1101);
  await change('navbar_settings', { disable_hamburger_menu: true });
  const { bar, shows } = await open({ brand: 'solmasa' });
  expect(bar.querySelector('.strip')).toBeNull();
  setWidth(1100);
  await shows('.strip', 'Open menu');
});
