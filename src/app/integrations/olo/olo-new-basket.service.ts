/*
 * Creates, moves, edits and repeats baskets, and gives each result back as the app's order. Every
 * way begins with a call to Olo that answers with a basket, and later steps use that basket's ID,
 * so they run strictly one after the other. New, transferred and repeated baskets end in the
 * basket service's open, while editing and changing the location end in toOrder.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType, isSent } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { Observable, forkJoin, map, of, switchMap, tap } from 'rxjs';
import { OloAPIService } from './olo-api.service';
import { OloBasket } from './olo-basket-records';
import { OloBasketService, failIfOdd, toOloAddress } from './olo-basket.service';
import { OloLocationService } from './olo-location.service';
import { OloMappingService } from './olo-mapping.service';
import { OloOrder } from './olo-order-records';
import { OloReferralService } from './olo-referral.service';

/** All ways to start a basket. For members it takes their token, for guests null. */
@Injectable({ providedIn: 'root' })
export class OloNewBasketService {
  private readonly api = inject(OloAPIService);
  private readonly mapping = inject(OloMappingService);
  private readonly content = inject(ContentService);
  private readonly baskets = inject(OloBasketService);
  private readonly locations = inject(OloLocationService);
  private readonly referrals = inject(OloReferralService);
  private readonly toast = inject(ToastService);

  /**
   * The basket is created first because the address and the handoff are sent to its ID. The steps
   * pass on the latest basket, so the check for odd answers and the comparison of the handoff see
   * what Olo returned last. The referral is added at the end, when the order's ID is known.
   */
  start(
    authToken: string | null,
    location: string,
    handoffType: HandoffType,
    address?: DeliveryAddress,
  ): Observable<Order> {
    const mode = this.mapping.handoffTypeToHandoffType(handoffType);
    // An address given for a handoff that isn't sent, such as a pickup, is ignored.
    const destination = isSent(handoffType) ? address : undefined;
    // The early read of the restaurant has an empty error handler because RxJS would otherwise
    // report its failure as unhandled. Such a failure doesn't stop the basket from being created.
    return this.content.getLocationID(location).pipe(
      // The order will need its restaurant, which can be read meanwhile.
      tap((id) => this.locations.getLocation(id).subscribe({ error: () => {} })),
      switchMap((id) => this.api.createBasket(Number(id), authToken)),
      switchMap((basket) =>
        destination
          ? this.baskets.sendAddress(basket.id, handoffType, toOloAddress(destination, !!authToken))
          : of(basket),
      ),
      map(failIfOdd),
      // Sending the address of a delivery usually sets the handoff, too.
      switchMap((basket) =>
        handoffType === HandoffType.delivery && basket.deliverymode === mode
          ? of(basket)
          : this.api.setHandoffMethod(basket.id, mode),
      ),
      switchMap(this.baskets.open),
      tap(({ orderID }) => this.referrals.addTo(orderID)),
    );
  }

  /** Products that the other restaurant also sells are taken along. */
  readonly transferBasket = (orderID: string, location: string): Observable<Order> =>
    this.content.getLocationID(location).pipe(
      switchMap((id) => this.api.transferBasketToAnotherRestaurant(orderID, Number(id))),
      switchMap(({ basket, itemsnottransferred }) =>
        this.baskets.open(basket).pipe(tap(() => itemsnottransferred?.forEach(this.showMissing))),
      ),
    );

  /**
   * Takes the restaurant's ID directly, so there is no lookup through the content service as in
   * transferBasket.
   */
  readonly setOrderLocation = (_userID: string | null, locationID: string, orderID: string) =>
    this.api
      .transferBasketToAnotherRestaurant(orderID, Number(locationID))
      .pipe(switchMap(({ basket }) => this.baskets.toOrder(basket)));

  /** This turns the placed order back into a basket, so its new id must not get lost. */
  readonly editOrder = (orderID: string): Observable<Order> =>
    this.api.editOrder(orderID).pipe(
      map(failIfOdd),
      tap(({ id }) => remembered.oloBasketID.set(id)),
      switchMap(this.baskets.toOrder),
    );

  /**
   * The new basket and the previous order are requested together, because the previous order tells
   * where the food went. If either request fails, no order is returned. The basket is opened only
   * after its address and handoff are settled.
   */
  reorder(authToken: string | null, orderID: string, ignoreUnavailable: boolean): Observable<Order> {
    return forkJoin([
      this.api.createBasketFromPreviousOrder(authToken, orderID, ignoreUnavailable),
      this.api.checkOrderStatus(orderID),
    ]).pipe(
      switchMap(([basket, previous]) => this.sendWherePreviousWent(basket, previous)),
      switchMap(this.baskets.open),
    );
  }

  private sendWherePreviousWent(
    basket: OloBasket,
    { deliverymode, deliveryaddress }: OloOrder,
  ): Observable<OloBasket> {
    const handoffType = this.mapping.handoffTypeToHandoffTypeReverse(deliverymode);
    // Without an address, or with a handoff that isn't sent, the basket goes on just as Olo
    // created it.
    if (!deliveryaddress || !isSent(handoffType)) return of(basket);

    // The old address's ID is left out and isdefault is set to false, so repeating an order
    // doesn't mark its address as the default.
    const { id: _, ...address } = deliveryaddress;
    // The handoff is set after the address, and its answer is the basket that is passed on. The
    // previous order's mode is already in Olo's words and needs no translation.
    return this.baskets
      .sendAddress(basket.id, handoffType, { ...address, isdefault: false })
      .pipe(switchMap(() => this.api.setHandoffMethod(basket.id, deliverymode)));
  }

  /**
   * An arrow function, because it is handed to forEach without its object and still needs the
   * toast service.
   */
  private readonly showMissing = (name: string) =>
    this.toast.info(`${name} is not available at this location, it has been removed from your cart`);
}
