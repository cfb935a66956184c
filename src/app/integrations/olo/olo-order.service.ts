import { Injectable, inject } from '@angular/core';
import { CardDetails } from '@app/records/card-details';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { isRefused } from '@app/records/refusal';
import { Observable, catchError, of, switchMap, throwError, timer } from 'rxjs';
import { OloAccountService } from './olo-account.service';
import { OloBasketService, toOloAddress } from './olo-basket.service';
import { OloNewBasketService } from './olo-new-basket.service';
import { toGuestPayment, toMemberPayment } from './olo-payment-bodies';
import { OloPaymentService } from './olo-payment.service';
import { OloSessionService } from './olo-session.service';
import { isSplitPayment, toSplitPayment } from './olo-split-payment';

/** The steps of an order that depend on who has signed the member in, here Olo or a vendor linked to it. */
@Injectable({ providedIn: 'root' })
export class OloOrderService {
  private readonly session = inject(OloSessionService);
  private readonly account = inject(OloAccountService);
  private readonly baskets = inject(OloBasketService);
  private readonly newBaskets = inject(OloNewBasketService);
  private readonly payments = inject(OloPaymentService);

  /**
   * If a member's token has expired, the order starts as a guest's. The table's number is sent with the
   * payment.
   */
  readonly startOrder = (
    userID: string | null,
    location: string,
    handoffType: HandoffType,
    _tableNumber?: string,
    address?: DeliveryAddress,
  ): Observable<Order> => {
    const start = this.session
      .getTokenFor(userID)
      .pipe(switchMap((token) => this.newBaskets.start(token, location, handoffType, address)));
    return start.pipe(
      catchError((error) =>
        isRefused(error, 'signed-out')
          ? this.session.removeTokens().pipe(switchMap(() => start))
          : throwError(() => error),
      ),
    );
  };

  /** If a member's token has expired, the member is told so and signed out. */
  readonly setDispatchOrDeliveryAddress = (
    orderID: string,
    userID: string | null,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> =>
    (userID ? this.account.getLoggedInUserInfo() : of(null)).pipe(
      switchMap((member) => this.baskets.sendAddress(orderID, handoffType, toOloAddress(address, !!member))),
      switchMap(this.baskets.toOrder),
    );

  /** If another vendor signed the member in, the token for Olo may still be on its way. */
  readonly submitPayment = (
    orderID: string,
    card: CardDetails,
    _applyCents: number,
    savePayment: boolean,
  ): Observable<Order> =>
    this.session
      .getAuthToken()
      .pipe(
        switchMap((token) =>
          token
            ? this.payments.submit(orderID, card, (setting) =>
                isSplitPayment(card)
                  ? toSplitPayment(card, setting, token)
                  : toMemberPayment(card, setting, token, savePayment),
              )
            : timer(1000).pipe(switchMap(() => this.submitPaymentAsGuest(orderID, card))),
        ),
      );

  readonly submitPaymentAsGuest = (orderID: string, card: CardDetails): Observable<Order> =>
    this.payments.submit(orderID, card, (setting) =>
      isSplitPayment(card) ? toSplitPayment(card, setting, null) : toGuestPayment(card, setting),
    );
}
