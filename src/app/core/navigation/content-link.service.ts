import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { AppStore } from '@app/actions/app-store';
import { ToastService } from '@app/core/messages/toast.service';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { outsideAddress, parseOutQueryParamsFromInternalLink } from '@app/core/utility/internal-link';
import { keepOffers } from '@app/core/utility/link-offers';
import { pageSlug } from './route-slugs';

/** Opens the links that the brand has put into its content. */
@Injectable({ providedIn: 'root' })
export class ContentLinkService {
  private readonly router = inject(Router);
  private readonly inAppBrowser = inject(InAppBrowserService);
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);

  /** A button without a link leads home. */
  open(link: string | null): void {
    const address = outsideAddress(link);
    if (address) {
      this.inAppBrowser.open(address);
      return;
    }

    const { url: path, queryParams, fragment } = parseOutQueryParamsFromInternalLink(link?.trim() ?? '');
    const { category, ...offers } = queryParams;
    const { product } = offers;
    const { order } = this.store.snapshot.order;
    keepOffers(order ? offers : queryParams);

    if (product || category) {
      if (order) {
        // If the menu is open already, it follows the link only when it opens anew.
        const menu = [pageSlug('menu', order.location.locationID), ...(product ? [] : [category])];
        this.router.navigate(menu, { onSameUrlNavigation: 'reload' });
        return;
      }
      this.toast.info('Please select a location first');
    }
    this.router.navigate([path], { queryParams, fragment, onSameUrlNavigation: 'reload' });
  }
}
