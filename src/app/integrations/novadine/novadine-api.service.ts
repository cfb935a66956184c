/*
 * Sends the app's requests to NovaDine and gives back typed answers. Paths, queries and bodies are
 * put together here, and the HTTP service carries them. Stores, menus, ways to pay and past orders
 * are cached. Two subjects in the class link writing to reading: when a request that changes the
 * customer, the cards or the saved orders succeeds, it fires one of them, and the cache that
 * depends on it is cleared.
 */
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { expecting } from '@app/core/network/expecting';
import { OutdatedMenu } from '@app/core/providers/outdated-menu';
import { currentTime } from '@app/core/time/current-time';
import { VendorID } from '@app/records/vendor-id';
import { Observable, Subject, map, pipe, tap } from 'rxjs';
import { expectingList } from '../expecting-list';
import { path, query } from '../vendor-path';
import {
  NovadineAddress,
  NovadineCustomer,
  NovadineLoyalty,
  NovadineProfile,
  NovadineRegistration,
  NovadineSavedCard,
} from './novadine-customer-records';
import { NovadineHttpService } from './novadine-http.service';
import {
  NovadineDiscount,
  NovadineItemsRequest,
  NovadineOrderReply,
  NovadineOrderRequest,
  NovadinePastOrder,
  NovadinePaymentMethod,
  NovadinePaymentReply,
  NovadinePaymentStatus,
} from './novadine-order-records';
import {
  NovadineDeliveryCheck,
  NovadineItemDetails,
  NovadineMenu,
  NovadineStore,
} from './novadine-store-records';
import { splitStreet } from './split-street';

/**
 * In milliseconds, so 5 * minute is 300,000.
 */
const minute = 60_000;

interface StoreQuery {
  storeID?: string;
  readyTimestamp?: string;
  streetNumber?: string;
  streetAddress?: string;
  latitude?: number;
  longitude?: number;
  city?: string;
  state?: string;
  zip?: string;
  serviceTypeID?: number;
  includeServiceSchedule?: boolean;
}

interface PastOrdersQuery {
  includeItemDetails?: boolean;
  onlySavedOrders?: boolean;
  onlyOpenOrders?: boolean;
  allOrders?: boolean;
}

/**
 * This runs inside the cached functions, so a store that comes from the cache keeps the time it
 * was fetched, not the time it was last asked for.
 */
const noteTime = (store: NovadineStore): NovadineStore => ({ ...store, readAt: currentTime() });
const noteTimes = (stores: NovadineStore[]) => stores.map(noteTime);

/**
 * An answer of null fails the check instead of throwing a TypeError, and an id of 0 or an empty
 * one counts as missing.
 */
const expectingCustomer = <T extends { customer_id: VendorID }>() =>
  expecting<T>((answer) => !!answer?.customer_id);

/** For answers that are a list, or null if it is empty. */
const orEmpty = <T>() =>
  pipe(
    expecting<T[] | null>((answer) => answer === null || Array.isArray(answer)),
    map((answer) => answer ?? []),
  );

const hasEntries = ({ length }: unknown[]) => length > 0;

/** One method for each of NovaDine's endpoints. */
@Injectable({ providedIn: 'root' })
export class NovadineAPIService {
  private readonly http = inject(NovadineHttpService);
  /**
   * Clears both menu caches, the base menu and the item details, so that neither outlives the
   * other when a menu is found to be outdated.
   */
  private readonly outdatedMenu = inject(OutdatedMenu);

  /** Customers have different saved cards to pay with. */
  private readonly customerChanged = new Subject<void>();
  /**
   * Fires once an order has been saved. Without it, the cached past orders could lack that order
   * for up to three minutes.
   */
  private readonly historyChanged = new Subject<void>();

  // Stores and menus

  readonly getAllStores = () =>
    this.http.get<NovadineStore[]>('/stores?all_stores=true', 'length').pipe(map(noteTimes));

  readonly getStores = cached(
    (asked: StoreQuery) =>
      this.http
        .get<NovadineStore[]>(
          '/stores' +
            query({
              store_id: asked.storeID,
              ready_ts: asked.readyTimestamp,
              street_number: asked.streetNumber,
              street_address: asked.streetAddress,
              latitude: asked.latitude,
              longitude: asked.longitude,
              city: asked.city,
              state: asked.state,
              postal_code: asked.zip,
              service_type_id: asked.serviceTypeID,
              service_schedule: asked.includeServiceSchedule,
            }),
          'length',
        )
        .pipe(map(noteTimes)),
    { maxAge: 5 * minute },
  );

  readonly getStore = cached(
    (storeID: string) =>
      this.http.get<NovadineStore>(path`/stores/${storeID}`, 'store_id').pipe(map(noteTime)),
    { maxAge: 15 * minute },
  );

  readonly getStoreDeliveryInfo = (
    storeID: string,
    zip: string | null,
    street: string,
    city: string | null,
    state: string | null,
  ) => {
    // NovaDine takes the house number and the name of the street as separate fields, so the single
    // line is split first.
    const { number, name } = splitStreet(street);
    return this.http.post<NovadineDeliveryCheck>(path`/stores/${storeID}/delivery-info`, {
      address: { postal_code: zip, street_number: number, street_address: name, city, state },
    });
  };

  /** A store has the same menu for every service. */
  readonly getStoreBaseMenu = cached(
    (storeID: string, _serviceTypeID: number) =>
      this.http.get<NovadineMenu[]>(
        path`/stores/${storeID}/menus` + query({ skip_pick_lists: true }),
        'length',
      ),
    { maxAge: 15 * minute, clearOn: this.outdatedMenu },
  );

  /**
   * Four ids make for a great many combinations, so the number of entries is limited as well as
   * their age.
   */
  readonly getStoreMenuCategoryItemDetails = cached(
    (storeID: string, menuID: string, categoryID: string, itemID: string) =>
      this.http.get<NovadineItemDetails>(
        path`/stores/${storeID}/menus/${menuID}/categories/${categoryID}/items/${itemID}`,
        'item_id',
      ),
    { maxAge: 15 * minute, maxCount: 100, clearOn: this.outdatedMenu },
  );

  // Orders

  /** NovaDine sees from the body whether an order is changed. */
  readonly startOrUpdateOrder = (_editMode: boolean, request: NovadineOrderRequest) =>
    this.http.post<NovadineOrderReply>('/orders/new', request);

  readonly getOrderDetails = (orderID: string) =>
    this.http.get<NovadineOrderReply>(path`/orders/${orderID}`, 'order');

  readonly updateOrder = (orderID: string, body: object) =>
    this.http.put<NovadineOrderReply>(path`/orders/${orderID}`, body);

  readonly addCouponToOrder = (orderID: string, body: { customer_id: string; coupon_code: string }) =>
    this.http.post<NovadineOrderReply>(path`/orders/${orderID}/coupon`, body);

  /**
   * The customer and the discount travel in the query, as this request is sent without a body.
   */
  readonly removeCouponFromOrder = (
    orderID: string,
    fields: { customer_id: VendorID; discount_id: VendorID },
  ) => this.http.delete<NovadineOrderReply>(path`/orders/${orderID}/coupon` + query(fields));

  /**
   * After a failure the line may be gone all the same. When it changes a line,
   * NovadineBasketService therefore reads the order again before it gives up.
   */
  readonly removeItemFromOrder = (orderID: string, orderItemID: string) =>
    this.http.delete<NovadineOrderReply>(path`/orders/${orderID}/items/${orderItemID}`);

  /**
   * Adds a line, be it a new dish or the replacement for a line that was just taken out. Sending
   * it twice can add the dish twice, so look at the order before repeating it.
   */
  readonly updateOrderItems = (orderID: string, body: NovadineItemsRequest) =>
    this.http.post<NovadineOrderReply>(path`/orders/${orderID}/items`, body);

  readonly retrieveAvailableLoyaltyDiscountsForOrder = (orderID: string) =>
    this.http
      .get<{ discounts?: NovadineDiscount[] | null }>(path`/orders/${orderID}/available_discounts`)
      .pipe(expectingList('discounts'));

  // Payment

  readonly getPaymentMethodsForOrder = cached(
    (orderID: string) =>
      this.http.get<NovadinePaymentMethod[]>(path`/orders/${orderID}/payment-methods`, 'length'),
    { clearOn: this.customerChanged },
  );

  /** Also for saved cards and cash. */
  readonly submitOrderPaymentUsingNewCard = (orderID: string, body: object) =>
    this.http.post<NovadinePaymentReply>(path`/orders/${orderID}/payment`, body);

  readonly checkPaymentStatus = (token: string, payProcID: string) =>
    this.http.get<NovadinePaymentStatus>(path`/orders/payment/${token}` + query({ pay_proc_id: payProcID }));

  // Customers

  readonly addToSavedOrders = (customerID: string, orderID: string) =>
    this.http
      .post(path`/customers/${customerID}/saved-orders`, { order_id: orderID })
      .pipe(tap(() => this.historyChanged.next()));

  /**
   * An empty list isn't kept, so a member's first order shows up the next time the list is asked
   * for, not minutes later. The null for an empty list has to be replaced inside the cached
   * function, because hasEntries reads the length.
   */
  readonly getPastOrders = cached(
    (customerID: string, options: PastOrdersQuery) =>
      this.http
        .get<NovadinePastOrder[] | null>(
          path`/customers/${customerID}/orders` +
            query({
              include_items: options.includeItemDetails,
              saved_orders: options.onlySavedOrders,
              open_orders: options.onlyOpenOrders,
              all_orders: options.allOrders,
            }),
        )
        .pipe(orEmpty()),
    { maxAge: 3 * minute, keepIf: hasEntries, clearOn: this.historyChanged },
  );

  /**
   * A success without a customer id counts as a failure. During registration, the account service
   * then reads the customer instead.
   */
  readonly updateCustomerInfo = (customerID: string, body: NovadineProfile) =>
    this.http.post<NovadineCustomer>(path`/customers/${customerID}`, body).pipe(expectingCustomer());

  readonly getCustomerInfo = (customerID: string) =>
    this.http.get<NovadineCustomer>(path`/customers/${customerID}`, 'customer_id');

  /**
   * Names no field to expect, unlike getCustomerInfo: the account service takes an answer without
   * a customer id to mean that nobody is signed in.
   */
  readonly getLoggedInCustomerInfo = () => this.http.get<NovadineCustomer>('/customers/me');

  /**
   * Three methods post to this address, and the body tells them apart: an email alone asks for a
   * link, an email with a new password changes it, and a token with a new password ends a reset.
   */
  readonly forgotPassword = (email: string) => this.http.post('/customers/password', { email, reset: true });

  readonly changePassword = (email: string, newPassword: string) =>
    this.http.post('/customers/password', { email, new_password: newPassword, reset: true });

  /**
   * The email isn't sent, since the token stands for the account. The account service passes null.
   */
  readonly resetPassword = (_email: string | null, newPassword: string, token: string) =>
    this.http.post('/customers/password', { new_password: newPassword, reset: false, token });

  /**
   * Doesn't fire customerChanged, as registering signs nobody in. The sign-in that follows does.
   */
  readonly registerNewCustomer = (body: NovadineRegistration) =>
    this.http.post<NovadineCustomer>('/customers/registration', body).pipe(expectingCustomer());

  readonly saveCustomerAddress = (customerID: VendorID, body: NovadineAddress) =>
    this.http
      .post<{ address_id: VendorID }>(path`/customers/${customerID}/addresses`, body)
      .pipe(expecting((answer) => !!answer?.address_id));

  /**
   * A sign-out that fails clears nothing, since the event is fired only on success.
   */
  readonly logOutCustomer = () =>
    this.http.delete('/customers/logout').pipe(tap(() => this.customerChanged.next()));

  readonly logInExistingCustomer = (username: string, password: string) =>
    this.enter('/customers/login', { username, password });

  readonly logInGuestCustomer = (source: string) => this.enter('/customers/guest', { source });

  readonly logInByForeignAuth = (username: string, password: string, provider: string) =>
    this.enter('/customers/login_by_foreign_auth', { provider, auth_info: { username, password } });

  readonly retrieveCustomerLoyaltyBalances = (customerID: VendorID) =>
    this.http.get<NovadineLoyalty>(path`/customers/${customerID}/loyalty`);

  readonly getSavedCards = (customerID: string) =>
    this.http.get<NovadineSavedCard[] | null>(path`/customers/${customerID}/saved-cards`).pipe(orEmpty());

  /**
   * The ways to pay are cached for each order and include saved cards, so without the event a
   * removed card could still be offered.
   */
  readonly removeFromSavedCards = (customerID: string, cardAccountID: VendorID) =>
    this.http
      .delete(path`/customers/${customerID}/saved-cards` + query({ cc_account_id: cardAccountID }))
      .pipe(tap(() => this.customerChanged.next()));

  /**
   * The account service hands on the value of ok, so a successful request can still report false.
   */
  readonly deleteUser = (customerID: string) =>
    this.http.delete<{ ok: boolean }>(path`/customers/${customerID}`);

  /** Answers the customer's id. */
  private enter(address: string, body: object): Observable<VendorID> {
    // All three ways to sign in, the guest's too, end here. An answer without an id fails before
    // the event, so it clears nothing. The event comes before the caller gets the id, so whatever
    // is asked next finds the new customer's ways to pay.
    return this.http.post<{ customer_id: VendorID }>(address, body).pipe(
      expectingCustomer(),
      map(({ customer_id }) => customer_id),
      tap(() => this.customerChanged.next()),
    );
  }
}
