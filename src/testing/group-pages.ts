/*
 * Lets tests use the pages as a guest would, by finding elements, pressing buttons and typing.
 * `visit` keeps one router harness for each app, so a later visit navigates the same screen.
 * `startGroupOrder` builds on this: it signs in, starts an order through the store, fills in the
 * start page and returns the resulting group order.
 */
import { Router } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SignIn } from '@app/actions/user.actions';
import { run, startOrder } from './orders';
import { TestApp, startApp } from './start-app';

/** Each app has its own screen. */
const screens = new WeakMap<TestApp, RouterTestingHarness>();

/** Opens a page, and answers what the guest can do there. */
export async function visit(app: TestApp, address: string) {
  // Many tests end at the menu, which draws more parts when they come into view.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      /**
       * These methods never call back, so parts that wait to come into view stay undrawn.
       */
      observe() {}
      unobserve() {}
      disconnect() {}
    },
  );
  const screen = screens.get(app) ?? (await RouterTestingHarness.create());
  screens.set(app, screen);
  // A page that is still leading elsewhere would end this navigation.
  await app.settled();
  await vi.waitFor(() => expect(app.inject(Router).currentNavigation()).toBeNull());
  await screen.navigateByUrl(address);
  const { fixture } = screen;
  const page: HTMLElement = fixture.nativeElement;
  const find = <T extends HTMLElement>(selector: string, text = '') =>
    vi.waitFor(() => {
      const all = [...page.querySelectorAll<T>(selector)];
      // Part of the text is enough, and the first match in the page wins: "Start" would also find
      // "Start Group Order".
      const found = all.find(({ textContent }) => textContent.includes(text));
      expect(found, `${selector} ${text} in ${page.textContent}`).toBeDefined();
      return found!;
    });
  return {
    page,
    find,
    press: async (name: string) => {
      const button = await find<HTMLButtonElement>('button', name);
      // A click on a disabled button does nothing and raises no error, so the press would be lost
      // silently.
      await vi.waitFor(() => expect(button.disabled).toBe(false));
      button.click();
    },
    type: async (selector: string, text: string) => {
      const field = await find<HTMLInputElement>(selector);
      field.value = text;
      // Setting `value` from code fires no event, and Angular's forms learn of the text through
      // this one.
      field.dispatchEvent(new Event('input'));
      await fixture.whenStable();
    },
    isAt: (url: RegExp) => vi.waitFor(() => expect(app.inject(Router).url).toMatch(url)),
  };
}

export async function signIn(app: TestApp) {
  // The random part gives each call an address of its own, so tests don't share a member.
  await run(app, new SignIn(`ana+${crypto.randomUUID()}@example.com`, 'sample-password'));
  await app.settled();
}

export async function startGroupOrder(start = startApp) {
  const app = await start();
  await signIn(app);
  await startOrder(app);
  const page = await visit(app, '/group-order/start');
  await page.press('60 minutes');
  await page.type('textarea', 'Lunch is on me!');
  await page.press('Start Group Order');
  await page.isAt(/details$/);
  await app.settled();
  return { app, group: app.store.snapshot.order.groupOrder! };
}
