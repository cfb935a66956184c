/*
 * Records every address given to the global fetch, to compare what the index page asks for before
 * the app with what the app itself asks for during its start. The two share their answers through
 * globalThis.firstAnswers, where requestFirst puts them and the app takes them out. The last test
 * looks at the document head instead, for the order in which code is preloaded and run.
 */
import { TestBed } from '@angular/core/testing';
import { AppStore } from '@app/actions/app-store';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { firstValueFrom, map } from 'rxjs';
import { requestFirst } from './first-requests';

/**
 * Opens the address as the built index page does. Answers what was asked for first, and everything asked for
 * until the brand was known.
 */
async function open(path: string) {
  const fetches = vi.spyOn(globalThis, 'fetch');
  const addresses = () => fetches.mock.calls.map(([request]) => `${request}`);

  // Has to come first, since requestFirst reads the path and the host name from location as it
  // runs.
  jsdom.reconfigure({ url: new URL(path, 'http://localhost/').href });
  // With no files listed there is no opened page, so this resolves without waiting for the event
  // that is dispatched below.
  await requestFirst(environment.domainAPI, {}, 'main.js');
  document.dispatchEvent(new Event('DOMContentLoaded'));
  // A new array, so the app's later calls don't get into it.
  const early = addresses();

  const starting = startApp({ path });
  const brandKnown$ = TestBed.inject(AppStore).whenSet(({ app }) => app.vendorSetup);
  // The addresses are read at the moment the vendor setup arrives; what the app asks for later
  // isn't counted.
  const all = await firstValueFrom(brandKnown$.pipe(map(addresses)));
  await starting;
  return { early, all };
}

describe('the index page', () => {
  afterEach(() => {
    globalThis.firstAnswers = undefined;
  });

  it.each(['/', '/?mode=kiosk&kiosknumber=1', '/?mode=tableside&location=101&tablenumber=5'])(
    'asks for all that the start at %s reads, and for nothing else',
    async (path) => {
      const { early, all } = await open(path);
      expect(all).toEqual(early);
      // Taking an answer deletes its entry, so one left over would be a request that the app never
      // made.
      expect(globalThis.firstAnswers).toEqual({});
    },
  );

  it('leaves lost answers to the app, which asks for them again', async () => {
    await answerNext({ call: 'items/branding' });
    const { early, all } = await open('/');
    expect(all.slice(early.length)).toEqual([expect.stringContaining('/items/branding')]);
  });

  it('looks up the project key once for all visits', async () => {
    await open('/');
    TestBed.resetTestingModule();
    const { all } = await open('/');
    expect(all.filter((address) => address.includes('get-project-key'))).toHaveLength(1);
  });

  it.each(['load', 'error'])(
    'starts the app at the %s of its code, and asks for the page just before',
    async (event) => {
      jsdom.reconfigure({ url: 'http://localhost/menu/riverside' });
      vi.spyOn(DOMTokenList.prototype, 'supports').mockReturnValue(true);
      document.head.innerHTML = '<link rel="modulepreload" href="main.js">';
      const requesting = requestFirst(environment.domainAPI, { menu: ['menu.js'] }, 'main.js');
      document.dispatchEvent(new Event('DOMContentLoaded'));
      // Lets pending promises settle: while the link has neither loaded nor failed, nothing may
      // join it in the head.
      await new Promise((resolve) => setTimeout(resolve));
      expect(document.head.children).toHaveLength(1);

      document.querySelector('link')!.dispatchEvent(new Event(event));
      await requesting;
      expect(Array.from(document.head.children, (element) => element.outerHTML).slice(1)).toEqual([
        '<link rel="modulepreload" href="menu.js">',
        '<script type="module" src="main.js"></script>',
      ]);
    },
  );
});
