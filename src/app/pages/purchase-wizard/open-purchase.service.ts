import { DestroyRef, Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { ToastService } from '@app/core/messages/toast.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { Kept } from '@app/core/storage/kept';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { Observable, Subject, filter } from 'rxjs';
import { confirmTotal } from './cart-total';

/**
 * A purchase goes on if the guest leaves its page. The page that is open by then learns here that its outcome
 * is known.
 */
@Injectable({ providedIn: 'root' })
export class OpenPurchaseService {
  private readonly store = inject(AppStore);
  private readonly toasts = inject(ToastService);
  private readonly closed = new Subject<Kept<boolean>>();
  private charging: Kept<boolean> | null = null;

  /**
   * Asks for the vendor's prices once more. Answers whether the purchase can go on: if the guest leaves the
   * page meanwhile, nothing is bought, since the store may hold another order by then.
   */
  async confirm(shownTotal: number, page: DestroyRef): Promise<boolean> {
    await confirmTotal(this.store, shownTotal).catch((failure) => {
      if (!page.destroyed) throw failure;
    });
    if (page.destroyed) this.toasts.info('You left before your order was sent, so nothing was bought.');
    return !page.destroyed;
  }

  /**
   * Until the vendor has answered, nothing else can be charged, whichever page asks for it. `purchase` is the
   * remembered value that says that it is open, and stays so after a sale, until the page closes it.
   */
  async charge(purchase: Kept<boolean>, action: object): Promise<void> {
    if (this.charging) {
      throw new ProviderError('Your last payment isn’t through yet. Please wait a moment.');
    }
    this.charging = purchase;
    purchase.set(true);
    try {
      await this.store.run(action).finally(() => (this.charging = null));
    } catch (failure) {
      if (!isUnanswered(failure as Failure) || isRefused(failure, 'unsold')) this.close(purchase);
      throw failure;
    }
  }

  /** Changes nothing while the card is being charged, perhaps for a later purchase. */
  close(purchase: Kept<boolean>): void {
    if (this.charging === purchase) return;
    purchase.clear();
    this.closed.next(purchase);
  }

  whenClosed(purchase: Kept<boolean>): Observable<unknown> {
    return this.closed.pipe(filter((each) => each === purchase));
  }
}
