import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { findOut } from '@app/core/network/find-out';
import { PaymentService } from '@app/core/providers/payment.service';
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { Order } from '@app/records/order';
import { PaymentResponse } from '@app/records/payment-response';
import { ProviderError } from '@app/records/provider-error';
import { VendorID } from '@app/records/vendor-id';
import { Observable, catchError, map, of, switchMap, tap, throwError, timer } from 'rxjs';
import { toCents } from '../to-cents';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsBasketService } from './itwercs-basket.service';
import { ItwercsMappingService } from './itwercs-mapping.service';
import { outcomeOf } from './itwercs-order-mapping';
import { ItwercsPlacedOrderService } from './itwercs-placed-order.service';
import { ItwercsCalculatedOrder, ItwercsSubmitAnswer, ItwercsSubmitOrder } from './itwercs-records';
import { reservedPayment } from './reserved-payment';

/**
 * Places the order. The card processor reserves the amount first, and then itwercs gets the order with that
 * payment. If something fails in between, the next try uses the reserved amount again, and first looks
 * whether the last one has placed the order after all.
 */
@Injectable({ providedIn: 'root' })
export class ItwercsPaymentService {
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);
  private readonly content = inject(ContentService);
  private readonly payments = inject(PaymentService);
  private readonly baskets = inject(ItwercsBasketService);
  private readonly placedOrders = inject(ItwercsPlacedOrderService);

  readonly submitPayment = (
    _orderID: string,
    card: CardDetails,
    _applyCents: number | null,
    _savePayment: boolean,
    token: string | null,
  ): Observable<Order> =>
    this.baskets.basket
      .prepare((order) => ({ ...order, orderReference: order.orderReference || crypto.randomUUID() }))
      .pipe(
        switchMap((order) => this.findEarlier(order)),
        switchMap((earlier) => (earlier ? of(earlier) : this.place(card, token))),
      );

  /**
   * A basket has no id yet. It may still be placed, in another tab or if the guest has reloaded the page before
   * the answer to the payment arrived.
   */
  readonly getOrderStatus = (orderID: string): Observable<Order> =>
    orderID
      ? this.placedOrders.getOrderStatus(orderID)
      : this.baskets.basket.getCurrentOrder().pipe(
          switchMap((order) => (order ? this.findEarlier(order) : of(null))),
          map((placed) => {
            if (!placed) throw new ProviderError('This order has not been placed.');
            return placed;
          }),
        );

  private findEarlier(order: Order): Observable<Order | null> {
    const placedID = this.baskets.basket.placedID();
    const found$ = placedID ? this.placedOrders.getOrderStatus(placedID) : this.findSent(order);
    return found$.pipe(
      map((placed) => placed && { ...placed, handoffType: order.handoffType }),
      tap((placed) => placed && this.close(placed)),
    );
  }

  /** An earlier try may have placed the order although its answer got lost. */
  private findSent(order: Order): Observable<Order | null> {
    if (!reservedPayment.maySucceed(order)) return of(null);
    const read = () => this.api.getOrderByReferenceID(order.orderReference!);
    return read().pipe(
      // The platform may not have reached itwercs for a moment, and a second order would be worse than a second look.
      switchMap((found) => (found ? of(found) : timer(1000).pipe(switchMap(read)))),
      map((found) => {
        if (!found) return null;
        const outcome = outcomeOf(found.Status);
        if (!outcome) throw new Error('itwercs has the order, but doesn’t tell whether it has taken it.');
        if (outcome === 'taken') return this.placedOrders.toOrder(found, order.location);
        reservedPayment.noteRefusal();
        return null;
      }),
      // Whoever refuses this look hasn't refused the order.
      catchError((cause) =>
        throwError(() => new ConfirmationLost(new Error('itwercs can’t be asked.', { cause }))),
      ),
    );
  }

  private place(card: CardDetails, token: string | null): Observable<Order> {
    return this.baskets.getExisting().pipe(
      switchMap(({ order }) =>
        this.reserve(order, card, token).pipe(
          switchMap((payment) =>
            this.toBody(card, payment).pipe(
              switchMap((body) => this.api.calculateOrderTotals(body)),
              switchMap(({ Order: calculated }) => this.send(calculated, order)),
              map((orderID) => toPlaced(order, orderID, payment)),
            ),
          ),
        ),
      ),
      tap((placed) => this.close(placed)),
    );
  }

  private reserve(order: Order, card: CardDetails, token: string | null): Observable<PaymentResponse> {
    const { totalCents, taxCents, tipCents } = order;
    const reserved = reservedPayment.find(order, card);
    if (reserved) return of(reserved);
    return this.payments.getService().pipe(
      switchMap(
        (processor) =>
          processor?.submitPaymentNewCard(
            // The processor adds tax and tip. A discount has to be taken off before.
            { ...order, subTotalCents: totalCents - taxCents - tipCents },
            1,
            this.mapping.cardDetailsToCreditCard(card),
            token ?? '',
          ) ?? of(null),
      ),
      map((response) => {
        if (!response) throw new ProviderError('This restaurant can’t take your card at the moment.');
        reservedPayment.keep(order, card, response);
        return response;
      }),
    );
  }

  private toBody(card: CardDetails, response: PaymentResponse): Observable<ItwercsSubmitOrder> {
    return this.baskets.getExisting().pipe(
      switchMap(({ order, destinationID }) => {
        const guest = this.mapping.cardDetailsToOVUser(card);
        const body = this.mapping.orderToItwercsSubmitOrder(order, destinationID, guest);
        return this.content
          .getTenderTypeFromCardBrand(this.mapping.paymentResponseToOrderPayment(response))
          .pipe(map((payment) => ({ ...body, Payments: [payment] })));
      }),
    );
  }

  /** Answers the order's id. */
  private send(calculated: ItwercsCalculatedOrder, { orderReference }: Order): Observable<VendorID> {
    reservedPayment.noteSent();
    return this.api.submitOrder(calculated).pipe(
      catchError((failure) => this.findAnswer(orderReference!, failure)),
      map(({ OrderStatus, OrderId }) => {
        if (outcomeOf(OrderStatus) === 'refused') throw new ProviderError(notTaken);
        return OrderId!;
      }),
      tap({ error: (failure) => isUnanswered(failure) || reservedPayment.noteRefusal() }),
    );
  }

  /** Without an answer the order may still be placed. It is looked up by the app's own reference. */
  private findAnswer(reference: string, failure: Failure): Observable<ItwercsSubmitAnswer> {
    if (!isUnanswered(failure)) throw failure;
    const read = () => this.api.getOrderByReferenceID(reference);
    return findOut(failure, read, (found) => !!outcomeOf(found?.Status), 12).pipe(
      map((found) => ({ OrderStatus: found!.Status, OrderId: found!.Id })),
      catchError(() => throwError(() => new ConfirmationLost(failure))),
    );
  }

  private close({ orderID, handoffType }: Order): void {
    this.baskets.basket.close(orderID);
    remembered.itwercsPlacedOrder.set({ orderID, handoffType });
    remembered.itwercsPayment.clear();
    remembered.itwercsBasket.clear();
  }
}

const notTaken = 'The restaurant could not take your order. Please try again.';

function toPlaced(order: Order, orderID: VendorID, { authAmount }: PaymentResponse): Order {
  const paidCents = toCents(authAmount);
  return {
    ...order,
    orderID: String(orderID),
    paidCents,
    balanceCents: Math.max(order.totalCents - paidCents, 0),
  };
}
