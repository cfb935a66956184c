/*
 * Lists the rewards a member can use, applies one to the remembered basket or takes it off again,
 * and tells whether several may be combined. The methods that change the basket answer it as an
 * order, mapped by the basket service.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { Reward } from '@app/records/reward';
import { EMPTY, Observable, catchError, defer, map, switchMap, tap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloBasketService } from './olo-basket.service';
import { OloMappingService } from './olo-mapping.service';
import { OloSessionService } from './olo-session.service';

/** Applies rewards of loyalty vendors to the basket. */
@Injectable({ providedIn: 'root' })
export class OloRewardService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly baskets = inject(OloBasketService);
  private readonly session = inject(OloSessionService);

  /** Olo lists them only for a restaurant. Without one this completes at once, and the known ones stay. */
  readonly getRewards = (_userID: string | null, locationID: string): Observable<Reward[] | null> =>
    locationID
      ? this.session.asMember((token) =>
          this.api
            .getUsersQualifyingRewards(token, locationID)
            .pipe(map(({ rewards }) => rewards?.map(this.mapping.toReward) ?? [])),
        )
      : EMPTY;

  /**
   * Applies the reward, validates the basket and only then reads it, so the order shows what Olo
   * made of the reward. Because of defer, the basket is looked up at subscription, and a missing
   * one arrives as an error of the stream.
   */
  readonly redeemReward = ({ membershipID, externalRef }: Reward): Observable<Order> =>
    defer(() => {
      const basketID = remembered.oloBasketID.get();
      if (!basketID) throw new ProviderError('Please start an order first.');
      const basket$ = this.api.getBasket(basketID).pipe(switchMap(this.baskets.toOrder));
      return this.api.applyRewards(basketID, membershipID ?? null, [String(externalRef)]).pipe(
        switchMap(() => this.api.validateBasket(basketID, false)),
        switchMap(() => basket$),
        catchError((failure) => {
          // Every other failure goes on to the caller unchanged.
          if (!isRefused(failure, 'closed')) throw failure;
          // Only the hour is refused, and the guest has yet to choose another. A reward that fits takes something off.
          return basket$.pipe(
            tap(({ appliedRewards }) => {
              // A reward that is missing from the basket, or whose discount is null or 0, counts
              // as not applied, and the first failure is thrown after all.
              const applied = appliedRewards.find((reward) => reward.externalRef === externalRef);
              if (!applied?.discountCents) throw failure;
            }),
          );
        }),
      );
    });

  /**
   * Unlike redeemReward, this passes the answer to the removal straight to toOrder.
   */
  readonly removeAppliedReward = ({ rewardID }: Reward, orderID: string): Observable<Order> =>
    this.api.removeAppliedReward(orderID, Number(rewardID)).pipe(switchMap(this.baskets.toOrder));

  /**
   * One scheme that allows several rewards is enough. Without schemes the answer is false.
   */
  readonly checkIfCanSupportMultipleRewards = (orderID: string): Observable<boolean> =>
    this.session.getAuthToken().pipe(
      switchMap((token) => this.api.getLoyaltySchemes(orderID, token)),
      map(({ schemes }) => schemes?.some(({ multiplerewardsenabled }) => multiplerewardsenabled) ?? false),
    );
}
