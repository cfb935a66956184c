import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { OrderService } from '@app/core/providers/order.service';
import { GiftCardBalance } from '@app/records/gift-card-balance';
import { ProviderError } from '@app/records/provider-error';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { AppStore } from '@app/actions/app-store';
import { Observable, firstValueFrom, switchMap } from 'rxjs';

/** Asks the vendors for the balances of gift cards, which the store doesn't keep. */
@Injectable()
export class CheckoutPageService {
  private readonly store = inject(AppStore);
  private readonly orderService = inject(OrderService);
  private readonly loyaltyService = inject(LoyaltyService);

  /** The PIN is "" if the card has none. */
  checkGiftCardBalance(cardNumber: string, pin: string): Observable<GiftCardBalance> {
    return this.store
      .whenSet(({ order }) => order.order)
      .pipe(
        switchMap(({ orderID }) =>
          this.orderService.ask((vendor) => vendor.getGiftCardBalance(orderID, cardNumber, pin)),
        ),
      );
  }

  /** Answers undefined if the balance can't be read. */
  tryReadBalance(cardNumber: string, pin: string): Promise<number | undefined> {
    return firstValueFrom(this.checkGiftCardBalance(cardNumber, pin)).then(
      ({ balanceCents }) => balanceCents,
      () => undefined,
    );
  }

  /** Throws if there is no money on the card. */
  async expectBalance(cardNumber: string, pin: string): Promise<number> {
    const { balanceCents, message } = await firstValueFrom(this.checkGiftCardBalance(cardNumber, pin));
    if (balanceCents > 0) return balanceCents;
    throw message ? new ProviderError(message) : new Error('The card is empty.');
  }

  retrieveLoyaltyGiftCard(): Observable<StoredValueCardInfo> {
    return this.store
      .whenSet(({ user }) => user.user)
      .pipe(
        switchMap(({ userID }) =>
          this.loyaltyService.ask((vendor) => vendor.getLoyaltyStoredValueCardInfo(userID)),
        ),
      );
  }
}
