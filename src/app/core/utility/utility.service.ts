import { Injectable, inject } from '@angular/core';
import { Params, Router, UrlSerializer, UrlTree } from '@angular/router';
import { openedQuery } from '@app/core/mode/settled-mode';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { toSlug } from './slug';
import { ToastService } from '@app/core/messages/toast.service';
import { AppStore } from '@app/actions/app-store';
import { base64DecodeXOR } from './coupon-code';
import { outsideAddress, parseOutQueryParamsFromInternalLink } from './internal-link';
import { keepOffers } from './link-offers';
import { checkForDuplicateProduct, toOrderItem } from './order-item';
import { checkIfModificationRequired } from './product-options';

/** Small operations that many parts of the app share. */
@Injectable({ providedIn: 'root' })
export class UtilityService {
  private readonly router = inject(Router);
  private readonly serializer = inject(UrlSerializer);
  private readonly inAppBrowser = inject(InAppBrowserService);
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);

  readonly win = window;
  readonly nativeWindow = window;
  readonly isBrowser = !inject(PlatformService).isNative;

  readonly toSlug = toSlug;
  readonly toOrderItem = toOrderItem;
  readonly checkIfModificationRequired = checkIfModificationRequired;
  readonly checkForDuplicateProduct = checkForDuplicateProduct;
  readonly base64DecodeXOR = base64DecodeXOR;
  readonly parseOutQueryParamsFromInternalLink = parseOutQueryParamsFromInternalLink;

  openBlank(url: string): void {
    window.open(url, '_blank');
  }

  /** Leaves the app. The Back button skips the page that led there, which would do so again. */
  redirectTo(url: string): void {
    location.replace(url);
  }

  getMyHost(): string {
    return `${location.protocol}//${location.host}`;
  }

  getQueryStringParam(name: string): string | null {
    return openedQuery().get(name);
  }

  /** The result has no question mark. */
  queryStringify(params: Params): string {
    return this.serializer.serialize(new UrlTree(undefined, params)).slice('/?'.length);
  }

  /** Waits until the view has had time to show the element. */
  scrollToCenter(elementID: string): void {
    setTimeout(() => {
      document
        .getElementById(elementID)
        ?.scrollIntoView({ behavior: 'smooth', block: 'center', inline: 'center' });
    }, 500);
  }

  /** Opens a link that the brand has put into its content. */
  handleDynamicLink(link: string): void {
    const address = outsideAddress(link);
    if (address) {
      this.inAppBrowser.open(address);
      return;
    }

    const { url: path, queryParams, fragment } = parseOutQueryParamsFromInternalLink(link);
    const { category, ...offers } = queryParams;
    const { product } = offers;
    keepOffers(offers);

    if (product || category) {
      const { order } = this.store.snapshot.order;
      if (order) {
        // If the menu is open already, it follows the link only when it opens anew.
        const menu = [pageSlug('menu', order.location.locationID), ...(product ? [] : [category])];
        this.router.navigate(menu, { onSameUrlNavigation: 'reload' });
        return;
      }
      this.toast.info('Please select a location first');
      keepOffers({ category });
    }
    this.router.navigate([path], { queryParams, fragment, onSameUrlNavigation: 'reload' });
  }
}
