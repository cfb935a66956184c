import { Injectable, inject } from '@angular/core';
import { Router } from '@angular/router';
import { hasBasket } from '@app/core/storage/order-texts';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { BackButtonService } from './back-button.service';
import { ProgressService } from './progress.service';
import { tryRestoreBasket } from './restore-basket';
import { pageSlug } from './route-slugs';

const isReceipt = (address: string) => address.startsWith(pageSlug('confirmation'));

/** For buttons and links that lead on with the basket, which may still be loading after a reload. */
@Injectable({ providedIn: 'root' })
export class RestoredBasketService {
  private readonly store = inject(AppStore);
  private readonly progress = inject(ProgressService);
  private readonly backButton = inject(BackButtonService);
  private readonly router = inject(Router);

  /** Leads nowhere if the guest opens another page meanwhile, or something over this one. */
  async goOnWith(lead: (order: Order | null) => unknown): Promise<void> {
    // While the first page is opening, the router doesn't know it yet.
    const { pathname } = location;
    const { coverCount } = this.backButton;
    const isOpen = !this.router.currentNavigation();
    const { order, user } = this.store.snapshot;
    // Nobody waits for the sign-in only to hear that there is no basket.
    const mayCome = !!user.user || hasBasket();
    const basket = order.order ?? (mayCome ? await this.progress.during(tryRestoreBasket(this.store)) : null);
    // The first page may itself have led to another address, as the profile leads guests to the sign-in.
    const isFirstPage = !this.router.lastSuccessfulNavigation()?.previousNavigation;
    // On a slow line, the page that the guest has chosen since may still be loading.
    const next = this.router.currentNavigation();
    const isLeaving = isOpen && !!next;
    // If the basket turns out to be placed, the receipt can also take the place of the first page.
    const leadsToReceipt = isReceipt(`${next?.extractedUrl ?? this.router.url}`) && !isReceipt(pathname);
    const hasStayed = !isLeaving && !leadsToReceipt && (isFirstPage || location.pathname === pathname);
    if (hasStayed && this.backButton.coverCount <= coverCount) await lead(basket);
  }
}
