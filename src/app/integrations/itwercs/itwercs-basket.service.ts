/*
 * Keeps the guest's basket on the app's side and asks itwercs for the amounts when they are
 * needed. Changes go to the LocalBasketService; where a restaurant is involved, it is looked up
 * first, because the basket takes the whole Location and not its id. validateOrder sends the
 * basket with its destination number to be calculated and writes the answered amounts back into
 * it. Parameters with an underscore go unused, since there is one local basket and no order or
 * user id to find it by.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { remembered } from '@app/core/storage/remembered';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { Observable, catchError, map, of, retry, switchMap } from 'rxjs';
import { LocalBasketService } from '../local-basket.service';
import { readySoon } from '../ready-soon';
import { toCents } from '../to-cents';
import { ItwercsAPIService } from './itwercs-api.service';
import { ItwercsLocationService } from './itwercs-location.service';
import { ItwercsMappingService } from './itwercs-mapping.service';
import { ItwercsCalculatedOrder } from './itwercs-records';

/** itwercs knows no baskets. It only calculates what they cost. */
@Injectable({ providedIn: 'root' })
export class ItwercsBasketService {
  private readonly api = inject(ItwercsAPIService);
  private readonly mapping = inject(ItwercsMappingService);
  private readonly content = inject(ContentService);
  private readonly locations = inject(ItwercsLocationService);

  /**
   * The basket's state lives here and in `remembered.itwercsBasket`, not in this service.
   */
  readonly basket = new LocalBasketService(remembered.itwercsBasket);

  readonly startOrder = (
    _userID: string | null,
    location: string,
    handoffType: HandoffType,
    tableNumber?: string,
  ): Observable<Order> =>
    this.locations
      .getLocation(location)
      .pipe(switchMap((restaurant) => this.basket.startOrder(restaurant, handoffType, tableNumber)));

  readonly transferBasket = (_orderID: string, location: string): Observable<Order> =>
    this.locations
      .getLocation(location)
      .pipe(switchMap((restaurant) => this.basket.transferBasket(restaurant)));

  readonly setOrderLocation = (_userID: string | null, locationID: string): Observable<Order> =>
    this.locations
      .getLocation(locationID)
      .pipe(switchMap((restaurant) => this.basket.setOrderLocation(restaurant)));

  /**
   * The new quantity is saved first. If the order already has a tax or a coupon, withNewTax then
   * has it calculated again; should that fail, the guest still gets the changed order, with its
   * earlier amounts.
   */
  readonly updateBasketItem = (
    item: OrderItem,
    _orderID: string,
    _userID: string | null,
    quantity: number,
  ): Observable<Order> => this.basket.updateBasketItem(item, quantity).pipe(switchMap(this.withNewTax));

  readonly removeFromOrder = (item: OrderItem): Observable<Order> =>
    this.basket.removeFromOrder(item).pipe(switchMap(this.withNewTax));

  /**
   * Doesn't ask itwercs for new amounts. getExisting looks up the destination for the new handoff
   * when the order is next calculated.
   */
  readonly setHandoffType = (_orderID: string, _userID: string | null, handoffType: HandoffType) =>
    this.basket.setHandoffType(handoffType);

  readonly setTimePreference = (_orderID: string, _userID: string | null, time: Date): Observable<Order> =>
    this.basket.setTimePreference(time);

  /**
   * Hands over the lookup itself. That works without binding because getLocation is an arrow
   * function.
   */
  readonly setTimePreferenceToASAP = (): Observable<Order> =>
    this.basket.makeSoon(this.locations.getLocation);

  readonly setSpecialInstructions = (_orderID: string, text: string | null): Observable<Order> =>
    this.basket.setSpecialInstructions(text);

  /**
   * Calculates in any case, even if the order has no tax yet, and a failed calculation reaches the
   * caller, unlike in withNewTax.
   */
  readonly setTip = (_userID: string | null, _orderID: string, tip: number): Observable<Order> =>
    this.basket.setTip(tip).pipe(switchMap(this.validateOrder));

  /**
   * If a step up to the calculation fails, `renew` gets the failure and decides whether there is a
   * second and last try. The amounts are written after `retry`, so a failure while writing them
   * doesn't send the order again.
   */
  readonly validateOrder = (): Observable<Order> =>
    this.getExisting().pipe(
      switchMap(({ order, destinationID }) =>
        this.api.calculateOrderTotals(this.mapping.orderToItwercsSubmitOrder(order, destinationID)),
      ),
      retry({ count: 1, delay: (refusal) => this.basket.renew(refusal) }),
      switchMap(({ Order: amounts }) => this.basket.change((order) => withAmounts(order, amounts))),
    );

  /** Guests can change their order at the checkout, where they have already seen the tax. */
  private readonly withNewTax = (order: Order): Observable<Order> =>
    order.taxCents || order.appliedCouponCents
      ? this.validateOrder().pipe(catchError(() => of(order)))
      : of(order);

  /** Also answers the vendor's number for the basket's handoff. Fails if there is no basket. */
  getExisting(): Observable<{ order: Order; destinationID: number }> {
    return this.basket.getCurrentOrder().pipe(
      switchMap((order) => {
        // Thrown inside switchMap, this reaches subscribers as a failed observable, not as an
        // exception at the call.
        if (!order) throw new ProviderError('Please start an order first.');
        return this.content.getDestinationId(order).pipe(map((destinationID) => ({ order, destinationID })));
      }),
    );
  }
}

/**
 * Leaves the given order as it is and answers a copy. With 2150 cents in total and 500 paid, the
 * balance is 1650. For an order that is wanted as soon as possible, the fields from readySoon come
 * last and so replace the older ones; otherwise `false` is spread, which adds nothing.
 */
function withAmounts(order: Order, amounts: ItwercsCalculatedOrder): Order {
  const totalCents = toCents(amounts.GrandTotal);
  const paidCents = toCents(amounts.PaymentTotal);
  return {
    ...order,
    appliedCouponCents: toCents(amounts.DiscountTotal),
    taxCents: toCents(amounts.TaxTotal),
    subTotalCents: toCents(amounts.SubTotal),
    totalCents,
    paidCents,
    balanceCents: totalCents - paidCents,
    ...(order.isASAP && readySoon(order.location)),
  };
}
