import { Injectable, inject } from '@angular/core';
import { Failure, isUnanswered, vendorMessage } from '@app/core/messages/vendor-failure';
import { findOut } from '@app/core/network/find-out';
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { Order } from '@app/records/order';
import { PendingPayment } from '@app/records/pending-payment';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { AppStore } from '@app/actions/app-store';
import {
  Observable,
  catchError,
  defer,
  forkJoin,
  map,
  of,
  race,
  retry,
  shareReplay,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineBasketService } from './novadine-basket.service';
import { isOutOfReach, isRegistered, novadineError, regNewCustErr, toProviderError } from './novadine-errors';
import { isPaid } from './novadine-order-mapping';
import { NovadineOrder, NovadinePaymentReply, NovadinePaymentStatus } from './novadine-order-records';
import { toGuestRegistration, toPaymentRequest } from './novadine-payment-bodies';
import { pendingPayments } from './novadine-pending-payments';
import { NovadineSessionService } from './novadine-session.service';

const refused = 'Your payment was refused. Please check your card, or use another one.';

const signedOut = () =>
  markRefusal(new ProviderError('Your sign-in has expired. Please sign in again.'), { kind: 'signed-out' });

/** How often the vendor is asked, once a second, whether an order's payment is complete. */
const patience = 30;

/**
 * Pays for the basket, which makes it a placed order. The vendor takes a payment and confirms it later, so a
 * basket can have one that is still running. No other payment is sent until its outcome is known.
 */
@Injectable({ providedIn: 'root' })
export class NovadinePaymentService {
  private readonly api = inject(NovadineAPIService);
  private readonly baskets = inject(NovadineBasketService);
  private readonly session = inject(NovadineSessionService);
  private readonly store = inject(AppStore);

  readonly submitPayment = (
    orderID: string,
    card: CardDetails,
    applyCents: number | null,
    savePayment: boolean,
  ): Observable<Order> =>
    this.api.getOrderDetails(orderID).pipe(
      switchMap((reply) =>
        this.baskets.toOrder(reply).pipe(
          switchMap((basket) =>
            // An earlier payment may have gone through without its answer arriving.
            (isPaid(reply.order) ? of(null) : this.pay(reply.order, card, applyCents, savePayment)).pipe(
              switchMap(() => this.finish(basket)),
            ),
          ),
        ),
      ),
    );

  readonly submitPaymentAsGuest = (
    orderID: string,
    card: CardDetails,
    applyCents: number | null,
    savePayment: boolean,
  ): Observable<Order> =>
    this.register(card).pipe(
      switchMap(() => this.submitPayment(orderID, card, applyCents, savePayment)),
      catchError((failure) => throwError(() => regNewCustErr(failure))),
    );

  /**
   * A guest who tries again with the same e-mail address is registered already. If the answer to that got
   * lost, the customer's id isn't known, but the order can be paid without it. The page may end before the
   * answer comes, so the address is remembered before it is sent.
   */
  private register(card: CardDetails): Observable<unknown> {
    const email = card.emailAddress;
    return defer(() => {
      const known = remembered.novadineGuest.get();
      const isKnown = known?.email === email;
      if (isKnown && known.customerID) return this.session.saveUserID(known.customerID);

      remembered.novadineGuest.set({ email, customerID: '' });
      return this.api.registerNewCustomer(toGuestRegistration(card)).pipe(
        switchMap(({ customer_id }) => this.session.saveUserID(customer_id)),
        tap((customerID) => remembered.novadineGuest.set({ email, customerID })),
        catchError((failure: Failure) => {
          if (isKnown && isRegistered(failure)) return of(null);
          if (!isUnanswered(failure)) {
            if (known) remembered.novadineGuest.set(known);
            else remembered.novadineGuest.clear();
          }
          throw failure;
        }),
      );
    });
  }

  /** Answers when the order is paid. */
  private pay(
    order: NovadineOrder,
    card: CardDetails,
    applyCents: number | null,
    savePayment: boolean,
  ): Observable<unknown> {
    return defer(() => {
      const orderID = String(order.order_id);
      const pending = pendingPayments.of(orderID);
      return pending
        ? this.follow(pending)
        : this.baskets.nameTable(order).pipe(
            switchMap(() => this.api.getPaymentMethodsForOrder(orderID)),
            map((methods) => toPaymentRequest(card, methods, applyCents, savePayment)),
            switchMap((body) => this.expectMember().pipe(switchMap(() => this.send(orderID, body)))),
          );
    });
  }

  /**
   * NovaDine takes a payment for whoever is signed in on this device, or for a stranger if the member's session has
   * ended. One "no" may be a mistake.
   */
  private expectMember(): Observable<unknown> {
    const user = this.store.snapshot.user.user!;
    if (user.isGuest) return of(null);
    return this.api.getLoggedInCustomerInfo().pipe(
      catchError((failure: Failure) =>
        isUnanswered(failure) || isOutOfReach(failure) ? throwError(() => failure) : of(null),
      ),
      map((customer) => {
        if (String(customer?.customer_id) !== user.userID) throw signedOut();
      }),
      retry({ count: 1, delay: 1000 }),
    );
  }

  private send(orderID: string, body: object): Observable<unknown> {
    return this.api.submitOrderPaymentUsingNewCard(orderID, body).pipe(
      map((reply) => toPending(orderID, reply)),
      catchError((failure: Failure) =>
        isUnanswered(failure) ? this.findPaid(orderID, failure) : throwError(() => novadineError(failure)),
      ),
      switchMap((pending) => {
        if (!pending) return of(null);
        pendingPayments.keep(pending);
        return this.follow(pending);
      }),
    );
  }

  /** Without an answer the order may still be paid, which its charges show. Answers null if it is. */
  private findPaid(orderID: string, failure: Failure): Observable<null> {
    return findOut(
      failure,
      () => this.api.getOrderDetails(orderID),
      ({ order }) => isPaid(order),
      patience,
    ).pipe(
      map(() => null),
      catchError(() => throwError(() => new ConfirmationLost(failure))),
    );
  }

  /**
   * Asks until the payment is complete. Only the vendor's own words end it. After a lost answer, or one from a server
   * in between, it goes on, so it is asked for again.
   */
  private follow(payment: PendingPayment): Observable<unknown> {
    return defer(() => this.askStatus(payment)).pipe(
      map((isComplete) => {
        if (!isComplete) throw new StillProcessing();
      }),
      retry({
        count: patience,
        delay: (failure) => (isRefusal(failure) ? throwError(() => failure) : timer(1000)),
      }),
      catchError((failure: Failure) => {
        if (failure instanceof NothingPending) return of(null);
        return this.check(payment.orderID, isPaid).pipe(
          map((isPaidNow) => {
            if (isPaidNow) return;
            if (!isRefusal(failure)) throw new StillProcessing();
            pendingPayments.forget(payment.orderID);
            throw novadineError(failure);
          }),
        );
      }),
    );
  }

  /** The basket's charges can be open for a while after its payment is complete. */
  isConfirmed(orderID: string): Observable<boolean> {
    return defer(() => {
      const payment = pendingPayments.of(orderID);
      if (!payment) return of(false);
      return this.askStatus(payment).pipe(catchError(() => of(false)));
    });
  }

  private askStatus(payment: PendingPayment): Observable<boolean> {
    return this.api
      .checkPaymentStatus(payment.token, String(payment.processorID))
      .pipe(switchMap((status) => this.isComplete(payment, status)));
  }

  private isComplete(payment: PendingPayment, status: NovadinePaymentStatus | null): Observable<boolean> {
    const { errors, pendingPayment } = status ?? {};
    if (errors?.length) throw toProviderError([errors[1] || errors[0] || refused]);
    const percent = pendingPayment?.percentComplete;
    if (percent) {
      pendingPayments.keep({ ...payment, hasBegun: true });
      return of(false);
    }
    const hasEnded = pendingPayment === null && pendingPayments.of(payment.orderID)?.hasBegun;
    if (hasEnded || (pendingPayment && percent !== 0)) return of(true);

    // The payment has either ended or not yet begun, so the order's charges decide.
    return this.check(payment.orderID, ({ charges }) => charges.balance_cents <= 0).pipe(
      tap((isPaidNow) => {
        if (!isPaidNow && pendingPayment === null) throw new NothingPending();
      }),
    );
  }

  private check(orderID: string, test: (order: NovadineOrder) => boolean): Observable<boolean> {
    return this.api.getOrderDetails(orderID).pipe(
      map(({ order }) => test(order)),
      catchError(() => of(false)),
    );
  }

  /** The guest has paid. From here on no failing request may stop the order. */
  finish(basket: Order): Observable<Order> {
    const { orderID } = basket;
    remembered.novadineOrderID.set('');
    const saved$ = this.session.getUserID().pipe(
      switchMap((customerID) => (customerID ? this.api.addToSavedOrders(customerID, orderID) : of(null))),
      retry({ count: 2, delay: 1000 }),
      catchError(() => of(null)),
      // Goes on when nobody waits for it any more.
      shareReplay(1),
    );
    const placed$ = this.api.getOrderDetails(orderID).pipe(
      tap(({ order }) => isPaid(order) && pendingPayments.forget(orderID)),
      switchMap(this.baskets.toPlacedOrder),
      catchError(() => of(basket)),
    );
    return forkJoin([placed$, race(saved$, timer(5000))]).pipe(map(([placed]) => placed));
  }
}

/** The guest can press the button again, which only asks for the same payment once more. */
class StillProcessing extends ProviderError {
  constructor() {
    super(
      'Your payment is still being processed. Please send your order again in a moment. You only pay once.',
      // It isn't known yet whether the order is placed.
      { cause: new Error('Pending') },
    );
  }
}

/** If this stays so, the payment is complete. At first, the vendor may not have begun with it. */
class NothingPending extends Error {}

/** Also servers in between can use the vendor's format, such as for "Too many requests". */
function isRefusal(failure: Failure): boolean {
  return !!vendorMessage(failure) && !isUnanswered(failure);
}

function toPending(orderID: string, reply: NovadinePaymentReply | null): PendingPayment {
  if (reply?.error) throw toProviderError([reply.error]);
  const { token, pay_proc_id: processorID } = reply!.pending_payment!;
  return { orderID, token, processorID };
}
