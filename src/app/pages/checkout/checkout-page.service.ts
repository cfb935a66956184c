import { Injectable, inject } from '@angular/core';
import { LoyaltyService } from '@app/core/providers/loyalty.service';
import { OrderService } from '@app/core/providers/order.service';
import { GiftCardBalance } from '@app/records/gift-card-balance';
import { StoredValueCardInfo } from '@app/records/stored-value-card-info';
import { AppStore } from '@app/actions/app-store';
import { Observable, switchMap } from 'rxjs';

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
