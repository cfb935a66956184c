/*
 * Draws the whole frame of the app at a chosen window width and checks which bars surround the
 * page, in which order. `open` sets the width, starts the app with the sample backend and renders
 * `AppComponent`, and `parts` turns the result into a list of short element names. A test that
 * needs other settings queues the answer before `open`, because the app reads its settings as it
 * starts. Later tests send browser events or navigate, and then wait, since the frame follows
 * signals and loads some parts late.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { AppStore } from '@app/actions/app-store';
import { PlatformService } from '@app/core/platform/platform.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { SpeechService } from '@app/core/ui/speech.service';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp } from '@testing/hold-up';
import { TestAppOptions, startApp } from '@testing/start-app';
import { AppComponent } from './app.component';

const { main_settings, vendor_setup } = brinworth.collections;

/**
 * With `isNative` true, the component awaits `startOnPhone` before `startUp`, and the layout
 * setting decides whether there are tabs.
 */
const phoneApp = [
  { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
  { provide: PushNotificationsService, useValue: { isSupported: false } },
];

/**
 * The width comes first, so that whatever reads it during the start already finds it. `options` go
 * to `startApp` unchanged.
 */
async function open(width: number, options?: TestAppOptions): Promise<HTMLElement> {
  window.innerWidth = width;
  await TestBed.configureTestingModule({ imports: [AppComponent] }).compileComponents();
  await startApp(options);
  // All tests share one window, in which the widgets of earlier tests are already defined.
  const define = customElements.define.bind(customElements);
  // `define` was bound before this spy took its place; calling `customElements.define` in here
  // would call the mock again without end. Other names are dropped, since defining a name twice
  // throws.
  vi.spyOn(customElements, 'define').mockImplementation((name, ...element) => {
    // Without Ionic's elements, the phone app's first sheet would only open in a later test.
    if (name.startsWith('ion-')) define(name, ...element);
  });
  const fixture = TestBed.createComponent(AppComponent);
  fixture.detectChanges();
  return fixture.nativeElement;
}

/** The parts of the frame from top to bottom. */
function parts(frame: HTMLElement): string[] {
  // The matches come in the order of the document, not of the selector, so the list also proves
  // which bar is above which. `app-tab-bar` becomes `tab-bar`, while `main` stays as it is.
  const found = [...frame.querySelectorAll('header > *, main, app-tab-bar')];
  return found.map(({ localName }) => localName.replace('app-', ''));
}

// The window outlives each test, so the last width would otherwise carry over to the next one.
afterEach(() => (window.innerWidth = 1024));

it.each([
  ['a computer', 1440, '/about', ['announcement-bar', 'navbar', 'header-bar', 'main']],
  ['a phone', 390, '/about', ['header-bar', 'announcement-bar', 'main']],
  ['a table', 390, '/?mode=tableside&location=101&tablenumber=7', ['header-bar', 'announcement-bar', 'main']],
  ['a kiosk', 1440, '/?mode=kiosk&location=101', ['navbar', 'header-bar', 'main']],
])('has the bars of %s', async (_, width, path, expected) => {
  const frame = await open(width, { path });
  expect(parts(frame)).toEqual(expected);
  // Of the four addresses, the last alone contains "kiosk"; for the other three the class has to
  // be absent.
  expect(document.body.classList.contains('kiosk')).toBe(path.includes('kiosk'));
});

// Both rows open the home page in the classic layout. At 390 pixels `hasHeaderBar` is false, as
// the window is narrow, the path is `/` and the brand has no home page of its own. At 1180 the
// window no longer counts as narrow, so the header stays.
it.each([
  ['leaves the plain home page of phones without a bar', 390, ['main']],
  [
    'has the bar of the phone app on a tablet held sideways',
    1180,
    ['header-bar', 'announcement-bar', 'main'],
  ],
])('%s', async (_, width, expected) => {
  // A copy, so that the sample brand keeps its own layout for the other tests.
  const data = { ...main_settings, mobile_app_layout: 'classic' };
  await answerNext({ call: 'main_settings', status: 200, body: { data } });
  expect(parts(await open(width, { providers: phoneApp }))).toEqual(expected);
});

// The path is `/locations` because `isTabBarShown` is false on `/` and on the sign-in pages. The
// tab bar's code is loaded on demand, hence the wait before it is the last part.
it('has tabs in the improved phone app, but not above the keyboard', async () => {
  const frame = await open(390, {
    path: '/locations',
    providers: phoneApp,
  });
  await vi.waitFor(() => expect(parts(frame).at(-1)).toBe('tab-bar'));
  window.dispatchEvent(new Event('keyboardWillShow'));
  await vi.waitFor(() => expect(parts(frame).at(-1)).toBe('main'));
});

// Without either provider there is not even a `main`, so no page can open behind the logo.
it('shows nothing but the logo while a brand takes no orders and has no menu', async () => {
  const data = { ...vendor_setup, order_provider: 'none', menu_provider: 'none' };
  await answerNext({ call: 'vendor_setup', status: 200, body: { data } });
  const frame = await open(390, { path: '/locations' });
  expect(frame.querySelector('#logo')).toMatchObject({ alt: 'logo' });
  expect(parts(frame)).toEqual([]);
});

// The last check compares the element itself, not its content: a page that was removed and built
// again would fail, as it would lose what the guest had entered.
it('keeps the page as it is below the offline page', async () => {
  const frame = await open(390);
  const page = frame.querySelector('main');
  // `onLine` can't be assigned, so its getter is replaced. That happens before the event, for the
  // listener to find the new state.
  const onLine = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  window.dispatchEvent(new Event('offline'));
  await vi.waitFor(() => expect(frame.textContent).toContain('No connection to the internet'));
  onLine.mockReturnValue(true);
  window.dispatchEvent(new Event('online'));
  await vi.waitFor(() => expect(frame.textContent).not.toContain('No connection to the internet'));
  expect(frame.querySelector('main')).toBe(page);
});

it('shows the offline page alone if the app starts without a connection', async () => {
  const frame = await open(390);
  const { app, ...rest } = TestBed.inject(AppStore).snapshot;
  // `reset` replaces the entire state, so the other slices and the rest of `app` are put back
  // around the one changed flag.
  TestBed.inject(Store).reset({ ...rest, app: { ...app, configurationFailed: true } });
  await vi.waitFor(() => expect(frame.textContent).toContain("We couldn't load this page"));
  vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  window.dispatchEvent(new Event('offline'));
  await vi.waitFor(() => expect(frame.textContent).toContain('No connection to the internet'));
  expect(frame.textContent).not.toContain("We couldn't load this page");
});

it.each([390, 1440])('tells screen readers the name of a page once it is known, at %d px', async (width) => {
  const frame = await open(width, { brand: 'solmasa' });
  const router = TestBed.inject(Router);
  const say = vi.spyOn(TestBed.inject(SpeechService), 'say');
  // The frame also says the restaurant's name when an order begins; that text is left out here.
  const names = () => say.mock.calls.flat().filter((text) => !text.startsWith('You are ordering from'));
  // Holds back the restaurant's menu until `goOn` is called, which keeps the page at its loading
  // title.
  const goOn = holdUp(/restaurants\/302\/menu/);
  // The browser says the first one.
  await router.navigateByUrl('/our-masa');
  await router.navigateByUrl('/menu/mission-road/sweet');
  await vi.waitFor(() => expect(frame.textContent).toContain('Loading Menu...'));
  // "Our masa" was the first page and is skipped, and a title that ends in three dots counts as
  // not yet known.
  expect(names()).toEqual([]);

  goOn();
  await vi.waitFor(() => expect(names()).toEqual(['Sweet']));
  // The same page is said this time, because only the first opening is skipped.
  await router.navigateByUrl('/our-masa');
  await vi.waitFor(() => expect(names()).toEqual(['Sweet', 'Our masa']));
  await router.navigateByUrl('/menu/mission-road');
  await vi.waitFor(() => expect(names()).toEqual(['Sweet', 'Our masa', 'menu']));
});
