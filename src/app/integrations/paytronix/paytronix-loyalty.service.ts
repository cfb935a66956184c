/*
 * Fetches a member's points and history, and carries out check-ins, receipt credits and gift card
 * transfers. The session supplies tokens and card numbers, and the mapping service turns answers
 * and failures into the app's records. Where an answer to a receipt or a transfer gets lost, a
 * balance is read afterwards to find out what happened. The failure is put into words only after
 * that check, which needs it in its raw form.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { findOutIfUnanswered } from '@app/core/network/find-out';
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { remembered } from '@app/core/storage/remembered';
import { DateTime } from '@app/core/time/date-time';
import { CheckInCode } from '@app/records/check-in-code';
import { HistoryEvent } from '@app/records/history-event';
import { Offer } from '@app/records/offer';
import { ProviderError } from '@app/records/provider-error';
import { RewardsBalances } from '@app/records/rewards-balances';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, throwError } from 'rxjs';
import { toDate } from '../to-date';
import { PaytronixAPIService } from './paytronix-api.service';
import { PaytronixMappingService } from './paytronix-mapping.service';
import { isSuccess, receiptError } from './paytronix-errors';
import { PaytronixAnswer } from './paytronix-records';
import { PaytronixMember, PaytronixSessionService } from './paytronix-session.service';

const unknownPosition = 'Could not get Geolocation. Please make sure your location permissions are enabled.';

/** The member's points and money, with their history. */
@Injectable({ providedIn: 'root' })
export class PaytronixLoyaltyService {
  private readonly api = inject(PaytronixAPIService);
  private readonly mapping = inject(PaytronixMappingService);
  private readonly session = inject(PaytronixSessionService);
  private readonly directus = inject(DirectusService);
  private readonly geolocation = inject(GeolocationService);

  /**
   * The account and both sets of settings are fetched together, and one failure fails the whole. A
   * threshold that is missing or not a number becomes 0, and '500.7' becomes 500.
   */
  readonly getPointsBalance = (): Observable<RewardsBalances | null> =>
    this.session.asMember(({ accessToken, accountID }) =>
      forkJoin([
        this.api.getAccountInfo(accessToken, accountID),
        this.directus.getSettings(),
        this.directus.getPaytronixSettings(),
      ]).pipe(
        map(([account, main, settings]) =>
          this.mapping.accountBalanceToRewardsBalances(
            account,
            Math.trunc(Number(main?.loyalty_points_threshold)) || 0,
            settings?.home_wallet_code,
          ),
        ),
      ),
    );

  /** Paytronix's offers are rewards that the member holds. */
  readonly getOffers = (): Observable<Offer[] | null> =>
    this.session.getAuthToken().pipe(map((token) => (token ? [] : null)));

  readonly getLoyaltyActivity = (): Observable<HistoryEvent[] | null> =>
    this.session.asMember(({ accessToken, accountID }) =>
      this.api
        .getAccountHistory(accessToken, accountID)
        .pipe(map(this.mapping.accountHistoryToHistoryEvents)),
    );

  /** When the answer is lost, the points tell whether the receipt was credited. */
  readonly redeemPointsFromScanner = (barcode: string): Observable<unknown> =>
    this.session.asMember((member) =>
      this.countPoints(member).pipe(
        switchMap((before) =>
          this.api.applyVisitCode(barcode, member.accountID, member.cardNumber).pipe(
            catchError((failure) =>
              findOutIfUnanswered(
                failure,
                () => this.countPoints(member),
                (after) => after > before,
              ),
            ),
            catchError((failure) => throwError(() => receiptError(failure))),
          ),
        ),
      ),
    );

  /**
   * Adds up every point wallet, since redeemPointsFromScanner needs just a number that grows with
   * a credited receipt: 120 before and 145 after means that it was credited. The first count has
   * to be finished before the receipt is sent, or there would be nothing to compare with. Balances
   * that aren't numbers count as 0.
   */
  readonly countPoints = ({ accessToken, accountID }: PaytronixMember): Observable<number> =>
    this.api
      .getAccountInfo(accessToken, accountID)
      .pipe(
        map(({ pointBalances }) =>
          (pointBalances ?? []).reduce((total, { balance }) => total + (Number(balance) || 0), 0),
        ),
      );

  readonly earnPoints = () =>
    this.session.asMember(({ accessToken, cardNumber }) =>
      this.api.createUserCheckin(accessToken, cardNumber, new Date()),
    );

  /**
   * The first catchError stands ahead of the store lookup, so only a failed position gets the
   * advice about permissions; failures of the later calls pass through as they are.
   */
  readonly checkInAtStore = (): Observable<CheckInCode> =>
    defer(() => this.geolocation.getCurrentPosition({ enableHighAccuracy: true })).pipe(
      catchError((cause) => throwError(() => new ProviderError(unknownPosition, { cause }))),
      switchMap(({ latitude, longitude }) => this.api.getNearbyLocations(latitude, longitude, 1, 1)),
      switchMap(([store]) => {
        // An empty list leaves store undefined. Throwing inside switchMap becomes an error of the
        // stream, and no check-in is sent.
        if (!store) throw new ProviderError('No Locations Nearby');
        return this.session.forMember(({ cardNumber }) =>
          this.api.checkInAtStore(store.code, { printedCardNumber: cardNumber }),
        );
      }),
      map(({ shortCardNumber, expirationTime }) => ({
        code: shortCardNumber,
        expirationDate: expirationTime ? toDate(expirationTime) : null,
      })),
    );

  /**
   * Settings that are missing count as a no.
   */
  readonly canTransferGiftCardToAccount = (): Observable<boolean> =>
    this.directus
      .getPaytronixSettings()
      .pipe(map((settings) => !!settings?.allow_giftcard_transfer_to_loyalty));

  /** When the answer is lost, an empty gift card tells that its money has moved. */
  readonly transferGiftCardBalanceToAccount = ({ cardNumber, cardPin }: StoredValueCardInfo) => {
    // Card and date are fixed when the method is called, so the transfer and the later look at the
    // card use the same values.
    const card = cardNumber ?? '';
    const today = new DateTime().format('yyyy-MM-dd');
    return this.session
      .forMember(({ shownCardNumber }) => this.api.transferBalances(card, cardPin, shownCardNumber))
      .pipe(
        catchError((failure) =>
          findOutIfUnanswered(
            failure,
            () => this.api.getTransactionHistory(card, cardPin ?? '', today),
            ({ svCurrentBalance }) => svCurrentBalance === 0,
          ).pipe(map((): PaytronixAnswer => ({ result: 'success' }))),
        ),
        catchError((failure) => throwError(() => this.mapping.balanceTransferErrorToOVError(failure))),
        map((answer) => {
          // A refusal can also arrive as an ordinary answer, so getting one isn't yet a success.
          // This step comes after both catchErrors; ahead of them, its error would be mapped a
          // second time.
          if (answer && isSuccess(answer)) return { success: true };
          throw this.mapping.balanceTransferErrorToOVError(answer);
        }),
      );
  };

  /**
   * defer reads the remembered number at each subscription, so a change of card in between is
   * noticed. The balance stays null, as none is asked for here.
   */
  readonly getLoyaltyStoredValueCardInfo = (): Observable<StoredValueCardInfo> =>
    defer(() => of({ cardNumber: remembered.paytronixCardNumber.get(), cardPin: null, balance: null }));
}
