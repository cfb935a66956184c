/*
 * Shows a member's points and rewards, and puts rewards and coupons on the basket or takes them
 * off. Redeeming a reward runs through addCoupon, and both kinds of removal through the same
 * request. Changes to the basket first read the order, because the vendor wants its customer id
 * with them, and end in the basket service's toOrder. The reward operations find their order
 * through the remembered id, while the coupon operations are given one.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { VendorID } from '@app/records/vendor-id';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, throwError } from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineBasketService } from './novadine-basket.service';
import { novadineError, toProviderError } from './novadine-errors';
import { NovadineMappingService } from './novadine-mapping.service';

/** Points, rewards and coupons. A reward is redeemed as a coupon of the basket. */
@Injectable({ providedIn: 'root' })
export class NovadineRewardService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  /**
   * Supplies the points threshold, which is parsed from text. If the setting is missing, the
   * mapping gets NaN.
   */
  private readonly directus = inject(DirectusService);
  private readonly baskets = inject(NovadineBasketService);

  /**
   * Both requests have to complete before there is an answer, and either one failing fails the
   * whole. Without point balances the answer is null, not a balance of zero.
   */
  readonly getPointsBalance = (userID: string | null): Observable<RewardsBalances | null> =>
    forkJoin([this.directus.getSettings(), this.api.retrieveCustomerLoyaltyBalances(String(userID))]).pipe(
      map(([settings, loyalty]) =>
        loyalty.info?.point_balances?.length
          ? this.mapping.retrieveCustomerLoyaltyBalancesResponseToRewardsBalances(
              loyalty,
              parseInt(`${settings?.loyalty_points_threshold}`, 10),
            )
          : null,
      ),
    );

  /** Rewards are redeemed with an order. Without one, this lists what the member has. */
  readonly getRewards = (userID: string | null): Observable<Reward[]> =>
    defer(() => {
      // Read on subscription, so subscribing again takes account of an order that was started or
      // finished meanwhile.
      const orderID = remembered.novadineOrderID.get();
      if (orderID) {
        // Discounts without a code are left out, since redeeming means sending a code. A missing
        // list counts as empty.
        return this.api
          .retrieveAvailableLoyaltyDiscountsForOrder(orderID)
          .pipe(
            map(({ discounts }) =>
              (discounts ?? [])
                .filter(({ discount_code }) => discount_code)
                .map(this.mapping.retrieveAvailableDiscountsForOrderDiscountToRewards),
            ),
          );
      }
      // Checked only now because the list for an open order needs no user id.
      if (!userID) return of([]);
      return this.api
        .retrieveCustomerLoyaltyBalances(userID)
        .pipe(map(({ balances }) => this.mapping.toHeldRewards(balances ?? [])));
    });

  /** While a reward is applied, `rewardID` is that of its coupon. */
  readonly redeemReward = ({ externalRef, rewardID }: Reward): Observable<Order> =>
    this.withOpenOrder((orderID) => this.addCoupon(orderID, String(externalRef ?? rewardID)));

  /**
   * The order is read twice: first for the customer id, then again after the removal, so that the
   * mapped order comes from a fresh record.
   */
  readonly removeAppliedReward = ({ rewardID }: Reward): Observable<Order> =>
    this.withOpenOrder((orderID) =>
      this.api.getOrderDetails(orderID).pipe(
        switchMap(({ customer }) => this.take(orderID, customer.customer_id, rewardID!)),
        switchMap(() => this.api.getOrderDetails(orderID)),
        switchMap(this.baskets.toOrder),
      ),
    );

  /**
   * The catchError belongs to the coupon request alone. A failure to read the order or to map the
   * reply passes through unchanged.
   */
  readonly addCoupon = (orderID: string, code: string): Observable<Order> =>
    this.api.getOrderDetails(orderID).pipe(
      switchMap(({ customer }) =>
        this.api
          .addCouponToOrder(orderID, { customer_id: String(customer.customer_id), coupon_code: code })
          .pipe(
            map((reply) => {
              // A refusal can arrive in a successful reply. Thrown here, it takes the same way
              // through catchError as a failed request.
              if (reply?.errors?.length) throw toProviderError(reply.errors);
              return reply;
            }),
            catchError((failure) => throwError(() => novadineError(failure))),
          ),
      ),
      switchMap(this.baskets.toOrder),
    );

  /** Rewards are in the same list, and stay. */
  readonly removeCoupon = (orderID: string): Observable<Order> =>
    this.api.getOrderDetails(orderID).pipe(
      switchMap((reply) => {
        // Without any coupon, no removal is sent, and the order just read is mapped instead.
        const { coupons, customer } = reply;
        const coupon = coupons?.find(({ is_loyalty }) => !is_loyalty) ?? coupons?.[0];
        return coupon ? this.take(orderID, customer.customer_id, coupon.coupon_id) : of(reply);
      }),
      switchMap(this.baskets.toOrder),
    );

  /**
   * The discount_id is the coupon's coupon_id or the applied reward's rewardID.
   */
  private take(orderID: string, customer_id: VendorID, discount_id: VendorID) {
    return this.api.removeCouponFromOrder(orderID, { customer_id, discount_id });
  }

  /**
   * Without a remembered order, the result fails on subscription and the request is never built.
   */
  private withOpenOrder(request: (orderID: string) => Observable<Order>): Observable<Order> {
    return defer(() => {
      const orderID = remembered.novadineOrderID.get();
      return orderID ? request(orderID) : throwError(() => new ProviderError('Please start an order first.'));
    });
  }
}
