import { Injectable, inject } from '@angular/core';
import { Failure, isUnanswered, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { paymentPatience } from '@app/core/network/timely-fetch';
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
import { ageOf, pendingPayments } from './novadine-pending-payments';
import { readRefusal } from './novadine-refusals';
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
          if (isVendorsRefusal(failure)) {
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
    const orderID = String(order.order_id);
    const charge$ = defer(() => this.baskets.nameTable(order)).pipe(
      switchMap(() => this.api.getPaymentMethodsForOrder(orderID)),
      map((methods) => toPaymentRequest(card, methods, applyCents, savePayment)),
      switchMap((body) => this.expectMember().pipe(switchMap(() => this.send(orderID, body)))),
    );
    return this.isPaidBefore(orderID).pipe(switchMap((isPaidNow) => (isPaidNow ? of(null) : charge$)));
  }

  /** Tells whether an earlier payment has gone through, such as that of a reloaded page. Fails if this isn't certain. */
  private isPaidBefore(orderID: string): Observable<boolean> {
    return defer(() => {
      const earlier = pendingPayments.of(orderID);
      if (!earlier) return of(false);
      if (!earlier.token) return this.isPaidWithin(patience - ageOf(earlier), orderID);
      return this.follow(earlier).pipe(
        map(() => true),
        catchError((failure) => (failure instanceof Declined ? of(false) : throwError(() => failure))),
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

  /** The page may end before the answer comes, so the payment is noted before it is sent. */
  private send(orderID: string, body: object): Observable<unknown> {
    return defer(() => {
      pendingPayments.note(orderID);
      return this.api.submitOrderPaymentUsingNewCard(orderID, body);
    }).pipe(
      map((reply) => toPending(orderID, reply)),
      catchError((failure: Failure) => {
        if (!isVendorsRefusal(failure)) return this.findPaid(orderID, failure);
        pendingPayments.forget(orderID);
        throw novadineError(failure);
      }),
      switchMap((pending) => {
        if (!pending) return of(null);
        pendingPayments.keep(pending);
        return this.follow(pending);
      }),
    );
  }

  /** Without the vendor's answer the order may still be paid. Answers null if it is. */
  private findPaid(orderID: string, failure: Failure): Observable<null> {
    pendingPayments.note(orderID);
    return this.isPaidWithin(patience, orderID).pipe(
      catchError(() => of(false)),
      map((isPaidNow) => {
        if (isPaidNow) return null;
        if (isOutOfReach(failure)) throw failure;
        throw new ConfirmationLost(failure);
      }),
    );
  }

  /** The order's charges show a payment some seconds later. Fails if they can't be read at the end. */
  private isPaidWithin(seconds: number, orderID: string): Observable<boolean> {
    return defer(() => this.api.getOrderDetails(orderID)).pipe(
      map(({ order }) => {
        if (!isPaid(order)) throw new Unpaid();
        return true;
      }),
      retry({ count: seconds, delay: 1000 }),
      catchError((failure) => (failure instanceof Unpaid ? of(false) : throwError(() => failure))),
    );
  }

  /**
   * Asks until the payment is complete. Only the bank's "no" ends it. After a lost answer, or if the question is
   * refused, it goes on, so it is asked for again.
   */
  private follow(payment: PendingPayment): Observable<unknown> {
    return defer(() => this.askStatus(payment)).pipe(
      map((isComplete) => {
        if (!isComplete) throw new StillProcessing();
      }),
      retryWithDelay(1000, patience, (failure) => isOver(payment, failure)),
      catchError((failure: Failure) => {
        if (failure instanceof NothingPending) return of(null);
        return this.isPaidWithin(0, payment.orderID).pipe(
          catchError(() => throwError(() => new StillProcessing())),
          map((isPaidNow) => {
            if (isPaidNow) return;
            if (!isOver(payment, failure)) throw new StillProcessing();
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
      if (!payment?.token) return of(false);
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
    if (errors?.length) throw declined(errors);
    const percent = pendingPayment?.percentComplete;
    if (percent) {
      pendingPayments.keep({ ...payment, hasBegun: true });
      return of(false);
    }
    const hasEnded = pendingPayment === null && pendingPayments.of(payment.orderID)?.hasBegun;
    if (hasEnded || (pendingPayment && percent !== 0)) return of(true);

    // The payment has either ended or not yet begun, so the order's charges decide.
    return this.api.getOrderDetails(payment.orderID).pipe(
      map(({ order }) => order.charges.balance_cents <= 0),
      catchError(() => of(false)),
      tap((isPaidNow) => {
        if (!isPaidNow && pendingPayment === null) throw new NothingPending();
      }),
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

/** The bank has refused the payment. */
class Declined extends ProviderError {}

/** The reason comes after a code. Only texts are for the guest. */
function declined([code, reason]: unknown[]): Declined {
  const isText = (entry: unknown): entry is string => !!entry && typeof entry === 'string';
  const text = [reason, code].find(isText) ?? refused;
  return markRefusal(new Declined(text), readRefusal(text));
}

class Unpaid extends Error {}

/**
 * The vendor also refuses to tell the status if it is asked too often. Only long after the payment does this mean that
 * it no longer knows it.
 */
function isOver(payment: PendingPayment, failure: Failure): boolean {
  return (
    failure instanceof Declined || (isVendorsRefusal(failure) && ageOf(payment) > paymentPatience / 1000)
  );
}

function toPending(orderID: string, reply: NovadinePaymentReply | null): PendingPayment {
  if (reply?.error) throw toProviderError([reply.error]);
  const { token, pay_proc_id: processorID } = reply!.pending_payment!;
  return { orderID, token, processorID, sentAt: Date.now() };
}
