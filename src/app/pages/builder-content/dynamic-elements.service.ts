/*
 * Looks up placeholders in a page's HTML and brings each to life as a custom element fed from the
 * store, the CMS or Instagram. Each feed is a stream of plain objects whose keys become properties
 * of the element; null means that there is nothing to show. The first answer of a feed decides
 * when its block counts as ready, and revealInOrder uses these answers to show the blocks from top
 * to bottom. Placeholders are looked up once, so the HTML must be in the page before
 * startMonitoring is called. One subscription holds all feeds.
 */
import { Injectable, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { MobileService } from '@app/core/mode/mobile.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { RestoredBasketService } from '@app/core/navigation/restored-basket.service';
import { shownCategories } from '@app/core/utility/menu';
import { ContentProduct } from '@app/records/cms/content-product';
import { slugOf } from '@app/records/location';
import { Category, categorySlug } from '@app/records/menu';
import { AppStore } from '@app/actions/app-store';
import { Observable, Subscription, combineLatest, filter, map, merge, of, skipWhile, switchMap } from 'rxjs';
import { homepageMenu } from './homepage-menu';
import { readInstagramFeed } from './instagram-feed';
import { LiveBlock, revealInOrder } from './reveal-in-order';

/** These fill themselves with what the brand has written. */
const selfFilling = 'orvanta-deals, orvanta-news, orvanta-featured';

/** Puts live blocks into the pages that a brand has written itself. */
@Injectable({ providedIn: 'root' })
export class DynamicElementsService {
  private readonly directus = inject(DirectusService);
  private readonly mobile = inject(MobileService);
  private readonly navigation = inject(NavigationService);
  private readonly basket = inject(RestoredBasketService);
  private readonly store = inject(AppStore);
  /**
   * Made here because toObservable needs an injection context, which featured() no longer has when
   * it runs.
   */
  private readonly isNarrow$ = toObservable(this.mobile.isNarrow);

  /**
   * Each block replaces its placeholder when there is something to show, and is only updated after that.
   * Unsubscribing from the result ends this.
   */
  startMonitoring(page: HTMLElement, whenComplete: () => void): Subscription {
    const monitoring = new Subscription();
    // These stand in the page under their own tag, so element and place are the same, and only
    // their start is waited for. The selector matches whole tag names: orvanta-featured doesn't
    // catch orvanta-featured-items.
    const blocks: LiveBlock[] = [...page.querySelectorAll<HTMLElement>(selfFilling)].map((element) => ({
      element,
      place: element,
      answer: hasStarted(element),
    }));

    // Connects one placeholder with its feed and returns the live element, so that the caller can
    // listen to its events, or null if the page has no such place.
    const show = (tag: string, host: string, read: () => Observable<object | null>) => {
      // The page builder's placeholder wins over a live tag that is written directly into the
      // HTML. Only the first match is used.
      const place = page.querySelector<HTMLElement>(host) ?? page.querySelector<HTMLElement>(tag);
      if (!place) return null;
      const element = place.localName === tag ? place : document.createElement(tag);
      const { isMobile } = this.mobile;
      // A promise settles once, so only the first answer counts for the order of appearance. Later
      // values still reach the element through the same subscription.
      const answer = new Promise<void>((resolve) =>
        monitoring.add(
          read().subscribe({
            next: (values) => {
              // The placeholder stays, and blocks below stop waiting for this one.
              if (!values) return resolve();
              // The values come last, so the isMobile from featured() overrides the one read at
              // the start. Properties are set before the element enters the page, so it never
              // stands there without its data.
              Object.assign(element, { isMobile }, values);
              if (!element.isConnected) place.replaceWith(element);
              hasStarted(element).then(resolve);
            },
            error: (failure) => {
              // The page is complete without the block.
              console.warn(`${tag}: ${failure.message}`);
              resolve();
            },
          }),
        ),
      );
      // A feed may have answered during subscribe(), so the element can already stand in the page
      // instead of its place. revealInOrder takes the position of whichever is connected.
      blocks.push({ element, place, answer });
      return element;
    };

    show('orvanta-menu', 'app-home-menu', () => this.menu())?.addEventListener('categoryClick', (event) =>
      this.openMenu(categorySlug((event as CustomEvent<Category>).detail)),
    );
    show('orvanta-orders', 'app-home-reorder', () => this.pastOrders());
    show('orvanta-instafeed', 'app-instafeed', () => this.instagram());
    show('orvanta-featured-items', 'app-featured-items', () => this.featured())?.addEventListener(
      'productSelected',
      (event) => {
        const { category_slug, name_slug } = (event as CustomEvent<ContentProduct>).detail;
        this.openMenu(category_slug, name_slug);
      },
    );
    // This block needs no data. The empty object is still a value, unlike null, so the placeholder
    // is replaced at once.
    show('orvanta-static-locations', 'app-static-locations', () => of({}));
    // Must follow every show(): the list is sorted and walked once, and a block added later would
    // be neither hidden nor waited for.
    revealInOrder(blocks).then(whenComplete);
    return monitoring;
  }

  private menu(): Observable<object> {
    // Nothing comes until each source has emitted once; after that, a change in one of them gives
    // the block a fresh object.
    return combineLatest({
      menu: this.store.select(({ menu }) => menu.menu),
      user: this.store.select(({ user }) => user.user),
      categories: this.directus.getContentCategories(),
      displayTheme: this.store.whenSet(({ app }) => app.theme?.[0]),
      mainSettings: this.store.select(({ app }) => app.mainSettings),
    }).pipe(
      map(({ menu, user, categories, ...rest }) => {
        const displayMenu = menu ?? homepageMenu(categories);
        // A copy, so that the filtered categories don't end up in the menu that the store holds.
        return {
          displayMenu: { ...displayMenu, categories: shownCategories(displayMenu.categories, user) },
          ...rest,
        };
      }),
    );
  }

  /** Becomes empty when the member signs out. Guests have none, so the blocks below needn't wait for them. */
  private pastOrders(): Observable<object | null> {
    const nothing$ = this.store
      .whenSet(({ user }) => user.user)
      .pipe(
        filter(({ isGuest }) => isGuest),
        map(() => null),
      );
    // Unlike a filter, skipWhile only holds back the empty values before the first orders. A later
    // empty value passes and clears the block.
    const orders$ = this.store
      .select(({ user }) => user.pastOrders)
      .pipe(
        skipWhile((orders) => !orders),
        map((displayPreviousOrders) => ({ displayPreviousOrders })),
      );
    return merge(nothing$, orders$);
  }

  private instagram(): Observable<object | null> {
    // If the settings change during a request, switchMap drops the older result. A failed request
    // becomes an error of this stream, which show() handles.
    return combineLatest([
      this.store.whenSet(({ app }) => app.mainSettings),
      this.store.whenSet(({ app }) => app.branding),
    ]).pipe(
      switchMap(async ([mainSettings, { instagram_profile }]) => {
        const token = mainSettings.instagram_refresh_token;
        if (!token) return null;
        const images = await readInstagramFeed(token);
        return { mainSettings, images, profileImage: instagram_profile?.data?.full_url };
      }),
    );
  }

  /** Narrow windows and wide ones each show only their own form. */
  private featured(): Observable<object> {
    // The filter makes a new array, so sorting leaves the list from the CMS as it is. A missing
    // sort order counts as 0: products with 2, none and 1 appear as none, 1, 2.
    return combineLatest([this.directus.getContentProducts(), this.isNarrow$]).pipe(
      map(([products, isMobile]) => ({
        isMobile,
        products: products
          .filter(({ is_featured_item }) => is_featured_item)
          .sort((one, other) => (one.featured_item_sort_order ?? 0) - (other.featured_item_sort_order ?? 0)),
      })),
    );
  }

  /** Opens the menu at the order's restaurant. If there is no order, the guest chooses a restaurant first. */
  private openMenu(category: string | null, product?: string | null): void {
    // The order only arrives as the argument of this callback, so the page is chosen in there.
    // Without an order, the chosen category and product aren't passed on.
    this.basket.goOnWith((order) =>
      order
        ? this.navigation.navigateToMenuPage(slugOf(order.location), category, product, 'modify')
        : this.navigation.navigateToLocationsPage(),
    );
  }
}

/** Waits until the block's component has been downloaded. */
async function hasStarted(block: Element): Promise<void> {
  // An element without this property counts as started, since awaiting undefined goes on at once.
  await (block as { started?: Promise<void> }).started;
}
