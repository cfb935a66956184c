/*
 * Renders the side menu on top of a started app whose state each test adjusts first, then reads
 * the greeting, the entries and the link targets from the DOM. Most of the cases differ by one
 * piece of state: the user, the group order, the wrapping site or the remembered basket.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { remembered } from '@app/core/storage/remembered';
import { User } from '@app/records/user';
import { InitializeOrder } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';
import { Store } from '@ngxs/store';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { SideMenuComponent } from './side-menu.component';

const member = { userID: '7', isGuest: false, firstName: 'Ana' } as User;

/** Opens the menu of Solmasa, whose members have rewards and a page of their own. */
async function open(isMobile: boolean, change: (state: StoreModel) => void = () => {}) {
  const app = await startApp({ brand: 'solmasa' });
  // The change edits a copy, which then replaces the whole state at once, without running an
  // action.
  const state = structuredClone(app.store.snapshot);
  change(state);
  // Comes before the component is created, so that its first render already has the changed state.
  app.inject(Store).reset(state);
  const fixture = TestBed.createComponent(SideMenuComponent, {
    bindings: [inputBinding('isMobile', () => isMobile)],
  });
  // The element that holds the pages, next to the menu.
  document.body.append(Object.assign(document.createElement('div'), { id: 'root' }));
  await fixture.whenStable();
  const menu: HTMLElement = fixture.nativeElement;
  return {
    app,
    menu,
    // Both readers are functions, so that a test can call them again after a click and get the
    // current DOM.
    greeting: () => menu.querySelector('h2')?.textContent,
    entries: () =>
      [...menu.querySelectorAll('nav a, nav button')].map((entry) => entry.textContent.trim()).join(),
  };
}

function menuPage(menu: HTMLElement): string {
  const links = [...menu.querySelectorAll<HTMLAnchorElement>('nav a')];
  // Pathname leaves out the origin, so the result compares directly with a route such as "/menu".
  // Fails with an error if the menu has no such link.
  return links.find(({ textContent }) => textContent.trim() === 'Menu')!.pathname;
}

// Each row holds a name, the isMobile input, a change to the state and the titles in order, joined
// by commas. The two member rows differ in isMobile alone: "Rewards & Offers" is missing on the
// wide screen.
it.each<[string, boolean, (state: StoreModel) => void, string]>([
  ['a guest', true, () => {}, 'Sign In,Join Now,Home,Menu,Locations,Our masa'],
  [
    'a member',
    true,
    ({ user }) => (user.user = member),
    'Home,Menu,My Solmasa,Rewards & Offers,Locations,Our masa,More',
  ],
  [
    'a member on a wide screen',
    false,
    ({ user }) => (user.user = member),
    'Home,Menu,My Solmasa,Locations,Our masa,More',
  ],
  [
    'who joined another guest’s order',
    true,
    ({ order }) => (order.groupOrder = { role: 'member' } as StoreModel['order']['groupOrder']),
    'Menu,Our masa',
  ],
  [
    'who came through another site',
    true,
    ({ user }) => (user.thirdPartyWrapped = true),
    'Menu,Locations,Our masa',
  ],
])('leads %s on', async (_, isMobile, change, expected) => {
  const { entries } = await open(isMobile, change);
  expect(entries()).toBe(expected);
});

// The const assertion keeps the providers as literal types rather than plain strings, so that they
// fit into the vendor setup below.
it.each([
  ['paytronix', 'Welcome,Please log in to start earning rewards'],
  ['none', 'Welcome'],
] as const)(
  'invites guests to earn rewards where there are some (%s)',
  async (loyalty_provider, expected) => {
    const { menu } = await open(true, ({ app }) => {
      app.vendorSetup = { ...app.vendorSetup!, loyalty_provider };
    });
    // Reads the heading's parent, so the text beside the greeting is compared along with it, and
    // its absence is, too.
    expect(menu.querySelector('h2')!.parentElement!.textContent).toBe(expected);
  },
);

it.each([
  ['has no basket', '', '/locations'],
  ['has one that is still being read', 'a1', '/menu'],
])('leads a guest who %s from "Menu" to the right page', async (_, basketID, page) => {
  // Runs after the app has started and before the menu is created, with the state itself left as
  // it is.
  const { menu } = await open(true, () => remembered.oloBasketID.set(basketID));
  expect(menuPage(menu)).toBe(page);
});

it('leads from "Menu" to the restaurants again once the vendor has forgotten the basket', async () => {
  const { app, menu } = await open(true, () => remembered.oloBasketID.set('a1'));
  // The menu is already rendered here, so its link has to change in place; hence the wait below.
  await run(app, new InitializeOrder(null));
  await vi.waitFor(() => expect(menuPage(menu)).toBe('/locations'));
});

it('greets members, tells them of news, and keeps their page under "More"', async () => {
  const { menu, greeting, entries } = await open(true, ({ user }) => {
    user.user = member;
    user.inboxMessages = [{ read: false }] as StoreModel['user']['inboxMessages'];
  });
  expect(greeting()).toBe('Hello, Ana');
  expect(menu.querySelector('.inbox')!.textContent).toContain('You have unread messages');
  menu.querySelector<HTMLElement>('[aria-expanded]')!.click();
  // The end of the pattern is anchored: the page must come right after "More" and be the last
  // entry, which holds only once it is unfolded.
  await vi.waitFor(() => expect(entries()).toMatch(/More,Members only$/));
});
