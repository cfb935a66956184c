/*
 * Reads the member's points, offers and activity from Personica, and changes the coupon in the Olo
 * basket. Offers, rewards and loyalty rewards are three views of one answer, which `readOffers`
 * gets from `getAllOffers` and converts entry by entry. These reads go through the session's
 * `asMember` and may answer null. Redeeming sends nothing to Personica: the coupon code goes to
 * Olo by way of `changeBasket`.
 */
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { OrderService } from '@app/core/providers/order.service';
import { HistoryEvent } from '@app/records/history-event';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { Offer } from '@app/records/offer';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { OloProvider } from '@app/records/providers/vendor-providers';
import { Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { Observable, Subject, catchError, map, of, switchMap } from 'rxjs';
import { isProvider } from '../is-provider';
import { PersonicaAPIService } from './personica-api.service';
import { PersonicaMappingService } from './personica-mapping.service';
import { PersonicaOffer } from './personica-records';
import { PersonicaSessionService } from './personica-session.service';

/** The member's points, and the offers, which are coupons for the basket and the register. */
@Injectable({ providedIn: 'root' })
export class PersonicaLoyaltyService {
  private readonly api = inject(PersonicaAPIService);
  private readonly mapping = inject(PersonicaMappingService);
  private readonly session = inject(PersonicaSessionService);
  private readonly orderService = inject(OrderService);

  /**
   * Must be declared before `getAllOffers`: fields are set in order, and `clearOn` would otherwise
   * be given undefined.
   */
  private readonly offersAsked = new Subject<void>();
  /**
   * Pages ask for the offers and for both kinds of rewards at once, and all are in one answer. Who asks after the
   * request has left gets another one, since an order may have used up a coupon meanwhile.
   */
  private readonly getAllOffers = cached(
    () =>
      this.session.asMember((token, memberID) => {
        // Fires once the token is there, just before the request. Callers who came while the token
        // was being fetched share this answer, and later ones start anew.
        this.offersAsked.next();
        return this.api.getOfferRewardInfo(memberID, token);
      }),
    { maxCount: 0, clearOn: this.offersAsked },
  );

  /**
   * A given `userID` goes before the session's own member ID, but the token is the signed-in
   * member's in either case.
   */
  readonly getPointsBalance = (userID: string | null): Observable<RewardsBalances | null> =>
    this.session.asMember((token, memberID) =>
      this.api.getPointRewardInfo(userID ?? memberID, token).pipe(map(this.mapping.toRewardsBalances)),
    );

  /**
   * The converter can be passed without its object because the mapping service declares it as an
   * arrow function.
   */
  readonly getOffers = (): Observable<Offer[] | null> => this.readOffers(this.mapping.toOffer);

  readonly getRewards = (): Observable<Reward[] | null> => this.readOffers(this.mapping.toReward);

  readonly getAvailableLoyaltyRewards = (): Observable<LoyaltyReward[] | null> =>
    this.readOffers(this.mapping.toLoyaltyReward);

  /** If the activity can't be read, the list is empty. */
  readonly getLoyaltyActivity = (): Observable<HistoryEvent[] | null> =>
    this.session
      .asMember((token, memberID) =>
        this.api
          .getActivity(
            {
              memberId: Number(memberID),
              count: 50,
              sort: [{ fieldName: 'EventDate', direction: 'desc' }],
            },
            token,
          )
          .pipe(map(({ loyaltyActivityList }) => loyaltyActivityList.map(this.mapping.toHistoryEvent))),
      )
      .pipe(catchError(() => of([])));

  /**
   * `toReward` has put the offer's coupon code into `redemptionCode`, which is all that Olo needs
   * besides the order.
   */
  readonly redeemReward = ({ redemptionInfo }: Reward): Observable<Order> =>
    this.changeBasket((olo, { orderID }) =>
      olo.addCoupon(orderID, String(redemptionInfo?.redemptionCode ?? '')),
    );

  /**
   * Needs no reward, because the coupon is taken off by the order's ID alone.
   */
  readonly removeAppliedReward = (): Observable<Order> =>
    this.changeBasket((olo, { orderID }) => olo.removeCoupon(orderID));

  private readOffers<T>(convert: (offer: PersonicaOffer) => T): Observable<T[] | null> {
    // Null stays null, so that callers can tell it from a member without offers. An answer without
    // `rewardList` gives an empty list.
    return this.getAllOffers().pipe(map((offers) => offers && (offers.rewardList?.map(convert) ?? [])));
  }

  private changeBasket(change: (olo: OloProvider, basket: Order) => Observable<Order>): Observable<Order> {
    return this.orderService.getService().pipe(
      switchMap((orders) => {
        // Checked before the basket is read. It also narrows the type, so that `change` gets a
        // provider with the coupon methods.
        if (!isProvider(orders, 'olo')) throw new ProviderError('Rewards can’t be used for orders here.');
        return orders.getCurrentOrder(null).pipe(
          switchMap((basket) => {
            // A coupon is tied to an existing order by its ID. The error ends the chain before
            // `change` is called.
            if (!basket) throw new ProviderError('Please start an order first.');
            return change(orders, basket);
          }),
        );
      }),
    );
  }
}
