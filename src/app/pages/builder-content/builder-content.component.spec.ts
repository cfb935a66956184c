/*
 * Checks how the content of a brand's page becomes a living page: first getBody() as a plain
 * function on strings, then the component with store and router. The tests bind the html, find the
 * blocks by their tags, read the properties that the component has set on them, and send the
 * events to which it listens.
 */
import { inputBinding, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SignIn } from '@app/actions/user.actions';
import { Menu } from '@app/records/menu';
import { environment } from '@environments/environment';
import { run, startOrder, unreadBasket } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { BuilderContentComponent } from './builder-content.component';
import { getBody } from './page-builder-html';

// Text without a complete body stays as it is, even with an opening tag, and null becomes ''.
// Otherwise the body's content is taken, with the style from the head before it. Only the first
// menu block becomes an element of the app, the second stays as written, and escaped quotes stay
// escaped.
it.each([
  [
    '<p>Hi</p><builder-block-menu></builder-block-menu>',
    '<p>Hi</p><builder-block-menu></builder-block-menu>',
  ],
  ['<BODY><b>Hi</b>', '<BODY><b>Hi</b>'],
  [null, ''],
  [
    '<html><head><style>b{}</style></head><body><builder-block-menu>x</builder-block-menu><builder-block-menu></builder-block-menu>',
    '<style>b{}</style><div><app-home-menu style="display: none"></app-home-menu></div><builder-block-menu></builder-block-menu>',
  ],
  [
    '<body><builder-block-static-locations></builder-block-static-locations><i title="&quot;a&quot;"></i></body>',
    `<div><app-static-locations id="static-locations"></app-static-locations></div><i title="&quot;a&quot;"></i>`,
  ],
])('%s keeps places for live blocks', (html, body) => {
  expect(getBody(html)).toBe(body);
});

// Only the first row is plain text. A section, a div in any case, a style, or a custom element
// means that the page brings its own layout, and null gets no margins either.
it('gives margins, and pictures that fit, to a page that has no layout of its own', async () => {
  await startApp();
  // One signal feeds the same component with every row, so the classes also have to go away again,
  // as they do between the first and the second row.
  const html = signal<string | null>('');
  const fixture = TestBed.createComponent(BuilderContentComponent, {
    bindings: [inputBinding('html', html)],
  });
  for (const [content, hasMargins] of [
    ['<h1>Privacy</h1><p>We <b>forget</b> it.</p>', true],
    ['<section>Hi</section>', false],
    ['<p>Hi</p><DIV class="wide">Hi</DIV>', false],
    ['<style>p { margin: 2rem }</style><p>Hi</p>', false],
    ['<p>Hi</p><orvanta-news></orvanta-news>', false],
    ['<builder-block-menu></builder-block-menu>', false],
    [null, false],
  ] as const) {
    html.set(content);
    // The classes change only when Angular draws again, so they can't be read right after the
    // signal is set.
    await fixture.whenStable();
    const { classList } = fixture.nativeElement;
    expect(classList.contains('container'), `${content}`).toBe(hasMargins);
    expect(classList.contains('ov-rich-text'), `${content}`).toBe(hasMargins);
  }
});

it('shows the categories that are for members only to them alone, before and after an order begins', async () => {
  const app = await startApp({ brand: 'solmasa' });
  const fixture = TestBed.createComponent(BuilderContentComponent, {
    bindings: [inputBinding('html', () => '<orvanta-menu></orvanta-menu>')],
  });
  const page: HTMLElement = fixture.nativeElement;
  document.body.append(page);
  const names = () => {
    const block = page.querySelector<HTMLElement & { displayMenu?: Menu }>('orvanta-menu');
    // Undefined until the block exists and has been given its menu, which is why the first check
    // waits.
    return block?.displayMenu?.categories.map(({ name }) => name);
  };
  const forGuests = ['Tacos', 'Burritos & Bowls', 'To Share', 'Sweet', 'Drinks'];

  await vi.waitFor(() => expect(names()).toEqual(forGuests));
  await startOrder(app, { locationID: '301' });
  // The menu in the store has one category more than guests see. This shows that the block filters
  // it, and not that the category is missing from the order's menu.
  expect(app.store.snapshot.menu.menu!.categories).toHaveLength(forGuests.length + 1);
  expect(names()).toEqual(forGuests);
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  // Signing in is enough: the order stays, and the hidden category appears at the end of the same
  // block.
  await vi.waitFor(() => expect(names()).toEqual([...forGuests, 'Off the Menu']));
});

it('fills the live blocks of a page, which lead into the menu', async () => {
  const app = await startApp({ brand: 'solmasa' });
  environment.instagramAPI = `${environment.domainAPI}/instagram`;
  const { content } = app.store.snapshot.app.customPages!.find(({ slug }) => slug === 'home')!;
  const fixture = TestBed.createComponent(BuilderContentComponent, {
    bindings: [inputBinding('html', () => content)],
  });
  const page: HTMLElement = fixture.nativeElement;
  document.body.append(page);
  // The tags aren't defined in this test, so the elements stay empty.
  const block = (name: string) =>
    vi.waitUntil(() => page.querySelector<HTMLElement & Record<string, never>>(`orvanta-${name}`));
  const router = app.inject(Router);
  // Acts as a block does when the guest picks something: a custom event on the element, with the
  // choice in its detail.
  const choose = (element: HTMLElement, event: string, detail: object) =>
    element.dispatchEvent(new CustomEvent(event, { detail }));

  const menu = await block('menu');
  const names = () =>
    (menu['displayMenu'] as { categories: { name: string }[] }).categories.map(({ name }) => name);
  const atHome = names();
  expect(atHome.length).toBeGreaterThan(0);
  choose(menu, 'categoryClick', { categoryID: '7' });
  // No order has begun, so there is no location whose menu could open, and the guest has to choose
  // one first.
  await vi.waitFor(() => expect(router.url).toBe('/locations'));

  expect(await block('instafeed')).toMatchObject({
    images: expect.arrayContaining([expect.objectContaining({ media_type: 'VIDEO' })]),
  });
  const featured = await block('featured-items');
  // A tablet is turned.
  for (const [width, isMobile] of [
    [820, true],
    [1180, false],
  ] as const) {
    // Setting the width by hand fires nothing, so the event has to follow. At 820 the block counts
    // as mobile, at 1180 no longer.
    window.innerWidth = width;
    window.dispatchEvent(new Event('resize'));
    await vi.waitFor(() => expect(featured['isMobile']).toBe(isMobile));
  }
  // Taken before the order begins, so the slugs come from what the block shows without a location.
  // They still have to lead to the right product in the menu of location 301.
  const [product] = featured['products'] as { category_slug: string; name_slug: string }[];
  const { location } = await startOrder(app, { locationID: '301' });
  choose(featured, 'productSelected', product);
  await vi.waitFor(() =>
    expect(router.url).toBe(`/menu/${location.slugURL}/${product.category_slug}/${product.name_slug}/modify`),
  );
  unreadBasket(app);
  // This time the choice carries a slug instead of an id, and with an order under way it leads
  // straight to the category.
  choose(menu, 'categoryClick', { nameSlug: 'sweet' });
  await vi.waitFor(() => expect(router.url).toBe(`/menu/${location.slugURL}/sweet`));

  expect(page.querySelector('orvanta-orders')).toBeNull();
  // Still the very same element, so neither the order nor the navigation has made the page build
  // its blocks anew.
  expect(await block('menu')).toBe(menu);
});

it('doesn’t wait for the posts of a brand without an Instagram account', async () => {
  await startApp();
  const { componentInstance: page } = TestBed.createComponent(BuilderContentComponent, {
    bindings: [inputBinding('html', () => '<orvanta-instafeed></orvanta-instafeed>')],
  });
  // Allows three seconds, since waitFor gives up after one by default.
  await vi.waitFor(() => expect(page.isComplete()).toBe(true), 3000);
});
