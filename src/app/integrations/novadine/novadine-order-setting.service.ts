/*
 * Every change reads the basket and its store, lays the new fields over the present ones, sends
 * the result and maps the reply to an order. The store has to be read first because times are
 * worked out from its services and sent as text on its clock. New and repeated orders and changes
 * of restaurant, handoff or address end in `open`, which also remembers the order's ID. Changes of
 * the time alone skip that step.
 */
import { Injectable, inject } from '@angular/core';
import { ContentService } from '@app/core/cms/content.service';
import { remembered } from '@app/core/storage/remembered';
import { getStateCodeFromZip } from '@app/core/utility/state-code';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { Observable, map, of, switchMap, tap } from 'rxjs';
import { NovadineAccountService } from './novadine-account.service';
import { NovadineAPIService } from './novadine-api.service';
import { NovadineBasketService, failIfOdd } from './novadine-basket.service';
import { NovadineAddress } from './novadine-customer-records';
import { NovadineMappingService } from './novadine-mapping.service';
import { NovadineOrder, NovadineOrderReply, NovadineOrderRequest } from './novadine-order-records';
import { getASAPReadyTime } from './novadine-ready-time';
import { NovadineStore } from './novadine-store-records';
import { fromOrderDateString, toOrderDateString } from './novadine-time';
import { splitStreet } from './split-street';

/**
 * Starts baskets, and changes their restaurant, handoff, address and time. NovaDine has one request for all
 * of that.
 */
@Injectable({ providedIn: 'root' })
export class NovadineOrderSettingService {
  private readonly api = inject(NovadineAPIService);
  private readonly mapping = inject(NovadineMappingService);
  private readonly content = inject(ContentService);
  private readonly account = inject(NovadineAccountService);
  private readonly baskets = inject(NovadineBasketService);

  /** Every basket starts as a pickup. */
  readonly startOrder = (userID: string | null, location: string): Observable<Order> => {
    // The store is loaded first, since the ready time depends on it. The guest login follows, and
    // just when there is no `userID`, so a failed store lookup creates no guest.
    const service_type_id = this.mapping.toServiceTypeID(HandoffType.pickup);
    return this.content.getLocationID(location).pipe(
      switchMap((id) => this.api.getStore(id)),
      switchMap((store) =>
        // Tables have no accounts, but the vendor needs a customer for every order.
        (userID ? of(userID) : this.account.logInAsGuest()).pipe(
          switchMap((customer_id) =>
            this.api.startOrUpdateOrder(false, {
              customer_id,
              ready_ts: toText(getASAPReadyTime(store, service_type_id), store),
              store_id: store.store_id,
              service_type_id,
            }),
          ),
        ),
      ),
      switchMap(this.open),
    );
  };

  /**
   * The store that `change` reads is still the former restaurant, so no time is worked out from
   * it: `dp_stamp` goes back as it came. `open` can be passed without a wrapper because it is an
   * arrow property and keeps its `this`.
   */
  readonly transferBasket = (orderID: string, location: string): Observable<Order> =>
    this.content.getLocationID(location).pipe(
      switchMap((store_id) =>
        this.change(orderID, ({ order, customer }) => ({
          customer_id: customer.customer_id,
          ready_ts: order.dp_stamp,
          store_id,
          is_time_bump: true,
        })),
      ),
      switchMap(this.open),
    );

  readonly setHandoffType = (
    orderID: string,
    userID: string | null,
    handoffType: HandoffType,
  ): Observable<Order> => {
    // Without a `userID` the spread below adds nothing, and `change` keeps the basket's own
    // customer.
    const service_type_id = this.mapping.toServiceTypeID(handoffType);
    return this.change(orderID, ({ order }, store) => ({
      ...(userID && { customer_id: userID }),
      ready_ts: toText(timeAfterChange(order, store, service_type_id), store),
      service_type_id,
    })).pipe(switchMap(this.open));
  };

  /** Every customer has addresses of their own. Whoever began the basket may be another one than now. */
  readonly setDispatchOrDeliveryAddress = (
    orderID: string,
    userID: string | null,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> => {
    const service_type_id = this.mapping.toServiceTypeID(handoffType);
    // The address must be saved for the same customer that the order request names. Without a
    // `userID`, that customer is looked up in the basket.
    const customerID$ = userID
      ? of(userID)
      : this.api.getOrderDetails(orderID).pipe(map(({ order }) => order.customer_id));
    // Saving comes before the change because the order refers to the address by the `address_id`
    // in the reply. If saving fails, the basket isn't touched.
    return customerID$.pipe(
      switchMap((customer_id) =>
        this.api.saveCustomerAddress(customer_id, toAddress(address, service_type_id)).pipe(
          switchMap(({ address_id }) =>
            this.change(orderID, ({ order }, store) => ({
              customer_id,
              address_id,
              ready_ts: toText(timeAfterChange(order, store, service_type_id), store),
              service_type_id,
              is_time_bump: true,
            })),
          ),
        ),
      ),
      switchMap(this.open),
    );
  };

  /**
   * The time is sent as given, without a check against the restaurant's earliest time.
   */
  readonly setTimePreference = (orderID: string, userID: string | null, time: Date): Observable<Order> =>
    this.change(orderID, (_, store) => ({
      ...(userID && { customer_id: userID }),
      ready_ts: toText(time, store),
      is_time_bump: true,
    })).pipe(switchMap(this.baskets.toOrder));

  readonly setTimePreferenceToASAP = (orderID: string, userID: string | null): Observable<Order> =>
    this.change(orderID, ({ order }, store) => {
      const suggested = fromOrderDateString(order.suggested_ready_time ?? '', store.timezone_offset_mins);
      // An invalid date has NaN as its time. In that case, as when the vendor suggests nothing
      // readable, the earliest time is worked out from the store and the basket's present service.
      const isReadable = !isNaN(suggested.getTime());
      const earliest = isReadable ? suggested : getASAPReadyTime(store, order.service_type_id);
      return {
        ...(userID && { customer_id: userID }),
        ready_ts: toText(earliest, store),
        is_time_bump: true,
      };
    }).pipe(switchMap(this.baskets.toOrder));

  /**
   * The past order supplies customer, restaurant and service, and the ready time is worked out
   * anew. This doesn't go through `change`, because that would send the past order's ID as
   * `order_id`, which means changing that order instead of basing a new one on it.
   */
  readonly reorderFromHistory = (
    _userID: string | null,
    _orderReference: string | null,
    orderID: string,
  ): Observable<Order> =>
    this.read(orderID).pipe(
      switchMap(([{ order, customer, restaurant }, store]) =>
        this.api.startOrUpdateOrder(true, {
          customer_id: String(customer.customer_id),
          ready_ts: toText(getASAPReadyTime(store, order.service_type_id), store),
          store_id: restaurant.store_id,
          service_type_id: order.service_type_id,
          base_order_id: String(order.order_id),
        }),
      ),
      switchMap(this.open),
    );

  /** Makes this the guest's basket once it is complete. If that fails, the guest keeps the former one. */
  private readonly open = (reply: NovadineOrderReply): Observable<Order> =>
    this.baskets.toOrder(reply).pipe(tap((order) => remembered.novadineOrderID.set(order.orderID)));

  /** The basket keeps everything that `toChange` doesn't name. */
  private change(
    orderID: string,
    toChange: (
      reply: NovadineOrderReply,
      store: NovadineStore,
    ) => Partial<NovadineOrderRequest> & Pick<NovadineOrderRequest, 'ready_ts'>,
  ): Observable<NovadineOrderReply> {
    // The spread comes last so that the fields from `toChange` win. To keep a value, leave its key
    // out, because a key set to undefined would overwrite it too. `ready_ts` has no fallback here,
    // so the type demands it. failIfOdd sees the reply before it is mapped to an order.
    return this.read(orderID).pipe(
      switchMap(([reply, store]) =>
        this.api.startOrUpdateOrder(true, {
          customer_id: reply.order.customer_id,
          order_id: reply.order.order_id,
          store_id: reply.restaurant.store_id,
          service_type_id: reply.order.service_type_id,
          ...toChange(reply, store),
        }),
      ),
      map(failIfOdd),
    );
  }

  /**
   * The requests run one after the other because the store's ID is in the order's reply. The
   * return type on the inner arrow keeps the pair a tuple, which would otherwise be inferred as an
   * array.
   */
  private read(orderID: string): Observable<[NovadineOrderReply, NovadineStore]> {
    return this.api
      .getOrderDetails(orderID)
      .pipe(
        switchMap((reply) =>
          this.api
            .getStore(reply.restaurant.store_id)
            .pipe(map((store): [NovadineOrderReply, NovadineStore] => [reply, store])),
        ),
      );
  }
}

/** A time that the guest has chosen stays if the new handoff can keep to it. "As soon as possible" stays that. */
function timeAfterChange(order: NovadineOrder, store: NovadineStore, serviceTypeID: number): Date {
  const time = fromOrderDateString(order.ready_time, store.timezone_offset_mins);
  const earliest = getASAPReadyTime(store, serviceTypeID);
  // Suppose the earliest pickup is 12:20 and the earliest delivery 12:50. Going to delivery, a
  // basket for 13:00 keeps its time, while 12:40 moves to 12:50. Going from delivery to pickup,
  // 12:50 is no later than the old earliest time, so it counts as ASAP and becomes 12:20. Without
  // this test it would stay at 12:50.
  const isChosen = time > getASAPReadyTime(store, order.service_type_id);
  return isChosen && time > earliest ? time : earliest;
}

/**
 * The offset must be that of the restaurant the order is for, since the text is read on its clock.
 */
function toText(time: Date, { timezone_offset_mins }: NovadineStore): string {
  return toOrderDateString(time, timezone_offset_mins);
}

/**
 * The street number is sent apart from the street's name. The state code is derived from the zip
 * code first, and the address's own state is just the fallback. The service type is saved along
 * with the address.
 */
function toAddress(address: DeliveryAddress, service_type_id: number): NovadineAddress {
  const { number, name } = splitStreet(address.address1);
  return {
    street_number: number,
    address1: name,
    address2: address.address2 || '',
    city: address.city,
    // Found addresses have the state's name.
    state_code: getStateCodeFromZip(address.zipCode) || address.state,
    postal_code: address.zipCode,
    return_details: 'return',
    service_type_id,
  };
}
