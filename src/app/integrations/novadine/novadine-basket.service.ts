import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { Failure, aside, isVendorsRefusal, vendorMessage } from '@app/core/messages/vendor-failure';
import { findOut } from '@app/core/network/find-out';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { remembered } from '@app/core/storage/remembered';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, tap, throwError } from 'rxjs';
import { toCents } from '../to-cents';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineLocationService } from './novadine-location.service';
import { NovadineMappingService } from './novadine-mapping.service';
import { NovadineItemsRequest, NovadineOrder, NovadineOrderReply } from './novadine-order-records';

/** How often it is tried, once a second, to put a line back. */
const patience = 6;

/** Reads and changes baskets, which NovaDine calls orders, too. Every change answers the whole basket. */
@Injectable({ providedIn: 'root' })
export class NovadineBasketService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  private readonly content = inject(ContentService);
  private readonly locations = inject(NovadineLocationService);

  /** The new ids of lines that were changed or put back, by their old ones. The next change may have those. */
  private readonly renewedLines = new Map<string, string>();

  readonly toOrder = (reply: NovadineOrderReply): Observable<Order> => this.complete(reply);

  /** Its charges don't show that an order is placed if it cost nothing. */
  readonly toPlacedOrder = (reply: NovadineOrderReply): Observable<Order> => this.complete(reply, true);

  /** Adds the restaurant, the ways to pay and the brand's pictures to the order. */
  private complete(reply: NovadineOrderReply, isPlaced?: boolean): Observable<Order> {
    failIfOdd(reply);
    const order$ = forkJoin([
      this.locations.getStore(reply.restaurant.store_id),
      this.api.getPaymentMethodsForOrder(String(reply.order.order_id)),
    ]).pipe(
      map(([store, methods]) =>
        this.mapping.toOrder(reply, store, methods, reply.customer_location ?? null, isPlaced),
      ),
      switchMap((order) => this.content.getOrderItemsWithSlugsandImages(order)),
    );
    return aside(order$);
  }

  readonly getCurrentOrder = (): Observable<Order | null> =>
    defer(() => {
      const orderID = remembered.novadineOrderID.get();
      return orderID ? this.api.getOrderDetails(orderID).pipe(switchMap(this.toOrder)) : of(null);
    });

  /** There is nothing to validate before the payment. */
  readonly validateOrder = (): Observable<Order> =>
    this.getCurrentOrder().pipe(
      map((order) => {
        if (!order) throw new ProviderError('Please start an order first.');
        return order;
      }),
    );

  readonly clearOrder = (): Observable<null> =>
    defer(() => {
      remembered.novadineOrderID.clear();
      return of(null);
    });

  readonly returnToOrder = (orderID: string): Observable<null> =>
    defer(() => {
      remembered.novadineOrderID.set(orderID);
      return of(null);
    });

  readonly addToOrder = (item: OrderItem, orderID: string, userID: string | null): Observable<Order> =>
    this.api
      .updateOrderItems(orderID, this.mapping.getUpdateOrderRequest(item, userID, item.quantity))
      .pipe(switchMap(this.toOrder));

  /** A line can't be changed. It is taken out, and a new one is added. */
  readonly updateBasketItem = (
    item: OrderItem,
    orderID: string,
    _userID: string | null,
    quantity: number,
  ): Observable<Order> =>
    this.api.getOrderDetails(orderID).pipe(
      switchMap((before) => {
        const customerID = String(before.customer.customer_id);
        const changed = this.lineOf(item);
        const add = (line: OrderItem, count: number) =>
          this.addLine(before, orderID, this.mapping.getUpdateOrderRequest(line, customerID, count));
        return this.takeOut(item, orderID, before).pipe(
          switchMap(() => add(item, quantity)),
          tap((now) => this.renew(changed, newLine(before, now))),
          catchError((failure) =>
            this.putBack(before, orderID, item, (line) => add(line, line.quantity)).pipe(
              catchError((refusal) =>
                throwError(() => (isVendorsRefusal(refusal) ? takenOut(item, refusal) : failure)),
              ),
              switchMap(() => throwError(() => failure)),
            ),
          ),
        );
      }),
      switchMap(this.toOrder),
    );

  readonly removeFromOrder = (item: OrderItem, orderID: string): Observable<Order> =>
    this.api.removeItemFromOrder(orderID, this.lineOf(item)).pipe(switchMap(this.toOrder));

  /** The tip is in dollars. Fractions of a cent are dropped. */
  readonly setTip = (_userID: string | null, orderID: string, tipAmount: number): Observable<Order> =>
    this.api.getOrderDetails(orderID).pipe(
      switchMap(({ order }) =>
        this.update(order, order.comments_to_restaurant ?? '', toWholeCents(tipAmount)),
      ),
      switchMap(this.toOrder),
    );

  /** The restaurant reads the table's number beside the order, since saved cards don't name it. */
  nameTable(order: NovadineOrder): Observable<unknown> {
    const table = remembered.tableNumber.get();
    return table ? this.update(order, `Table: ${table}`, order.charges.tip_cents) : of(null);
  }

  /** The vendor takes a comment only together with the tip. */
  private update({ order_id }: NovadineOrder, comment: string, tipCents: number) {
    return this.api.updateOrder(String(order_id), {
      order: { comments_to_restaurant: comment, message: '', charges: { tip_cents: tipCents } },
    });
  }

  private lineOf({ orderItemID }: OrderItem): string {
    let id = String(orderItemID);
    while (this.renewedLines.has(id)) id = this.renewedLines.get(id)!;
    return id;
  }

  private renew(old: string, line: string | undefined): void {
    if (line) this.renewedLines.set(old, line);
  }

  /** Fails if another tab has changed the line, which is a new one then. */
  private takeOut(item: OrderItem, orderID: string, before: NovadineOrderReply): Observable<unknown> {
    const line = this.lineOf(item);
    return this.api.removeItemFromOrder(orderID, line).pipe(
      catchError((failure) =>
        findOut(
          failure,
          () => this.api.getOrderDetails(orderID),
          (now) => hasLine(before, line) && !hasLine(now, line),
        ),
      ),
    );
  }

  /** If the request fails, the basket may have the new line all the same. */
  private addLine(
    before: NovadineOrderReply,
    orderID: string,
    request: NovadineItemsRequest,
  ): Observable<NovadineOrderReply> {
    return this.api.updateOrderItems(orderID, request).pipe(
      map(failIfOdd),
      catchError((failure) =>
        findOut(
          failure,
          () => this.api.getOrderDetails(orderID),
          (now) => !!newLine(before, now),
        ),
      ),
    );
  }

  /** The guest would lose the dish, so this goes on for a while if the vendor can't be reached. */
  private putBack(
    before: NovadineOrderReply,
    orderID: string,
    item: OrderItem,
    add: (line: OrderItem) => Observable<NovadineOrderReply>,
  ): Observable<unknown> {
    const lineID = this.lineOf(item);
    return this.api.getOrderDetails(orderID).pipe(
      switchMap((now) => {
        const line = before.order.items?.find(({ order_item_id }) => String(order_item_id) === lineID);
        if (!line || hasLine(now, lineID)) return of(null);
        const isBack = !!newLine(before, now);
        return (isBack ? of(now) : add(this.mapping.toOrderItem(line))).pipe(
          map((restored) => this.renew(lineID, newLine(before, restored))),
        );
      }),
      retryWithDelay(1000, patience, isVendorsRefusal),
    );
  }
}

/** The restaurant no longer sells the dish as it was in the basket either. */
function takenOut({ name }: OrderItem, refusal: Failure): Failure {
  const text = `“${name}” had to be taken out of your order. ${vendorMessage(refusal) ?? ''}`;
  return markRefusal(refusal, { kind: 'other', text });
}

const linesOf = ({ order }: NovadineOrderReply) =>
  order.items?.map(({ order_item_id }) => String(order_item_id)) ?? [];

const hasLine = (reply: NovadineOrderReply, line: string) => linesOf(reply).includes(line);

/** The line that wasn't in the basket before. */
function newLine(before: NovadineOrderReply, now: NovadineOrderReply): string | undefined {
  return linesOf(now).find((line) => !hasLine(before, line));
}

/** Drops what is less than a cent. 2.3 * 100 is a little less than 230. */
function toWholeCents(dollars: number): number {
  return Math.floor(toCents(dollars * 100) / 100);
}

/** A server in trouble can send any answer with a status of success. */
export function failIfOdd(reply: NovadineOrderReply): NovadineOrderReply {
  if (!reply?.order?.order_id) throw new Error('NovaDine answered without an order.');
  return reply;
}
