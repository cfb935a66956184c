/*
 * Registers custom elements that each wrap a component of the home page. The table pairs a tag
 * with an element class from `componentElement`, and the last statement hands every pair to the
 * browser. Each component sits behind a dynamic import, so its code stays out of the bundle that
 * holds this function.
 */
import { ApplicationRef, inject } from '@angular/core';
import { componentElement } from './component-element';

/** Defines tags with which the brand can put blocks of the home page into its own HTML. */
export function defineHomeWidgets(): void {
  // `inject` works only in an injection context, so the caller has to provide one.
  const app = inject(ApplicationRef);
  // The lists name the properties that a page can fill. `isMobile`, for example, can also be
  // written as the attribute `is-mobile`, and then arrives as the string 'true', not as a boolean.
  const elements = {
    'orvanta-menu': componentElement(
      app,
      () => import('@app/pages/home/home-menu.component').then((file) => file.HomeMenuComponent),
      ['displayMenu', 'displayTheme', 'isMobile', 'mainSettings'],
    ),
    'orvanta-orders': componentElement(
      app,
      () => import('@app/pages/home/home-reorder.component').then((file) => file.HomeReorderComponent),
      ['isMobile', 'displayPreviousOrders'],
    ),
    'orvanta-instafeed': componentElement(
      app,
      () => import('@app/pages/home/instafeed.component').then((file) => file.InstafeedComponent),
      ['mainSettings', 'images', 'isMobile', 'profileImage'],
    ),
    'orvanta-featured-items': componentElement(
      app,
      () => import('@app/pages/home/featured-items.component').then((file) => file.FeaturedItemsComponent),
      ['products', 'isMobile'],
    ),
    'orvanta-static-locations': componentElement(
      app,
      () =>
        import('@app/pages/home/static-locations.component').then((file) => file.StaticLocationsComponent),
      ['additionalLocations'],
    ),
    'orvanta-deals': componentElement(app, () =>
      import('@app/pages/home/home-deals.component').then((file) => file.HomeDealsComponent),
    ),
    'orvanta-news': componentElement(app, () =>
      import('@app/pages/home/home-news.component').then((file) => file.HomeNewsComponent),
    ),
    'orvanta-featured': componentElement(app, () =>
      import('@app/pages/home/home-featured.component').then((file) => file.HomeFeaturedComponent),
    ),
  };
  // The browser upgrades tags that are already in the document at this moment. Defining a tag
  // twice throws, so this may run only once per document.
  Object.entries(elements).forEach(([tag, element]) => customElements.define(tag, element));
}
