/*
 * Reads a member's balance, activity and messages from Punchh with tokens from the session
 * service, and shapes them into the app's records through the mapping service and `toBalances`.
 * Calls that spend or credit something can take effect although their answer is lost, so several
 * of them hand the failure to `findOutIfUnanswered` with a fresh read and a test for the change.
 * Such a test needs the state from before the request: `redeem` reads the history first, and the
 * receipt scan reads the points first. Both kinds of redemption, of a held reward and of banked
 * points, go through `redeem`.
 */
import { Injectable, inject } from '@angular/core';
import { findOutIfUnanswered } from '@app/core/network/find-out';
import { HistoryEvent } from '@app/records/history-event';
import { InboxMessage } from '@app/records/inbox-message';
import { LoyaltyReward } from '@app/records/loyalty-reward';
import { ProviderError } from '@app/records/provider-error';
import { RedemptionInfo, Reward } from '@app/records/reward';
import { RewardsBalances } from '@app/records/rewards-balances';
import { Observable, catchError, map, switchMap, throwError } from 'rxjs';
import { PunchhAPIService } from '../punchh/punchh-api.service';
import { PunchhMappingService } from '../punchh/punchh-mapping.service';
import { PunchhBalance, PunchhRedemption } from '../punchh/punchh-records';
import { PunchhOloSessionService } from './punchh-olo-session.service';

/** Points, rewards for the till, and messages. Rewards on the basket are Olo's. */
@Injectable({ providedIn: 'root' })
export class PunchhOloLoyaltyService {
  private readonly punchh = inject(PunchhAPIService);
  private readonly mapping = inject(PunchhMappingService);
  private readonly session = inject(PunchhOloSessionService);

  readonly getPointsBalance = (): Observable<RewardsBalances> => this.readBalance().pipe(map(toBalances));

  readonly getAvailableLoyaltyRewards = (): Observable<LoyaltyReward[]> =>
    this.readBalance().pipe(
      map(({ redeemables }) => redeemables?.map(this.mapping.redeemableToLoyaltyReward) ?? []),
    );

  /**
   * Also the source for `readRedemptions`, so a change in what this emits affects how a lost code
   * is found again.
   */
  readonly getLoyaltyActivity = (): Observable<HistoryEvent[]> =>
    this.session
      .getMemberToken()
      .pipe(switchMap(this.punchh.getAccountHistory), map(this.mapping.accountHistoryToHistoryEvents));

  // In the restaurant

  readonly redeemInStoreReward = (reward: Reward): Observable<Reward> =>
    this.readBalance().pipe(
      switchMap(({ rewards }) => {
        // Punchh redeems by the id of the held reward, while the app's reward carries the
        // redeemable's id as text, so the balance is read to get from one to the other. A missing
        // or non-numeric reference parses to NaN, which equals nothing and ends in the error
        // below.
        const held = rewards?.find(
          ({ redeemable_id }) => redeemable_id === parseInt(reward.externalRef!, 10),
        );
        // Thrown inside `switchMap`, this reaches the subscriber as an error of the observable,
        // and no redemption has been requested yet.
        if (!held) throw new ProviderError('This reward is not yours any more.');
        return this.redeem((token) => this.punchh.redeemReward(held.id, token));
      }),
      map((code) => ({
        ...reward,
        // The reward itself can be valid for longer than its code.
        redemptionInfo: code.expiryHours ? code : { ...reward.redemptionInfo, ...code },
      })),
    );

  /**
   * The amount comes off `bankedRewards`, not off the points that `getPointsBalance` reports. The
   * result holds just the `redemptionInfo`, whose code `voidBankedPoints` needs to give the amount
   * back.
   */
  readonly redeemBankedPoints = (points: number): Observable<Pick<Reward, 'redemptionInfo'>> =>
    this.redeem((token) => this.punchh.redeemPoints(points, token)).pipe(
      map((redemptionInfo) => ({ redemptionInfo })),
    );

  /** When the answer is lost, the member's history tells whether the code is gone. */
  readonly voidBankedPoints = ({ redemptionInfo }: Reward): Observable<unknown> =>
    this.session.getMemberToken().pipe(
      switchMap((token) => this.punchh.voidPoints(redemptionInfo?.redemptionCode ?? null, token, true)),
      catchError((failure) =>
        findOutIfUnanswered(
          failure,
          () => this.readRedemptions(),
          (left) => !left.some(({ redemptionCode }) => redemptionCode === redemptionInfo?.redemptionCode),
        ),
      ),
    );

  /** When the answer is lost, the points tell whether the receipt was credited. */
  readonly redeemPointsFromScanner = (barcode: string): Observable<unknown> =>
    this.readBalance().pipe(
      switchMap(({ points_balance: before }) =>
        this.session.getMobileToken().pipe(
          switchMap((token) => this.punchh.redeemPointsFromScanner(barcode, token)),
          catchError((failure) =>
            findOutIfUnanswered(
              failure,
              () => this.readBalance(),
              ({ points_balance: after }) => after > before,
            ),
          ),
        ),
      ),
      catchError((failure) => throwError(() => this.mapping.barCodeErr(failure))),
    );

  // Messages

  readonly getMessages = (): Observable<InboxMessage[]> =>
    this.session.getMobileToken().pipe(
      switchMap(this.punchh.mobileFetchUserBalance),
      map(({ messages }) => messages?.map(this.mapping.messageToInboxMessage) ?? []),
    );

  /**
   * The member is identified by the token, so the user ID is ignored. The inbox is read again only
   * after the change has been answered, which gives callers the complete new list instead of one
   * message.
   */
  readonly markMessageAsRead = (_userID: string | null, messageID: string): Observable<InboxMessage[]> =>
    this.session.getMobileToken().pipe(
      switchMap((token) => this.punchh.mobileMarkMessageRead(token, messageID)),
      switchMap(this.getMessages),
    );

  readonly deleteMessage = (_userID: string | null, messageID: string): Observable<InboxMessage[]> =>
    this.session.getMobileToken().pipe(
      switchMap((token) => this.punchh.mobileDeleteMessage(token, messageID)),
      switchMap(this.getMessages),
    );

  /**
   * The API method is passed without its object, here and in other pipes of this class, so it has
   * to work without a `this` from the caller.
   */
  private readBalance(): Observable<PunchhBalance> {
    return this.session.getMemberToken().pipe(switchMap(this.punchh.getAccountBalance));
  }

  /** When the answer is lost, the new code is in the member's history. */
  private redeem(
    request: (memberToken: string | null) => Observable<PunchhRedemption>,
  ): Observable<RedemptionInfo> {
    // The history has to be read before the request goes out, or there would be nothing to compare
    // with. If it held code 11 before and holds 11 and 12 after a lost answer, the list has grown
    // and 12 is the code returned. If this first read fails, nothing is redeemed.
    return this.readRedemptions().pipe(
      switchMap((before) =>
        this.session.getMemberToken().pipe(
          switchMap(request),
          map(({ internal_tracking_code, expiry_hours }) => {
            // This error passes through the `catchError` below, just as a failed request does.
            if (!internal_tracking_code) throw new Error('Punchh answered without a code.');
            return { redemptionCode: internal_tracking_code, expiryHours: expiry_hours };
          }),
          catchError((failure) =>
            findOutIfUnanswered(
              failure,
              () => this.readRedemptions(),
              (after) => after.length > before.length,
            ).pipe(
              map((after) =>
                after.find(
                  ({ redemptionCode }) => !before.some((old) => old.redemptionCode === redemptionCode),
                )!,
              ),
            ),
          ),
        ),
      ),
    );
  }

  /**
   * An event without `redemptionInfo` becomes an empty array, which `flatMap` removes, so the
   * length counts redemptions and not all activity. `redeem` relies on that when it compares
   * lengths.
   */
  private readRedemptions(): Observable<RedemptionInfo[]> {
    return this.getLoyaltyActivity().pipe(
      map((events) => events.flatMap(({ redemptionInfo }) => redemptionInfo ?? [])),
    );
  }
}

function toBalances({ points_balance, net_balance, redeemables }: PunchhBalance): RewardsBalances {
  // Only prices strictly above the present points count, so a reward the member can just afford is
  // no longer a goal. With 120 points and prices of 100, 120, 150 and 200, the threshold is 150.
  const pointsUntilNext = redeemables
    ?.map(({ points }) => points)
    .filter((points) => points > points_balance);
  // Without a dearer reward the length is 0 or undefined, and spreading either adds no key.
  // `pointsThreshold` is then absent, where `Math.min` of nothing would have given Infinity.
  return {
    points: points_balance,
    bankedRewards: net_balance,
    pointsUnit: 'points',
    ...(pointsUntilNext?.length && { pointsThreshold: Math.min(...pointsUntilNext) }),
    storedValueCents: null,
  };
}
