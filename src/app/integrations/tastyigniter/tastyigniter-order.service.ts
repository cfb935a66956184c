/*
 * Keeps the guest's basket locally and sends it to the restaurant only on submission. Changes to
 * the basket go straight to LocalBasketService, after a look-up where a location is needed.
 * Submitting prepares the basket, posts it, confirms the new order by its id, and closes the
 * basket last. Between posting and confirming, the order is remembered as unconfirmed. The next
 * submission and findPlaced both read that record, so an order that was posted but not confirmed
 * can be picked up again, even after a reload.
 */
import { Injectable, inject } from '@angular/core';
import { isUnanswered, isVendorsRefusal } from '@app/core/messages/vendor-failure';
import { retryWithDelay } from '@app/core/network/retry-with-delay';
import { remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { ConfirmationLost } from '@app/records/confirmation-lost';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OrderChanged, isSameOrder } from '@app/records/order-changed';
import { OrderItem } from '@app/records/order-item';
import { ProviderError } from '@app/records/provider-error';
import { VendorID } from '@app/records/vendor-id';
import { Observable, catchError, map, of, switchMap, tap, throwError } from 'rxjs';
import { LocalBasketService } from '../local-basket.service';
import { OloSessionService } from '../olo/olo-session.service';
import { TastyIgniterAPIService } from './tastyigniter-api.service';
import { TastyIgniterLocationService } from './tastyigniter-location.service';
import { TastyIgniterMappingService } from './tastyigniter-mapping.service';

/** The basket, which the restaurant gets when the guest places the order. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterOrderService {
  private readonly api = inject(TastyIgniterAPIService);
  private readonly mapping = inject(TastyIgniterMappingService);
  private readonly locations = inject(TastyIgniterLocationService);
  private readonly session = inject(OloSessionService);
  /**
   * Made here rather than injected, so the basket is kept in the store that is passed in.
   */
  private readonly basket = new LocalBasketService(remembered.tastyIgniterBasket, false);

  readonly getCurrentOrder = () => this.basket.getCurrentOrder();

  /**
   * The unconfirmed order is forgotten only once the basket has been cleared. If clearing fails,
   * the record stays.
   */
  readonly clearOrder = () =>
    this.basket.clearOrder().pipe(tap(() => remembered.tastyIgniterUnconfirmed.clear()));

  /**
   * The basket needs the whole location record, so the look-up comes first. If it fails, the
   * basket isn't touched.
   */
  readonly startOrder = (
    _userID: string | null,
    location: string,
    handoffType: HandoffType,
    tableNumber?: string,
  ): Observable<Order> =>
    this.findLocation(location).pipe(
      switchMap((found) => this.basket.startOrder(found, handoffType, tableNumber)),
    );

  readonly transferBasket = (_orderID: string, location: string): Observable<Order> =>
    this.findLocation(location).pipe(switchMap((found) => this.basket.transferBasket(found)));

  readonly setOrderLocation = (_userID: string | null, locationID: string): Observable<Order> =>
    this.findLocation(locationID).pipe(switchMap((found) => this.basket.setOrderLocation(found)));

  /** Only fails if the order can't be placed any more. */
  readonly validateOrder = (): Observable<Order> => this.basket.change((order) => order);

  readonly addToOrder = (item: OrderItem) => this.basket.addToOrder(item);

  readonly updateBasketItem = (
    item: OrderItem,
    _orderID: string,
    _userID: string | null,
    quantity: number,
  ): Observable<Order> => this.basket.updateBasketItem(item, quantity);

  readonly removeFromOrder = (item: OrderItem) => this.basket.removeFromOrder(item);

  readonly setHandoffType = (_orderID: string, _userID: string | null, handoffType: HandoffType) =>
    this.basket.setHandoffType(handoffType);

  readonly setDispatchOrDeliveryAddress = (
    _orderID: string,
    _userID: string | null,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> => this.basket.setDispatchOrDeliveryAddress(address, handoffType);

  readonly setSpecialInstructions = (_orderID: string, instructions: string | null) =>
    this.basket.setSpecialInstructions(instructions);

  readonly setTimePreference = (_orderID: string, _userID: string | null, time: Date) =>
    this.basket.setTimePreference(time);

  /**
   * The look-up is handed over as a function, so the basket itself can ask for the location it
   * needs.
   */
  readonly setTimePreferenceToASAP = () => this.basket.makeSoon(this.locations.getLocation);

  readonly setTip = (_userID: string | null, _orderID: string, tip: number) => this.basket.setTip(tip);

  readonly setBasketCustomfield = (_orderID: string, id: VendorID, value: string) =>
    this.basket.setBasketCustomfield(id, value);

  /** The guest pays at the restaurant. */
  readonly submitPayment = (_orderID: string, card: CardDetails): Observable<Order> =>
    this.basket.prepare().pipe(
      switchMap((basket) => {
        // If only the confirmation of the last try failed, the restaurant has the order already.
        const unconfirmed = remembered.tastyIgniterUnconfirmed.get();
        // Going on with the remembered id keeps a second try from placing a second order. A basket
        // that no longer matches the remembered one is posted as a new order.
        return unconfirmed && isSameOrder(unconfirmed, basket)
          ? of(unconfirmed.orderID)
          : this.post(basket, card);
      }),
      switchMap((orderID) => this.confirm(orderID)),
      switchMap((orderID) => this.validateOrder().pipe(map((basket) => ({ ...basket, orderID })))),
      tap(({ orderID }) => this.basket.close(orderID)),
    );

  /** The id of the order that was made of this basket, maybe in another tab. */
  readonly placedID = () => this.basket.placedID();

  /**
   * If the answer to the confirmation got lost, or the guest has reloaded the page before it arrived, the
   * order may be placed. Confirming it once more makes that certain.
   */
  readonly findPlaced = (): Observable<Order> =>
    this.validateOrder().pipe(
      switchMap((basket) => {
        // Both records must fit before anything is confirmed: the paid basket has to be this one,
        // and the unconfirmed order has to match what is in it.
        const isPaying = remembered.paidBasketID.get() === basket.orderID;
        const unconfirmed = remembered.tastyIgniterUnconfirmed.get();
        if (!isPaying || !unconfirmed || !isSameOrder(unconfirmed, basket)) {
          // Thrown inside switchMap, so callers get it as a failure of the observable.
          throw new ProviderError('This order has not been placed yet.');
        }
        // The remembered order already carries the restaurant's id, so it can be returned as it
        // is. The basket is closed only after the confirmation has succeeded, so after a failure
        // this can be called again.
        return this.api.confirmOrder(unconfirmed.orderID).pipe(map(() => unconfirmed));
      }),
      tap(({ orderID }) => this.basket.close(orderID)),
    );

  private findLocation(location: string) {
    // getID comes first because getLocation takes the id, while callers may pass another name of
    // the location.
    return this.locations
      .getID(location)
      .pipe(switchMap((locationID) => this.locations.getLocation(locationID)));
  }

  private post(basket: Order, card: CardDetails): Observable<string> {
    // The earliest time has moved on while the guest was choosing.
    const current$ = basket.isASAP ? this.basket.setTimePreference('asap') : of(basket);
    // There are two submissions at the most. If the first fails, renew gets the failure and either
    // fails itself or returns a renewed basket, which is sent once more. The prices are compared
    // before that second send, so a changed price stops it. A failure of the second send goes to
    // the caller.
    return current$.pipe(
      switchMap((current) =>
        this.send(current, card).pipe(
          catchError((refusal) =>
            this.basket.renew(refusal).pipe(
              tap((renewed) => expectSamePrices(current, renewed)),
              switchMap((renewed) => this.send(renewed, card)),
            ),
          ),
        ),
      ),
    );
  }

  private send(basket: Order, card: CardDetails): Observable<string> {
    // The basket passed in must be the one that is remembered below, so a renewed basket has to
    // come in as the argument.
    return this.api.submitOrder(this.mapping.basketToOrderSubmission(basket, card)).pipe(
      // An order whose id didn't arrive can't be looked up.
      catchError(asLost),
      map(({ data }) => String(data.id)),
      tap((orderID) => {
        // Both records are written as soon as the id is known and before the confirmation starts,
        // since that may fail or be cut off by a reload.
        this.session.storePlacedOrder(orderID);
        // The copy carries the restaurant's id in place of the basket's. submitPayment and
        // findPlaced confirm by this id, and compare the rest with isSameOrder.
        remembered.tastyIgniterUnconfirmed.set({ ...basket, orderID });
      }),
    );
  }

  /** It does no harm to confirm an order twice, so only the restaurant's own refusal ends this. */
  private confirm(orderID: string): Observable<string> {
    // Each failure but a refusal is tried again after a pause. The id is passed on at the end
    // because submitPayment puts it on the order it returns.
    return this.api.confirmOrder(orderID).pipe(
      retryWithDelay(1000, 6, isVendorsRefusal),
      catchError((cause) => {
        // A refusal is passed on unchanged, so the guest can read the restaurant's own words.
        // Other failures leave open whether the order was confirmed, and ConfirmationLost says so,
        // with the last failure as its cause. In both cases the order stays remembered as
        // unconfirmed.
        throw isVendorsRefusal(cause)
          ? cause
          : new ConfirmationLost(new Error('The order isn’t confirmed yet.', { cause }));
      }),
      map(() => orderID),
    );
  }
}

/** Guests only pay what they have seen. */
function expectSamePrices(seen: Order, now: Order): void {
  // Lines are compared by their position, so the renewed basket must have them in the same number
  // and order. A line seen at 1200 cents that now costs 1250 is found here.
  const other = now.items.find(({ totalCents }, index) => totalCents !== seen.items[index].totalCents);
  // The error takes the renewed basket along, so the new prices are at hand where it is caught.
  // Only the first line that differs is named.
  if (other) throw new OrderChanged(now, `“${other.name}” has another price now.`);
}

function asLost(failure: Error): Observable<never> {
  // Without an answer the order may have arrived all the same, so the failure becomes
  // ConfirmationLost. Others stay as they are, for renew to judge.
  return throwError(() => (isUnanswered(failure) ? new ConfirmationLost(failure) : failure));
}
