import { ErrorHandler, Injectable, inject } from '@angular/core';
import { AnalyticsService } from '@app/core/analytics/analytics.service';
import { isGone } from '@app/core/messages/vendor-failure';
import { ToastService } from '@app/core/messages/toast.service';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { PreferencesKey } from '@app/core/storage/preferences-key';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { remembered } from '@app/core/storage/remembered';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { isFetched } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderChanged, expectSameOrder } from '@app/records/order-changed';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { AppStore } from '@app/actions/app-store';
import { OrderContext } from '@app/actions/order-state.model';
import { StartOrderTracking, SubmitPayment } from '@app/actions/order.actions';
import { SetRewardsBalances } from '@app/actions/user.actions';
import {
  Observable,
  catchError,
  defer,
  finalize,
  map,
  share,
  switchMap,
  tap,
  throwError,
  throwIfEmpty,
} from 'rxjs';
import { ArrivalTracking } from './arrival-tracking';
import { CurrentBasket, basketOf } from './current-basket';
import { FailedChange } from './failed-change';
import { MemberSession } from './member-session';
import { OpenOrder } from './open-order';
import { runningPayment } from './running-payment';

const signedOut =
  'You were signed out before the restaurant could confirm your order. Please check your e-mail for a confirmation before you order again.';

/** Places the order. */
@Injectable({ providedIn: 'root' })
export class OrderPayment {
  private readonly errors = inject(ErrorHandler);
  private readonly store = inject(AppStore);
  private readonly tracking = inject(ArrivalTracking);
  private readonly analytics = inject(AnalyticsService);
  private readonly preferences = inject(PreferencesService);
  private readonly basket = inject(CurrentBasket);
  private readonly session = inject(MemberSession);
  private readonly toast = inject(ToastService);
  private readonly failedChange = inject(FailedChange);

  private running: Observable<unknown> | null = null;

  /**
   * A second tap waits for the payment that is already running. If two tabs pay at once, the second one waits
   * and then finds the order placed.
   */
  submit(ctx: OrderContext, payment: SubmitPayment): Observable<unknown> {
    // While the payment waits for its turn, the basket may be read anew.
    const { agreed = basketOf(ctx) } = payment;
    this.running ??= this.basket
      .inTurnOfAllTabs(payment, (visit) =>
        this.pay(ctx, { ...visit, basket: basketOf(ctx) }, payment, agreed),
      )
      .pipe(
        // A sign-out completes the request without an answer, which would look like success here.
        throwIfEmpty(() => new ProviderError(signedOut)),
        finalize(() => (this.running = null)),
        share(),
      );
    return this.running;
  }

  /**
   * For a page that was reloaded during the payment. Waits some seconds for the order, and fails if none is
   * found; it can still be placed later.
   */
  follow(basketID: string): Observable<unknown> {
    return defer(() => this.failedChange.showPlaced(basketID)).pipe(
      retryWithDelay(1000, 6),
      tap({
        error: (failure) => {
          // If a kiosk's reader has charged the card, the checkout itself says how to go on. The money isn't given
          // back while the order may still arrive.
          if (remembered.paidSale.get()) return;
          if (isGone(failure)) runningPayment.end();
          // This toast stays longer, since the guest has to find their way on the reloaded page first.
          this.toast.danger(new ConfirmationLost().message, 15_000);
        },
      }),
    );
  }

  private pay(
    ctx: OrderContext,
    open: OpenOrder,
    payment: SubmitPayment,
    agreed: Order,
  ): Observable<unknown> {
    const { vendor, basket } = open;
    const placing$ = vendor.setSpecialInstructions(basket.orderID, payment.specialInstructions).pipe(
      map((current) => unchanged(agreed, payment, current ?? basket)),
      switchMap((current) => this.tracking.askBeforePayment(vendor, current)),
      switchMap(() => this.place(open, payment)),
    );
    return this.session.keepFor(placing$).pipe(
      tap({
        error: (failure) => failure instanceof OrderChanged && ctx.patchState({ order: failure.now }),
      }),
      // An earlier payment may have placed the order without its confirmation arriving.
      catchError((failure) =>
        defer(() => vendor.getOrderStatus(basket.orderID)).pipe(catchError(() => throwError(() => failure))),
      ),
      tap((placed) => {
        runningPayment.end();
        this.submitPaymentSuccess(placed, open, payment).catch((error) => this.errors.handleError(error));
        ctx.patchState({ previousOrder: placed, groupOrder: null });
      }),
    );
  }

  private place({ vendor, user, basket }: OpenOrder, payment: SubmitPayment): Observable<Order> {
    const { cardDetails, applyCents, savePayment, token } = payment;
    const { orderID } = basket;
    runningPayment.begin(basket);
    const submission$ = user.isGuest
      ? vendor.submitPaymentAsGuest(orderID, cardDetails, applyCents, savePayment, token)
      : vendor.submitPayment(orderID, cardDetails, applyCents, savePayment, token);
    return submission$.pipe(
      tap({ error: runningPayment.fail }),
      catchError((failure) => this.tracking.failPayment(vendor, orderID, failure)),
    );
  }

  /** The order is paid. It is async so that no error in here can look like a failed payment. */
  private async submitPaymentSuccess(
    placed: Order,
    { vendor, user, basket }: OpenOrder,
    { cardDetails }: SubmitPayment,
  ) {
    vendor.clearGroupOrder().subscribe({ error: () => {} });
    if (basket.isASAP && isFetched(placed.handoffType)) {
      this.store.dispatch(new StartOrderTracking(placed, cardDetails));
    }
    this.analytics.analyticsOnSubmit(placed, basket, basket.location);
    if (user.isGuest) this.analytics.oneSignalUserInfo(cardDetails);
    // The order may have earned points, or spent money of the loyalty account.
    else this.store.tryRun(new SetRewardsBalances(user.userID));
    await this.preferences.remove(PreferencesKey.GOOGLE_RWG_TOKEN);
  }
}

/**
 * Stops the order if the basket isn't the one that the guest has agreed to. A kiosk's card reader has already
 * charged the card, so there only another price stops it.
 */
function unchanged(agreed: Order, { cardDetails }: SubmitPayment, current: Order): Order {
  const isCharged = cardDetails.paymentType === PaymentMethodType.prepaid;
  if (!isCharged || current.totalCents !== agreed.totalCents) expectSameOrder(agreed, current);
  return current;
}
