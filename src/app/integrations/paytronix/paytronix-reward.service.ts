/*
 * Lists, applies and sells rewards, in two separate worlds. Rewards on the basket go through the
 * order provider, which has to be Olo and needs a token for the member there. Rewards in the
 * loyalty account come from Paytronix, combined from several requests. A purchase has a fixed
 * order: price and points are fetched first, then the sale is sent, and the earlier points serve
 * as the mark to compare with if the sale's outcome is unclear.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { findOutIfUnanswered } from '@app/core/network/find-out';
import { OrderService } from '@app/core/providers/order.service';
import { PaytronixConfiguration } from '@app/records/cms/paytronix-configuration';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { OloProvider } from '@app/records/providers/vendor-providers';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { markRefusal, refusalOf } from '@app/records/refusal';
import { RewardVariation } from '@app/records/reward-variation';
import { Reward } from '@app/records/reward';
import { environment } from '@environments/environment';
import { Observable, catchError, filter, forkJoin, map, of, switchMap, take, throwError } from 'rxjs';
import { isProvider } from '../is-provider';
import { PaytronixAccountService } from './paytronix-account.service';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixLoyaltyService } from './paytronix-loyalty.service';
import { PaytronixMappingService } from './paytronix-mapping.service';
import { PaytronixSessionService } from './paytronix-session.service';

/**
 * Used for listing, pricing and selling alike, so that all three speak of the same program.
 */
const programType = GiftCardProgramType.REWARDS_FROM_POINTS;

/** The rewards that members get for their points. Those on the basket are listed and applied by Olo. */
@Injectable({ providedIn: 'root' })
export class PaytronixRewardService {
  private readonly api = inject(PaytronixAPIService);
  private readonly mapping = inject(PaytronixMappingService);
  private readonly session = inject(PaytronixSessionService);
  private readonly account = inject(PaytronixAccountService);
  private readonly loyalty = inject(PaytronixLoyaltyService);
  private readonly directus = inject(DirectusService);
  private readonly orderService = inject(OrderService);

  // On the basket

  readonly getRewards = (_userID: string | null, locationID: string): Observable<Reward[] | null> =>
    this.orderService.getService().pipe(
      switchMap((orders) => {
        // Listing answers null for another order provider, whereas redeemReward and
        // removeAppliedReward fail with a message.
        if (!isProvider(orders, 'olo')) return of(null);
        // Only the present token counts. Without take(1), each later token, perhaps one that
        // linking itself brings about, would load the rewards again. If there is no token yet, the
        // account is linked first.
        return orders.oloAuthToken$.pipe(
          take(1),
          switchMap((token) => (token ? of(token) : this.linkToOlo(orders))),
          switchMap((token) => orders.getRewards(token, locationID)),
        );
      }),
    );

  readonly redeemReward = (reward: Reward): Observable<Order> =>
    this.withOlo((olo) => olo.redeemReward(reward));

  readonly removeAppliedReward = (reward: Reward, orderID: string): Observable<Order> =>
    this.withOlo((olo) => olo.removeAppliedReward(reward, orderID));

  // In the loyalty account

  readonly getAvailableLoyaltyRewards = (): Observable<LoyaltyReward[] | null> =>
    this.session.asMember((member) =>
      forkJoin([
        this.api.getAccountInfo(member.accessToken, member.accountID),
        // These only add to the rewards, which the member has in any case.
        this.api
          .getSaleConfigurationForAccount(programType, member.cardNumber)
          .pipe(catchError(() => of({}))),
        this.account.getLoyaltyLocations().pipe(catchError(() => of([]))),
        this.directus.getPaytronixSettings(),
      ]).pipe(
        switchMap(([account, sale, [location], settings]) => {
          // All four requests have to emit and complete before this runs. The sale and the
          // locations have fallbacks, but a failure of the account or the settings fails the whole
          // list.
          const rewardBalances = account.rewardBalances ?? [];
          // Codes are taken from rewardBalances alone. The memberRewardBalances are added to the
          // list further down, but no details are requested for them.
          const codes = rewardBalances.map(({ walletCode }) => walletCode);
          // Details are asked for at the first loyalty location only. With no location, or if the
          // request fails, the rewards are still listed, just without the products they apply to.
          const details$ = location
            ? this.api
                .getRewardDetails(location.locationID, codes)
                .pipe(catchError(() => of({ wallets: [] })))
            : of({ wallets: [] });
          return details$.pipe(
            map(({ wallets }) =>
              this.mapping.rewardsBalancesToRewards(
                [...rewardBalances, ...(account.memberRewardBalances ?? [])],
                sale,
                contentHost(settings),
                wallets ?? [],
              ),
            ),
          );
        }),
      ),
    );

  // For sale

  readonly getPurchaseableRewards = (): Observable<PurchaseableReward[] | null> =>
    this.session.asMember(({ cardNumber }) =>
      forkJoin([
        this.api.getSaleConfigurationForAccount(programType, cardNumber),
        this.directus.getPaytronixSettings(),
      ]).pipe(
        map(([{ program }, settings]) => {
          const host = contentHost(settings);
          // Null means that the answer has no program or no items; an empty list of items stays an
          // empty list.
          return (
            program?.itemConfigs?.map((item) => this.mapping.itemConfigToPurchaseableReward(item, host)) ??
            null
          );
        }),
      ),
    );

  /** If the answer is lost, the member's points show whether the reward was bought. */
  readonly purchaseReward = (reward: PurchaseableReward, variation?: RewardVariation): Observable<boolean> =>
    this.prepareSale(reward, variation).pipe(
      catchError((failure) =>
        throwError(() => markRefusal(failure, { ...refusalOf(failure), kind: 'unsold' })),
      ),
      switchMap(({ member, sale, before }) =>
        this.api.executeSaleForAccount(sale).pipe(
          map((answer) => {
            // Thrown inside map, so it reaches the catchError below just as a failed request does,
            // and the points can settle the matter there. If the member had 500 points before and
            // has 400 after, 400 < 500 counts as bought. An equal or higher count doesn't.
            if (!answer?.result) throw new Error('Paytronix didn’t say whether the reward is bought.');
            return true;
          }),
          catchError((failure) =>
            findOutIfUnanswered(
              failure,
              () => this.loyalty.countPoints(member),
              (after) => after < before,
            ).pipe(map(() => true)),
          ),
        ),
      ),
    );

  /** Asks for the price, and counts the member's points. */
  private prepareSale(reward: PurchaseableReward, variation?: RewardVariation) {
    // Nothing has been sold while this runs, which is why purchaseReward marks failures from here
    // as 'unsold'. Its catchError must stay ahead of the step that executes the sale, or a lost
    // answer to the sale would get that mark too.
    return this.session.forMember((member) => {
      const { cardNumber: printedCardNumber } = member;
      // The same groups are priced and then sold, so totalPrice belongs to exactly this order.
      const orderItemGroups = [this.mapping.purchaseableRewardToOrderItemGroup(reward, variation)];
      // The points are counted before the sale is sent. Counted later, they might already lack the
      // price, and the comparison in purchaseReward would miss the purchase.
      return forkJoin([
        this.api.calculatePriceForAccount({ programType, printedCardNumber, orderItemGroups }),
        this.loyalty.countPoints(member),
      ]).pipe(
        map(([{ order }, before]) => ({
          member,
          before,
          sale: {
            programType,
            printedCardNumber,
            billingContact: null,
            billingAddress: null,
            shippingSameAsBilling: true,
            paymentMethod: { paymentMethodType: 'POINTS', cardType: null },
            totalPrice: order.totalPrice,
            orderItemGroups,
          },
        })),
      );
    });
  }

  /** Answers the token of the member's account at Olo. */
  private linkToOlo(olo: OloProvider): Observable<string> {
    // Null values are skipped until a login is there, and take(1) keeps later ones from linking
    // again. The login's token is first exchanged at getOloSSOToken; Olo gets the other fields of
    // the login unchanged, with access_token in place of the old token.
    return this.account.getSSOLoginSubject().pipe(
      filter((sso) => sso !== null),
      take(1),
      switchMap((sso) =>
        this.account
          .getOloSSOToken(sso.token)
          .pipe(
            switchMap(({ access_token }) => olo.completeSSOLoginObservable({ ...sso, token: access_token })),
          ),
      ),
    );
  }

  private withOlo(change: (olo: OloProvider) => Observable<Order>): Observable<Order> {
    return this.orderService.getService().pipe(
      switchMap((orders) => {
        // The check also narrows the type, so change receives an Olo provider. The error thrown
        // below becomes a failure of the Observable, because it happens inside switchMap.
        if (isProvider(orders, 'olo')) return change(orders);
        throw new ProviderError('Rewards can’t be used for orders here.');
      }),
    );
  }
}

function contentHost(settings: PaytronixConfiguration | null): string {
  const { contentHost, sandboxContentHost } = environment.paytronix;
  // Missing settings lead to the normal host, as does a sandbox_mode that is off.
  return settings?.sandbox_mode ? sandboxContentHost : contentHost;
}
