import { Injectable } from '@angular/core';
import { Kept } from '@app/core/storage/kept';
import { Observable, Subject, filter } from 'rxjs';

/**
 * A purchase goes on if the guest leaves its page. The page that is open by then learns here that its outcome
 * is known.
 */
@Injectable({ providedIn: 'root' })
export class OpenPurchaseService {
  private readonly closed = new Subject<Kept<boolean>>();

  /** `purchase` is the remembered value that says that it is open. */
  close(purchase: Kept<boolean>): void {
    purchase.clear();
    this.closed.next(purchase);
  }

  whenClosed(purchase: Kept<boolean>): Observable<unknown> {
    return this.closed.pipe(filter((each) => each === purchase));
  }
}
