import { Injectable, inject } from '@angular/core';
import { OrderHistoryService } from '@app/core/providers/order-history.service';
import { OrderProvider } from '@app/records/providers/order-provider';
import { SavedCard } from '@app/records/saved-card';
import { AppStore } from '@app/actions/app-store';
import { SetSavedCards } from '@app/actions/user.actions';
import { UserContext } from '@app/actions/user-state.model';
import { failAfter } from '@app/store/fail-after';
import { Observable, catchError, defer, delay, lastValueFrom, switchMap, tap } from 'rxjs';
import { CurrentMember } from './current-member';
import { OloLink } from './olo-link';
import { OrderAccount } from './order-account';

@Injectable({ providedIn: 'root' })
export class SavedCards {
  private readonly store = inject(AppStore);
  private readonly orderHistoryService = inject(OrderHistoryService);
  private readonly member = inject(CurrentMember);
  private readonly account = inject(OrderAccount);
  private readonly oloLink = inject(OloLink);

  load(ctx: UserContext, { userID, isAccountPage }: SetSavedCards): Observable<unknown> {
    return this.member
      .ask(this.orderHistoryService, (provider) => this.read(provider, userID, isAccountPage))
      .pipe(tap((cards) => ctx.patchState({ savedCards: withoutRepeats(cards) })));
  }

  /** Also deletes the repeats of the card, which the list doesn't show. */
  delete(card: SavedCard): Observable<unknown> {
    return this.member.ask(this.orderHistoryService, (provider, userID) => {
      const reload = defer(() => this.store.dispatch(new SetSavedCards(userID, true)));
      return this.read(provider, userID, true).pipe(
        switchMap((cards) =>
          removeAll(
            provider,
            cards.filter((other) => isRepeatOf(card, other)),
          ),
        ),
        catchError((error) => failAfter(reload, error)),
        switchMap(() => reload),
      );
    });
  }

  makeDefault(card: SavedCard): Observable<unknown> {
    return this.member.ask(this.orderHistoryService, (provider, userID) =>
      provider
        .saveCardAsDefault(card)
        .pipe(switchMap(() => this.store.dispatch(new SetSavedCards(userID, true)))),
    );
  }

  private read(provider: OrderProvider, userID: string | null, isAccountPage: boolean) {
    // A sign-in that is still running brings a newer token. The pause gives it time for that.
    const link = () => this.oloLink.renew().pipe(delay(1000));
    return this.account
      .getID(provider, userID, link)
      .pipe(switchMap((accountID) => this.oloLink.keepFor(provider.getSavedCards(accountID, isAccountPage))));
  }
}

/** Vendors save a member's card again with every order. Only the first of each kind is shown. */
export function withoutRepeats(cards: SavedCard[]): SavedCard[] {
  return cards.filter((card, index) => cards.findIndex((other) => isSameCard(card, other)) === index);
}

/** A card without a valid expiry date is the same as any card with its number. */
export function isRepeatOf(card: SavedCard, other: SavedCard): boolean {
  return isSameCard(card, other) || (!expiryOf(card) && numberOf(card) === numberOf(other));
}

const isSameCard = (card: SavedCard, other: SavedCard) =>
  numberOf(card) === numberOf(other) && expiryOf(card) === expiryOf(other);

const numberOf = ({ type, lastFourDigits }: SavedCard) => `${type} ${lastFourDigits}`;

/** The month of expiry; null if the vendor has no date for the card. */
const expiryOf = ({ cardExpiration: date }: SavedCard) =>
  date && !isNaN(date.getTime()) ? `${date.getFullYear()}-${date.getMonth()}` : null;

/** Waits for every removal to end before it fails. */
async function removeAll(provider: OrderProvider, cards: SavedCard[]): Promise<void> {
  const removals = cards.map((card) => lastValueFrom(provider.removeCard(card), { defaultValue: null }));
  const failed = (await Promise.allSettled(removals)).find(({ status }) => status === 'rejected');
  if (failed) throw (failed as PromiseRejectedResult).reason;
}
