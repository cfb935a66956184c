/*
 * Opens pages through the app's routes and checks their heads, the footer, scrolling and the
 * choice of the home page. Each test starts the app, creates a frame that holds just a router
 * outlet, and navigates, so that guards and lazy loading take part. Where timing matters, an
 * answer is held back, and released once the app has got to the point in question.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { RouteConfigLoadEnd, Router, RouterOutlet } from '@angular/router';
import { environment } from '@environments/environment';
import { brinworth } from '@sample-backend/brands/brinworth/brinworth';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { startApp } from '@testing/start-app';
import { filter, firstValueFrom } from 'rxjs';

@Component({ imports: [RouterOutlet], template: '<router-outlet />' })
class FrameComponent {}

/**
 * Gives undefined if the element is missing, but null if only the attribute is.
 */
const head = (selector: string, attribute: string) =>
  document.querySelector(selector)?.getAttribute(attribute);

// One app opens all the pages in turn, so a value that a page fails to set shows up as the one
// left before it. '/about' has to clear the back route '/locations', for example, and '/' has to
// undo the "noindex" of '/nowhere'.
it('names each page in its head and in the header bar, whatever came before', async () => {
  const app = await startApp();
  TestBed.createComponent(FrameComponent);
  const router = app.inject(Router);
  const brand = app.store.snapshot.app.mainSettings!.seo_title;

  // Expected in full in both the tab and the header bar, so the row fails if a long title is cut.
  const winter = 'Winter is coming in, and the oven burns until the last guest is home';

  for (const [path, tab, title, backRoute, robots] of [
    ['/locations/riverside', 'Brinworth Riverside', 'location details', '/locations', 'index, follow'],
    ['/about', `Our fire | ${brand}`, 'Our fire', '', 'index, follow'],
    ['/static-menu', `Menu | ${brand}`, 'Menu', '', 'index, follow'],
    ['/gift-cards/check-balance', `Gift Card Balance | ${brand}`, 'Check Your Balance', '/', 'index, follow'],
    ['/winter', `${winter} | ${brand}`, winter, '', 'noindex, nofollow'],
    ['/nowhere', brand, 'missing page', '', 'noindex, nofollow'],
    ['/', brand, 'Welcome', '', 'index, follow'],
  ]) {
    await router.navigateByUrl(path!);
    // Only the tab is waited for. The checks after it read at once, so the other values have to be
    // there by the time the title is.
    await vi.waitFor(() => expect(document.title).toBe(tab));
    expect(app.store.snapshot.app).toMatchObject({ title, backRoute });
    expect(head('link[rel="canonical"]', 'href')).toBe(location.origin + router.url);
    expect(head('meta[name="robots"]', 'content')).toBe(robots);
  }
});

it.each([
  ['brinworth', 'items/brochure'],
  ['solmasa', 'instagram'],
])('ends the home page of %s with the footer once "%s" has been read, or has failed', async (brand, read) => {
  await answerNext({ call: read, count: 9 });
  // Set up before the app starts, or the answer could arrive before the test has looked at the
  // page without it.
  const release = holdUp(new RegExp(read));
  const app = await startApp({ brand });
  environment.instagramAPI = `${environment.domainAPI}/instagram`;
  const page: HTMLElement = TestBed.createComponent(FrameComponent).nativeElement;
  await app.inject(Router).navigateByUrl('/');
  await vi.waitFor(() => expect(page.querySelector('app-desktop-main')).not.toBeNull());
  await untilAsked(new RegExp(read));
  // Proves something only because the request is already out: the footer is missing since the page
  // waits, not since it hasn't got that far.
  expect(page.querySelector('app-footer')).toBeNull();
  release();
  await vi.waitFor(() => expect(page.querySelector('app-footer')).not.toBeNull());
});

it('leads to places on a long page, and keeps them at the top until the guest scrolls', async () => {
  // This window has no layout, so the test says when it changes.
  let layOut = () => {};
  vi.stubGlobal(
    'ResizeObserver',
    class {
      constructor(private readonly tell: () => void) {}
      /**
       * Calls back as soon as something is observed, as a browser does, and keeps the callback, so
       * that each later layOut() acts as a change of size. After disconnect, layOut() does
       * nothing.
       */
      observe = () => (layOut = this.tell)();
      disconnect = () => (layOut = () => {});
    },
  );
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  const scroll = vi.fn();
  Element.prototype.scrollIntoView = scroll;
  await startApp();
  const frame = TestBed.createComponent(FrameComponent);
  const page: HTMLElement = frame.nativeElement;
  document.body.append(page);
  const router = TestBed.inject(Router);
  await router.navigateByUrl('/harvest#squash');
  // The mock records the element on which each call was made, so this lists the ids of the places
  // in the order of scrolling.
  const places = () => scroll.mock.contexts.map((place) => (place as Element).id);
  await vi.waitFor(() => expect(places()).toEqual(['squash']));
  layOut();
  expect(places()).toEqual(['squash', 'squash']);
  dispatchEvent(new Event('wheel'));
  layOut();
  page.querySelector<HTMLElement>('a[href="#table"]')!.click();
  // The second "squash" came from the change of layout. After the wheel event, another change adds
  // nothing, so the only new entry is "table", from the click.
  expect(places()).toEqual(['squash', 'squash', 'table']);
  expect(router.url).toBe('/harvest#squash');

  page.querySelector<HTMLElement>('.call a')!.click();
  await vi.waitFor(() => expect(router.url).toBe('/locations'));

  // The home page's topics come later than the page.
  await router.navigateByUrl('/#kitchens');
  // Each try changes the layout again, since the topic may appear between two tries. The list
  // still holds the earlier places, hence toContain.
  await vi.waitFor(() => {
    layOut();
    expect(places()).toContain('kitchens');
  });
});

it.each([
  ['the ordinary home page', 'none', 'app-main-page'],
  ['the start page of tables', 'olo', 'app-tableside-main'],
])('opens %s if the menus for tables come from "%s", on a slow line, too', async (_, menu_provider, page) => {
  const data = { ...brinworth.collections.tableside_vendor_setup, menu_provider };
  await answerNext({ call: 'tableside_vendor_setup', status: 200, body: { data } });
  const release = holdUp(/tableside_vendor_setup/);
  // Not awaited, so that the navigation below begins while the vendor setup is still held back.
  const started = startApp({ path: '/?mode=tableside&location=101&tablenumber=5' });
  const frame: HTMLElement = TestBed.createComponent(FrameComponent).nativeElement;
  const router = TestBed.inject(Router);
  // Subscribes at once, before the navigation, or the event could be missed.
  const hasRoutes = firstValueFrom(
    router.events.pipe(filter((event) => event instanceof RouteConfigLoadEnd)),
  );
  const isOpen = router.navigateByUrl('/');
  await hasRoutes;
  // Comes only after the routes have loaded, so the choice between the home pages has to wait for
  // the setup instead of settling without it.
  release();
  await Promise.all([started, isOpen]);
  expect(frame.querySelector(page)).not.toBeNull();
});
