/*
 * Reads, removes and sets the default of the payment accounts that a member keeps at Olo. Requests
 * go through the session, which supplies the member's token. Reading also looks up the balance of
 * stored value accounts before the whole list is mapped to the app's cards.
 */
import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { SavedCard } from '@app/records/saved-card';
import { Observable, catchError, defaultIfEmpty, forkJoin, map, of, switchMap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloMappingService } from './olo-mapping.service';
import { OloSessionService } from './olo-session.service';
import { OloBillingAccount } from './olo-user-records';

/** The cards and stored value in members' accounts at Olo. */
@Injectable({ providedIn: 'root' })
export class OloCardService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly session = inject(OloSessionService);

  /**
   * The session can answer with nothing instead of cards, and callers then get an empty list.
   */
  readonly getSavedCards = (_userID: string | null, isAccountPage: boolean): Observable<SavedCard[]> =>
    this.session.asMember((token) => this.readCards(token, isAccountPage)).pipe(map((cards) => cards ?? []));

  readonly removeCard = (card: SavedCard): Observable<null> =>
    this.session
      .asMember((token) => this.api.deleteUserBillingAccount(token, Number(card.savedCardID)))
      .pipe(map(() => null));

  readonly saveCardAsDefault = (card: SavedCard): Observable<null> =>
    this.session
      .asMember((token) => this.api.setUserDefaultCreditCard(token, Number(card.savedCardID)))
      .pipe(map(() => null));

  /** Credit cards come first. */
  private readCards(token: string, isAccountPage: boolean): Observable<SavedCard[]> {
    // Outside the account page the list is limited to accounts that qualify for the remembered
    // basket.
    const request = isAccountPage
      ? this.api.getUserBillingAccounts(token)
      : this.api.getQualifyingUserBillingAccounts(token, remembered.oloBasketID.get());
    return request.pipe(
      switchMap(({ billingaccounts }) => {
        const accounts = billingaccounts ?? [];
        const creditCards = accounts.filter(({ accounttype }) => accounttype === 'creditcard');
        // Paying in the store is no card, so that account is left out of both groups.
        const storedValue = accounts.filter(
          ({ accounttype }) => accounttype !== 'creditcard' && accounttype !== 'payinstore',
        );
        // With an empty array forkJoin completes without a value. Without the default, a member
        // who has only credit cards would get no list at all.
        return forkJoin(storedValue.map((account) => this.withBalance(token, account))).pipe(
          defaultIfEmpty([]),
          map((withBalances) => [...creditCards, ...withBalances]),
        );
      }),
      map((accounts) => accounts.map(this.mapping.toCreditCard)),
    );
  }

  /** If the balance can't be read, the card can still be used to pay. */
  private withBalance(token: string, account: OloBillingAccount): Observable<OloBillingAccount> {
    // The error is caught for each account, since a single failure would otherwise fail the whole
    // forkJoin.
    return this.api.getUserGiftCardBalance(token, account.accountid).pipe(
      map((balance) => ({ ...account, balance })),
      catchError(() => of(account)),
    );
  }
}
