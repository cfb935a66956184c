import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ToastService } from '@app/core/messages/toast.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import {
  InternalLink,
  outsideAddress,
  parseOutQueryParamsFromInternalLink,
} from '@app/core/utility/internal-link';
import { keepOffers } from '@app/core/utility/link-offers';
import { Order } from '@app/records/order';
import { RestoredBasketService } from './restored-basket.service';
import { pageSlug } from './route-slugs';

/** Opens the links that the brand has put into its content. */
@Injectable({ providedIn: 'root' })
export class ContentLinkService {
  private readonly router = inject(Router);
  private readonly inAppBrowser = inject(InAppBrowserService);
  private readonly basket = inject(RestoredBasketService);
  private readonly toast = inject(ToastService);

  /** A button without a link leads home. */
  open(link: string | null): void {
    const address = outsideAddress(link);
    if (address) {
      this.inAppBrowser.open(address);
      return;
    }

    const target = parseOutQueryParamsFromInternalLink(link?.trim() ?? '');
    const { product, category } = target.queryParams;
    if (product || category) this.basket.goOnWith((order) => this.openDish(target, order));
    else this.openPage(target);
  }

  /** Opens a dish or category on the menu that the guest orders from. */
  private openDish(target: InternalLink, order: Order | null): void {
    if (!order) {
      this.openPage(target);
      this.toast.info('Please select a location first');
      return;
    }
    const { product, category } = target.queryParams;
    keepOffers({ ...target.queryParams, category: undefined });
    // If the menu is open already, it follows the link only when it opens anew.
    const menu = [pageSlug('menu', order.location.locationID), ...(product ? [] : [category])];
    this.router.navigate(menu, { onSameUrlNavigation: 'reload' });
  }

  private openPage({ url, queryParams, fragment }: InternalLink): void {
    keepOffers(queryParams);
    this.router.navigate([url], { queryParams, fragment, onSameUrlNavigation: 'reload' });
  }
}
