/*
 * Checks the tags that MetaService writes into the document's head, and the offer of the phone
 * app. The store starts without the brand's settings, so each test decides when they arrive: calls
 * made before that have to wait, and later ones take effect at once. The address is set before the
 * service starts where the mode depends on it.
 */
import { TestBed } from '@angular/core/testing';
import { Store, provideStore } from '@ngxs/store';
import { MetaService } from './meta.service';

/**
 * Finds a tag by either attribute, as the Open Graph tags use "property" and the others "name".
 */
const content = (tag: string) =>
  document.querySelector<HTMLMetaElement>(`meta[name="${tag}"], meta[property="${tag}"]`)?.content;

describe('MetaService', () => {
  const brand = { title: 'Brinworth', seo_title: 'Wood-Fire Kitchen', seo_keywords: ['grill', 'bowls'] };

  // Gives the navigator its own user agent back after the last test.
  afterEach(() => vi.restoreAllMocks());

  function start(): MetaService {
    TestBed.configureTestingModule({ providers: [provideStore([])] });
    return TestBed.inject(MetaService);
  }

  // Puts the settings into the store, which releases the calls that wait for them.
  function load(settings: object = {}): void {
    TestBed.inject(Store).reset({ app: { mainSettings: { ...brand, ...settings } } });
  }

  it.each([
    ['Rewards', false, 'Rewards | Wood-Fire Kitchen'],
    ['Rewards', true, 'Rewards'],
    ['', true, 'Wood-Fire Kitchen'],
  ])('titles the page "%s", exactly: %s', (title, isExact, expected) => {
    const meta = start();
    load();
    jsdom.reconfigure({ url: 'http://localhost/rewards?from=mail#earn' });

    meta.manualUpdate({ title, description: 'Earn points.', keywords: [] }, isExact);
    // The second call has to update the tags and the canonical link, not add them again.
    meta.manualUpdate({ title, description: 'Earn points.', keywords: [] }, isExact);

    expect(document.title).toBe(expected);
    expect(content('og:title')).toBe(expected);
    expect(content('description')).toBe('Earn points.');
    expect(content('keywords')).toBe('grill, bowls');
    // The query and the fragment must not be part of the page's address.
    expect(content('og:url')).toBe('http://localhost/rewards');
    const links = document.querySelectorAll<HTMLLinkElement>('link[rel="canonical"]');
    expect([...links].map(({ href }) => href)).toEqual(['http://localhost/rewards']);
  });

  it('waits for the brand’s settings, then carries out earlier calls in their order', () => {
    const meta = start();
    meta.manualUpdate({ title: 'Cart', description: null, keywords: null });
    // The order matters: manualUpdate itself allows crawling, so the page is blocked only because
    // this call comes later.
    meta.blockCrawling();
    expect(content('robots')).toBeUndefined();

    load();

    expect(document.title).toBe('Cart | Wood-Fire Kitchen');
    expect(content('robots')).toBe('noindex, nofollow');
    meta.resetToDefault();
    expect(content('robots')).toBe('index, follow');
  });

  // The app is offered only with both IDs and an icon.
  const apps = {
    apple_app_id: '111',
    android_app_id: 'kitchen.app',
    smart_banner_app_icon: { data: { full_url: 'icon.svg' } },
  };

  it.each([
    ['offers the phone app', apps, '/', 'app-id=111'],
    ['not when it is switched off', { ...apps, disable_smart_banners: true }, '/', undefined],
    ['not when one of the stores lacks it', { ...apps, android_app_id: null }, '/', undefined],
    ['not at a table', apps, '/?mode=tableside', undefined],
  ])('%s', (_case, settings, path, tag) => {
    // ModeService reads the address when it is created, so this has to come before the start.
    jsdom.reconfigure({ url: `http://localhost${path}` });
    start();
    load(settings);
    expect(content('apple-itunes-app')).toBe(tag);
  });

  it('makes room for the phone app’s offer at once, so that the page stays where it is', async () => {
    // The banner needs a user agent for which there is a store page, here that of an Android
    // phone.
    vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue('Mozilla/5.0 (Linux; Android 14) Chrome/124.0');
    start();
    load(apps);

    const offer = document.querySelector('body > .smartbanner')!;
    // The place is there at once but empty, as the banner's code is still loading.
    expect(offer.childElementCount).toBe(0);
    await vi.waitFor(() => expect(offer.querySelector('a')?.href).toContain('id=kitchen.app'));
    expect(offer.getAttribute('role')).toBe('complementary');
    offer.querySelector('button')!.click();
    expect(offer.isConnected).toBe(false);
  });
});
