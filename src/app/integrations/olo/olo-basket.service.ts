import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { aside, isUnanswered } from '@app/core/messages/vendor-failure';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { hasTimedOut } from '@app/core/network/time-limit.interceptor';
import { remembered } from '@app/core/storage/remembered';
import { AddUpsellsBody } from '@app/records/add-upsells-body';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { VendorID } from '@app/records/vendor-id';
import { Observable, catchError, defer, forkJoin, map, of, switchMap, tap, throwError } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloBasket, OloBillingScheme, OloDeliveryAddress } from './olo-basket-records';
import { OloLocationService } from './olo-location.service';
import { OloMappingService } from './olo-mapping.service';
import { OloOrder } from './olo-order-records';

/** Reads and changes baskets. Every change answers the whole basket. */
@Injectable({ providedIn: 'root' })
export class OloBasketService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly content = inject(ContentService);
  private readonly locations = inject(OloLocationService);

  /** Adds the restaurant, the ways to pay and the brand's pictures to the basket. */
  readonly toOrder = (basket: OloBasket): Observable<Order> => {
    failIfOdd(basket);
    const order$ = forkJoin([
      this.locations.getLocation(String(basket.vendorid)),
      this.getBillingSchemes(basket.id),
    ]).pipe(
      map(([location, schemes]) => this.mapping.createBasketResponseToOrder(basket, location, schemes)),
      switchMap((order) => this.content.getOrderItemsWithSlugsandImages(order)),
    );
    return aside(order$);
  };

  /** The ways to pay. There may be none yet, for example before a delivery has its address. */
  getBillingSchemes(basketID: string): Observable<OloBillingScheme[]> {
    return this.api
      .getAllBillingSchemesAndAccounts(basketID)
      .pipe(map(({ billingschemes }) => billingschemes ?? []));
  }

  /** Makes this the guest's basket once it is complete. If that fails, the guest keeps the former one. */
  readonly open = (basket: OloBasket): Observable<Order> =>
    this.toOrder(basket).pipe(tap(() => remembered.oloBasketID.set(basket.id)));

  readonly getCurrentOrder = (): Observable<Order | null> =>
    defer(() => {
      const basketID = remembered.oloBasketID.get();
      return basketID ? this.api.getBasket(basketID).pipe(switchMap(this.toOrder)) : of(null);
    });

  readonly returnToOrder = (orderID: string, groupOrderID?: string): Observable<null> =>
    defer(() => {
      remembered.oloBasketID.set(orderID);
      if (groupOrderID) remembered.oloGroupID.set(groupOrderID);
      return of(null);
    });

  readonly clearOrder = (): Observable<null> =>
    defer(() => {
      remembered.oloBasketID.clear();
      return of(null);
    });

  readonly validateOrder = (_userID: string | null, _locationID: string, orderID: string) =>
    this.api.validateBasket(orderID, true).pipe(
      switchMap(({ basketid }) => this.api.getBasket(basketid ?? orderID)),
      switchMap(this.toOrder),
    );

  readonly addToOrder = (item: OrderItem, orderID: string) =>
    this.api
      .addProductsToBasket(orderID, this.mapping.orderItemToAddProductsBody(item))
      .pipe(tap(failIfRefused), switchMap(this.toOrder));

  readonly updateBasketItem = (item: OrderItem, orderID: string, _userID: string | null, quantity: number) =>
    this.api
      .updateProductsInBasket(orderID, this.mapping.orderItemToAddProductsBody(item, quantity))
      .pipe(tap(failIfRefused), switchMap(this.toOrder));

  readonly removeFromOrder = (item: OrderItem, orderID: string) =>
    this.api.removeProductFromBasket(orderID, Number(item.orderItemID)).pipe(switchMap(this.toOrder));

  readonly addProviderUpsell = (orderID: string, body: AddUpsellsBody) =>
    this.api.addUpsellItemsToBasket(orderID, body).pipe(
      switchMap(this.toOrder),
      // Callers recognise a lost answer by its status, so that error stays unchanged.
      catchError((error) => throwError(() => (isUnanswered(error) ? error : this.mapping.oloError(error)))),
    );

  /** The handoff can also be given by name. */
  readonly setHandoffType = (orderID: string, _userID: string | null, handoffType: HandoffType | string) => {
    const mode =
      typeof handoffType === 'string'
        ? this.mapping.handoffTypeToString(handoffType)
        : this.mapping.handoffTypeToHandoffType(handoffType);
    return this.api.setHandoffMethod(orderID, mode).pipe(switchMap(this.toOrder));
  };

  /**
   * For deliveries by the restaurant's own drivers or by a courier. If the answer is lost, the address is sent once
   * more, since the basket of a pickup doesn't show whether it has arrived.
   */
  sendAddress(basketID: string, handoffType: HandoffType, address: OloDeliveryAddress) {
    const sending =
      handoffType === HandoffType.delivery
        ? this.api.setBasketDeliveryAddress(basketID, address)
        : this.api.setBasketDispatchAddress(basketID, address);
    return sending.pipe(retryWithDelay(1000, 1, (failure) => !isUnanswered(failure) || hasTimedOut(failure)));
  }

  readonly setBasketCustomfield = (orderID: string, customFieldID: VendorID, value: string) =>
    this.api.setBasketCustomFieldValue(orderID, customFieldID, value).pipe(switchMap(this.toOrder));

  readonly setTip = (_userID: string | null, orderID: string, dollars: number) =>
    this.api.setTip(orderID, dollars).pipe(switchMap(this.toOrder));

  readonly addDonation = (orderID: string, donationID: VendorID, dollars: number) =>
    this.api.addDonation(orderID, donationID, dollars).pipe(switchMap(this.toOrder));

  readonly addCoupon = (orderID: string, code: string) =>
    this.api.applyCoupon(orderID, code).pipe(switchMap(this.toOrder));

  readonly removeCoupon = (orderID: string) => this.api.removeCoupon(orderID).pipe(switchMap(this.toOrder));
}

/** In a member's order the address need not belong to the account. */
export function toOloAddress(address: DeliveryAddress, isMember: boolean): OloDeliveryAddress {
  return {
    ...(!isMember && { id: 0 }),
    streetaddress: address.address1,
    building: address.address2 || null,
    city: address.city,
    zipcode: address.zipCode,
    isdefault: false,
    specialinstructions: address.specialInstructions || null,
  };
}

/**
 * A server in trouble can send any answer. If it isn't a basket or an order, it counts as no answer at all,
 * since the request may still have been carried out.
 */
export function failIfOdd<T extends OloBasket | OloOrder>(answer: T): T {
  if (!answer?.id || !answer.vendorid || typeof answer.total !== 'number') {
    throw new Error('Olo answered neither with a basket nor with an order.');
  }
  return answer;
}

function failIfRefused({ errors }: OloBasket): void {
  if (errors?.length) {
    throw new ProviderError(errors.map(({ message }) => message).join(' '));
  }
}
