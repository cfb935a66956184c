/*
 * Writes the title, the description, the address and the rules for crawlers into the document's
 * head, and offers the phone app on the web. The changes pass through one private method that
 * hands them the brand's settings once these are set. Later calls overwrite the tags of earlier
 * ones, so a page that must not be crawled has to block it after its update. The offer is made
 * from the constructor, and loads the banner's code only if the banner is to be shown.
 */
import { ApplicationRef, Injectable, inject } from '@angular/core';
import { Meta, Title } from '@angular/platform-browser';
import { ModeService } from '@app/core/mode/mode.service';
import { remembered } from '@app/core/storage/remembered';
import { MainSettings } from '@app/records/cms/main-settings';
import { AppStore } from '@app/actions/app-store';
import { filter } from 'rxjs';
import { appStorePage } from './app-store-page';

/**
 * The description of a page for search engines and shared links. Missing fields are filled with the brand's
 * own.
 */
export interface PageMeta {
  title: string | null;
  description: string | null;
  keywords: string[] | null;
}

/** Updates the document's head for each page. Every call waits for the brand's settings. */
@Injectable({ providedIn: 'root' })
export class MetaService {
  private readonly store = inject(AppStore);
  private readonly title = inject(Title);
  private readonly meta = inject(Meta);
  private readonly mode = inject(ModeService);
  private readonly app = inject(ApplicationRef);

  constructor() {
    // This waits first, so the pages' own calls come later and win.
    this.store
      .select(({ app }) => app.mainSettings)
      .pipe(filter((settings) => settings !== null))
      .subscribe(() => this.resetToDefault());
    // The offer isn't tied to a page, so it is requested here and not with each update.
    this.whenReady((settings) => this.offerPhoneApp(settings));
  }

  /** The brand's title is added behind the page's, unless `exactTitle` is set. */
  manualUpdate(page: PageMeta, exactTitle = false): void {
    this.whenReady((settings) => {
      const brandTitle = settings.seo_title || settings.title;
      // With the brand title "Wood-Fire Kitchen", the page title "Rewards" becomes "Rewards |
      // Wood-Fire Kitchen", or stays "Rewards" if it is exact. An empty one gives the brand title
      // alone in both cases.
      const title = page.title && !exactTitle ? `${page.title} | ${brandTitle}` : page.title || brandTitle;
      const description = page.description || settings.seo_description || '';
      // An empty list counts as missing, too.
      const keywords = page.keywords?.length ? page.keywords : settings.seo_keywords;
      // Without query and fragment, /rewards?from=mail#earn and /rewards count as the same page.
      const address = location.origin + location.pathname;

      this.title.setTitle(title);
      this.setTags('name', {
        title,
        'twitter:title': title,
        description,
        'twitter:description': description,
        keywords: keywords?.join(', ') ?? '',
      });
      this.setTags('property', {
        'og:title': title,
        'og:description': description,
        'og:type': 'website',
        'og:url': address,
      });
      setCanonicalLink(address);
      // Lifts the block that the page before may have set. A call of blockCrawling therefore has
      // to follow manualUpdate, or it has no effect.
      this.allowCrawling();
    });
  }

  resetToDefault(): void {
    // With all fields null, each one falls back to the brand's value.
    this.manualUpdate({ title: null, description: null, keywords: null });
  }

  allowCrawling(): void {
    this.whenReady(() => this.setTags('name', { robots: 'index, follow', googlebot: 'all' }));
  }

  blockCrawling(): void {
    this.whenReady(() => this.setTags('name', { robots: 'noindex, nofollow', googlebot: 'none' }));
  }

  private whenReady(change: (settings: MainSettings) => void): void {
    this.store.whenSet(({ app }) => app.mainSettings).subscribe(change);
  }

  /**
   * Angular's updateTag changes the tag with the same name or property if there is one, and
   * otherwise adds it, so repeated calls leave no duplicates.
   */
  private setTags(attribute: 'name' | 'property', contents: Record<string, string>): void {
    Object.entries(contents).forEach(([tag, content]) => this.meta.updateTag({ [attribute]: tag, content }));
  }

  private async offerPhoneApp(settings: MainSettings): Promise<void> {
    const { title, disable_smart_banners, apple_app_id, android_app_id, smart_banner_app_icon } = settings;
    const hasApp = apple_app_id && android_app_id && smart_banner_app_icon;
    // The app has to be in both stores, and kiosks, tables and the native app itself get no offer.
    if (!hasApp || disable_smart_banners || !this.mode.isWeb()) return;

    // These tags are set before the checks below, so Safari on iPhones, which gets no banner from
    // this code, can still show its own.
    this.setTags('name', {
      'apple-itunes-app': `app-id=${apple_app_id}`,
      'google-play-app': `app-id=${android_app_id}`,
    });
    const storePage = appStorePage(navigator.userAgent, apple_app_id, android_app_id);
    // If the guest has never used the banner, nothing is stored, and the 0 lets it show.
    if (!storePage || Date.now() < (remembered.appBannerHiddenUntil.get() ?? 0)) return;

    // The banner's place is made before the page shows, or the page would move down under the guest's finger.
    const place = document.createElement('div');
    // The component's host has the same class, so styles for it can already apply to the empty
    // place.
    place.className = 'smartbanner';
    document.body.prepend(place);
    try {
      const { showAppBanner } = await import('./app-banner.component');
      showAppBanner(this.app, place, { ...storePage, title, icon: smart_banner_app_icon.data.full_url });
    } catch {
      // If the banner's code can't be loaded, no empty strip stays above the page.
      place.remove();
    }
  }
}

/**
 * Reuses the link that is already in the head, so the document keeps a single canonical address
 * while the guest moves between pages.
 */
function setCanonicalLink(address: string): void {
  let link = document.querySelector<HTMLLinkElement>('link[rel="canonical"]');
  if (!link) {
    link = document.createElement('link');
    link.rel = 'canonical';
    document.head.append(link);
  }
  link.href = address;
}
