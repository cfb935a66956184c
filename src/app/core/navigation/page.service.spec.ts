/*
 * Checks what a page announces: its name in the store for the header bars, and its title and
 * robots tag in the document for search engines. Each test starts the whole app and reads the real
 * document.
 */
import { Store } from '@ngxs/store';
import { startApp } from '@testing/start-app';
import { PageService } from './page.service';

it('names a page in the header bars, but not to search engines', async () => {
  const app = await startApp();

  app.inject(PageService).initialization('Login', '/');

  expect(app.store.snapshot.app).toMatchObject({ title: 'Login', backRoute: '/' });
  expect(document.title).toBe(app.store.snapshot.app.mainSettings?.seo_title);
  expect(document.querySelector('meta[name="robots"]')).toMatchObject({ content: 'noindex, nofollow' });
});

// The given description is spread over the defaults, so `title: null` replaces "Tacos" and leaves
// only the brand's title.
it.each([
  ['lists it', {}, 'Tacos | Wood-Fire', 'index, follow'],
  ['lists it without the brand’s title', { isExact: true }, 'Tacos', 'index, follow'],
  ['doesn’t list it', { title: null, isHidden: true }, 'Wood-Fire', 'noindex, nofollow'],
])('describes a page to a search engine, which then %s', async (_, description, title, robots) => {
  const app = await startApp();
  const { snapshot } = app.store;
  const mainSettings = { ...snapshot.app.mainSettings, seo_title: 'Wood-Fire' };
  // Gives the brand a known title, so that the joined one can be written out above.
  app.inject(Store).reset({ ...snapshot, app: { ...snapshot.app, mainSettings } });
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  // This global outlives a test, so an earlier one may have left it true.
  globalThis.prerenderReady = false;
  const page = app.inject(PageService);

  // Hides the page first, so the listed cases also show that `describe` lifts this again.
  page.initialization('menu', '/locations');
  page.describe('Tacos', description);
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();

  expect(document.title).toBe(title);
  expect(document.querySelector('meta[name="robots"]')).toMatchObject({ content: robots });
  expect(globalThis.prerenderReady).toBe(true);
  // The bars keep the name that the page has there.
  expect(app.store.snapshot.app).toMatchObject({ title: 'menu', backRoute: '/locations' });
});
