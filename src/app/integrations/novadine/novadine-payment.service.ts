import { Injectable, inject } from '@angular/core';
import { Failure, isUnanswered, isVendorsRefusal, mayBeGone } from '@app/core/messages/vendor-failure';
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
  first,
  forkJoin,
  map,
  of,
  race,
  repeat,
  retry,
  shareReplay,
  switchMap,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineBasketService } from './novadine-basket.service';
import { isRegistered, novadineError, regNewCustErr, toProviderError } from './novadine-errors';
import { isPaid } from './novadine-order-mapping';
import { NovadineOrder, NovadinePaymentReply } from './novadine-order-records';
import { toGuestRegistration, toPaymentRequest } from './novadine-payment-bodies';
import { ageOf, pendingPayments } from './novadine-pending-payments';
import { readRefusal } from './novadine-refusals';
import { NovadineSessionService } from './novadine-session.service';

const refused = 'Your payment was refused. Please check your card, or use another one.';

const signedOut = () =>
  markRefusal(new ProviderError('Your sign-in has expired. Please sign in again.'), { kind: 'signed-out' });

/** How many seconds the guest waits for the outcome of a payment. */
const patience = 30;

/**
 * What has become of a payment. "unknown" if nothing is to be seen of it, and the order's charges are open. A failure is
 * the reason for which it will never go through.
 */
type Outcome = 'paid' | 'running' | 'unknown' | Failure;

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

  /** Answers when the order is paid, which an earlier payment may have done, such as that of a reloaded page. */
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
    const earlier = pendingPayments.of(orderID);
    if (!earlier) return charge$;
    return this.follow(earlier).pipe(
      switchMap((outcome) =>
        outcome === 'unknown' || outcome instanceof Declined ? charge$ : of(expectPaid(earlier, outcome)),
      ),
    );
  }

  /**
   * NovaDine takes a payment for whoever is signed in on this device, or for a stranger if the member's session has
   * ended. One "no" may be a mistake.
   */
  private expectMember(): Observable<unknown> {
    const user = this.store.snapshot.user.user!;
    if (user.isGuest) return of(null);
    return this.api.getLoggedInCustomerInfo().pipe(
      catchError((failure: Failure) => (isVendorsRefusal(failure) ? of(null) : throwError(() => failure))),
      map((customer) => {
        if (String(customer?.customer_id) !== user.userID) throw signedOut();
      }),
      retry({ count: 1, delay: 1000 }),
    );
  }

  /** The page may end before the answer comes, so the payment is noted before it is sent. */
  private send(orderID: string, body: object): Observable<unknown> {
    return defer(() => {
      pendingPayments.keep({ orderID, sentAt: Date.now() });
      return this.api.submitOrderPaymentUsingNewCard(orderID, body);
    }).pipe(
      map((reply) => toPending(orderID, reply)),
      catchError((failure: Failure) => {
        if (isUnanswered(failure)) return this.findPaid(orderID, failure);
        pendingPayments.forget({ orderID });
        throw novadineError(failure);
      }),
      switchMap((accepted) => {
        if (!accepted) return of(null);
        pendingPayments.keep(accepted);
        return this.follow(accepted).pipe(map((outcome) => expectPaid(accepted, outcome)));
      }),
    );
  }

  /** Without the vendor's answer the order may still be paid. Answers null if it is. */
  private findPaid(orderID: string, failure: Failure): Observable<null> {
    const payment = { orderID, sentAt: Date.now() };
    pendingPayments.keep(payment);
    return this.follow(payment).pipe(
      map((outcome) => {
        if (outcome === 'paid') return null;
        if (failure.status === 404) throw failure;
        throw new ConfirmationLost(failure);
      }),
    );
  }

  /**
   * Asks until the payment has ended or the time is over. Only then does "nothing is pending" mean that an accepted
   * payment is complete, and a 404 that it is forgotten: before, the vendor may not have begun with it, or be out of
   * reach for a moment. So the last look begins after that time, also if an answer was slow or the phone locked.
   */
  private follow(payment: PendingPayment): Observable<Outcome> {
    const end = performance.now() + 1000 * (payment.token ? patience : patience - ageOf(payment));
    return defer(() => {
      const isLast = performance.now() >= end;
      return this.look(payment).pipe(map((outcome) => ({ outcome, isLast })));
    }).pipe(
      repeat({ delay: 1000 }),
      first(({ outcome, isLast }) => isLast || outcome === 'paid' || outcome instanceof ProviderError),
      map(({ outcome }) => (outcome === 'unknown' && payment.token ? 'paid' : outcome)),
    );
  }

  private look(payment: PendingPayment): Observable<Outcome> {
    const { orderID, token, processorID } = payment;
    if (!token) return this.unlessPaid(orderID, 'unknown');
    return this.api.checkPaymentStatus(token, String(processorID)).pipe(
      switchMap((status) => {
        const { errors, pendingPayment } = status ?? {};
        const percent = pendingPayment?.percentComplete;
        if (percent) {
          const running = { ...payment, sentAt: Date.now(), hasBegun: true };
          if (pendingPayments.isLatest(payment)) pendingPayments.keep(running);
          return of<Outcome>('running');
        }
        if (errors?.length) return this.unlessPaid(orderID, declined(errors));
        const hasEnded = pendingPayment === null && pendingPayments.of(orderID)?.hasBegun;
        if (hasEnded || (pendingPayment && percent !== 0)) return of<Outcome>('paid');
        // It has either ended or not yet begun. An order that costs nothing has no open charges from the start.
        const isSettled = ({ charges }: NovadineOrder) => charges.balance_cents <= 0;
        return this.unlessPaid(orderID, pendingPayment === null ? 'unknown' : 'running', isSettled);
      }),
      catchError((failure: Failure) =>
        this.unlessPaid(orderID, isForgotten(payment, failure) ? novadineError(failure) : 'running'),
      ),
    );
  }

  /** The order's charges show a payment some seconds later. If they can't be read, it may be running. */
  private unlessPaid(orderID: string, outcome: Outcome, isSettled = isPaid): Observable<Outcome> {
    return this.api.getOrderDetails(orderID).pipe(
      map(({ order }) => (isSettled(order) ? 'paid' : outcome)),
      catchError(() => of<Outcome>('running')),
    );
  }

  /** The basket's charges can be open for a while after its payment is complete. */
  isConfirmed(orderID: string): Observable<boolean> {
    const payment = pendingPayments.of(orderID);
    return payment ? this.look(payment).pipe(map((outcome) => outcome === 'paid')) : of(false);
  }

  /** The guest has paid. From here on no failing request may stop the order. */
  finish(basket: Order): Observable<Order> {
    const { orderID } = basket;
    const payment = pendingPayments.of(orderID);
    remembered.novadineOrderID.set('');
    const saved$ = this.session.getUserID().pipe(
      switchMap((customerID) => (customerID ? this.api.addToSavedOrders(customerID, orderID) : of(null))),
      retry({ count: 2, delay: 1000 }),
      catchError(() => of(null)),
      // Goes on when nobody waits for it any more.
      shareReplay(1),
    );
    const placed$ = this.api.getOrderDetails(orderID).pipe(
      tap(({ order }) => payment && isPaid(order) && pendingPayments.forget(payment)),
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

/** The bank has refused the payment. */
class Declined extends ProviderError {}

/** The reason comes after a code, or alone. Only texts are for the guest. */
function declined(errors: unknown): Declined {
  const [code, reason] = [errors].flat();
  const isText = (entry: unknown): entry is string => !!entry && typeof entry === 'string';
  const text = [reason, code].find(isText) ?? refused;
  return markRefusal(new Declined(text), readRefusal(text));
}

/**
 * The vendor also refuses to tell the status if it is asked too often, or is out of reach. Only long after the payment
 * does this mean that it no longer knows it.
 */
function isForgotten(payment: PendingPayment, failure: Failure): boolean {
  const latest = pendingPayments.of(payment.orderID) ?? payment;
  return mayBeGone(failure) && ageOf(latest) > paymentPatience / 1000;
}

/** Fails unless the payment has gone through. If it never will, the next press sends another one. */
function expectPaid(payment: PendingPayment, outcome: Outcome): null {
  if (outcome === 'paid') return null;
  if (typeof outcome === 'string') throw new StillProcessing();
  pendingPayments.forget(payment);
  throw outcome;
}

function toPending(orderID: string, reply: NovadinePaymentReply | null): PendingPayment {
  if (reply?.error) throw toProviderError([reply.error]);
  const { token, pay_proc_id: processorID } = reply!.pending_payment!;
  return { orderID, token, processorID, sentAt: Date.now() };
}
