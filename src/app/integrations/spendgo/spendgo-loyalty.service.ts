/*
 * Reads points and rewards and passes reward changes to the ordering vendor. Spendgo's balance
 * supplies both the points and the rewards a member holds. Once there is a basket at Olo, its own
 * list is used instead, after making sure that the member is linked there. Null stands for nobody
 * signed in wherever the balance is the source.
 */
import { Injectable, inject } from '@angular/core';
import { OrderService } from '@app/core/providers/order.service';
import { LoyaltyProviderType } from '@app/records/loyalty-provider-type';
import { Order } from '@app/records/order';
import { OloProvider } from '@app/records/providers/vendor-providers';
import { Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { Observable, catchError, map, of, switchMap, take } from 'rxjs';
import { isProvider } from '../is-provider';
import { SpendgoAPIService } from './spendgo-api.service';
import { SpendgoMappingService } from './spendgo-mapping.service';
import { SpendgoBalance } from './spendgo-records';
import { SpendgoSessionService } from './spendgo-session.service';
import { unavailableError } from './unavailable';

/** Points and rewards. Those on the basket are listed and applied by Olo. */
@Injectable({ providedIn: 'root' })
export class SpendgoLoyaltyService {
  private readonly api = inject(SpendgoAPIService);
  private readonly mapping = inject(SpendgoMappingService);
  private readonly session = inject(SpendgoSessionService);
  private readonly orderService = inject(OrderService);

  readonly getPointsBalance = (userID: string | null): Observable<RewardsBalances | null> =>
    this.readBalance(userID).pipe(
      map((balance) => balance && this.mapping.retrieveMemberBalanceRequestToRewardsBalances(balance)),
    );

  readonly getRewards = (userID: string | null, locationID: string): Observable<Reward[] | null> =>
    this.orderService.getService().pipe(
      switchMap((orders) => {
        // Without Olo, or without a basket there, the list comes from Spendgo's balance, and the
        // locationID plays no part.
        if (!isProvider(orders, 'olo')) return this.listHeldRewards(userID);
        return orders
          .getCurrentOrder(userID)
          .pipe(
            switchMap((basket) =>
              basket
                ? this.linkTo(orders).pipe(switchMap(() => orders.getRewards(userID, locationID)))
                : this.listHeldRewards(userID),
            ),
          );
      }),
    );

  readonly redeemReward = (reward: Reward): Observable<Order> =>
    this.withOlo((olo) => olo.redeemReward(reward));

  readonly removeAppliedReward = (reward: Reward, orderID: string): Observable<Order> =>
    this.withOlo((olo) => olo.removeAppliedReward(reward, orderID));

  /**
   * An empty list means a member without rewards, also when the balance leaves them out; null
   * means that there is no session.
   */
  private listHeldRewards(userID: string | null): Observable<Reward[] | null> {
    return this.readBalance(userID).pipe(
      map(
        (balance) =>
          balance && (balance.rewards ?? []).map(this.mapping.retrieveMemberBalanceRequestRewardToOVReward),
      ),
    );
  }

  /** Null if nobody is signed in. */
  private readBalance(userID: string | null): Observable<SpendgoBalance | null> {
    // The userID is used only if there is a token. Without one, no request is made.
    return this.session
      .getAccessToken()
      .pipe(
        switchMap((token) =>
          token ? this.api.retrieveMemberBalance({ spendgo_id: String(userID) }, token) : of(null),
        ),
      );
  }

  /** Right after a sign-in the member's account at Olo may not be open yet. */
  private linkTo(olo: OloProvider): Observable<unknown> {
    // Takes one value only, or each later change of Olo's token would start the linking and the
    // reading of rewards again. A member already linked goes straight on with null. Otherwise the
    // Spendgo token is exchanged at Olo. Every path has to emit, because the caller reads the
    // rewards in response, and for that reason a failed linking is swallowed and Olo is asked
    // anyway.
    return olo.oloAuthToken$.pipe(
      take(1),
      switchMap((linked) => (linked ? of(null) : this.session.getAccessToken())),
      switchMap((token) =>
        token ? olo.completeSSOLogin({ provider: LoyaltyProviderType.spendgo, token }) : of(null),
      ),
      catchError(() => of(null)),
    );
  }

  /**
   * Redeeming and removing exist only at Olo, so with another ordering vendor the member gets the
   * error for unavailable functions.
   */
  private withOlo(change: (olo: OloProvider) => Observable<Order>): Observable<Order> {
    return this.orderService
      .getService()
      .pipe(switchMap((orders) => (isProvider(orders, 'olo') ? change(orders) : unavailableError)));
  }
}
