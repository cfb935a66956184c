/*
 * Loads the member's order history into the user state. The account id at the ordering vendor is
 * settled first, then the history is read through the link that can renew an ended token, and the
 * answer replaces the stored list.
 */
import { Injectable, inject } from '@angular/core';
import { OrderHistoryService } from '@app/core/providers/order-history.service';
import { UserContext } from '@app/actions/user-state.model';
import { Observable, switchMap, tap } from 'rxjs';
import { CurrentMember } from './current-member';
import { OloLink } from './olo-link';
import { OrderAccount } from './order-account';

@Injectable({ providedIn: 'root' })
export class PastOrders {
  private readonly orderHistoryService = inject(OrderHistoryService);
  private readonly member = inject(CurrentMember);
  private readonly account = inject(OrderAccount);
  private readonly oloLink = inject(OloLink);

  /**
   * No way to create a link is passed to `getID`, so a member who still lacks a linked account
   * waits here for its token. Orders without items are dropped, and a missing history is stored as
   * null, not as an empty list.
   */
  load(ctx: UserContext): Observable<unknown> {
    return this.member
      .ask(this.orderHistoryService, (provider, userID) =>
        this.account
          .getID(provider, userID)
          .pipe(switchMap((accountID) => this.oloLink.keepFor(provider.getOrderHistory(accountID)))),
      )
      .pipe(
        tap((orders) =>
          ctx.patchState({ pastOrders: orders?.filter(({ items }) => items.length > 0) ?? null }),
        ),
      );
  }
}
