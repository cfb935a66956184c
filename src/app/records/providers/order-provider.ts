import { Observable } from 'rxjs';
import { AddUpsellsBody } from '../add-upsells-body';
import { CardDetails } from '../card-details';
import { DeliveryAddress } from '../delivery-address';
import { DeliveryCheck } from '../delivery-check';
import { DeliveryStatus } from '../delivery-status';
import { GiftCardBalance } from '../gift-card-balance';
import { GroupOrder } from '../group-order';
import { HandoffType } from '../handoff-type';
import { Location } from '../location';
import { Menu } from '../menu';
import { Order } from '../order';
import { OrderItem } from '../order-item';
import { Product } from '../product';
import { SavedCard } from '../saved-card';
import { SSOLogin } from '../sso-login';
import { Upsells } from '../upsells';
import { VendorID } from '../vendor-id';
import { Provider } from './provider-keys';

/**
 * The operations of an ordering vendor. Each answers once or fails. It starts when somebody subscribes, and
 * again for each further subscriber, so that a failed one can be repeated. `location` is the vendor's id of
 * the restaurant or the slug, `locationID` only the id; `orderID` is the basket's id until the order is
 * placed; `userID` is null if no member is signed in.
 */
export interface OrderProvider extends Provider {
  // Locations
  getLocations(withHours: boolean): Observable<Location[]>;
  getLocation(locationID: string): Observable<Location>;
  getLocationBySlug(slug: string): Observable<Location>;
  getLocationsNear(latitude: number, longitude: number, miles: number, limit: number): Observable<Location[]>;
  checkForDelivery(
    locationID: string,
    handoffType: HandoffType,
    timeWanted: Date,
    address: DeliveryAddress,
  ): Observable<DeliveryCheck>;
  /** The label on the table. */
  getLocationtableNumber(tableNumber: string | number, locationID: string | number): Observable<string>;

  // Menus
  getMenuByHandoffType(location: string, handoffType: HandoffType): Observable<Menu>;
  /** Answers the product with its option groups. */
  getProduct(
    location: string,
    handoffType: HandoffType,
    menuID: string | null,
    categoryID: string | null,
    productID: string | null,
  ): Observable<Product>;
  getProviderUpsells(orderID: string): Observable<Upsells>;
  addProviderUpsell(orderID: string, body: AddUpsellsBody): Observable<Order>;

  // The basket
  /** An option is charged once, however often it is taken. */
  readonly chargesOptionsOnce: boolean;
  /** A basket that moves to another restaurant loses what is in it, so the guest has to be asked first. */
  readonly emptiesMovedBaskets: boolean;
  /** "As soon as possible" stays the time that was the earliest when it was set. */
  readonly keepsEarliestTime: boolean;
  getCurrentOrder(userID: string | null): Observable<Order | null>;
  /** Forgets the basket. */
  clearOrder(): Observable<unknown>;
  startOrder(
    userID: string | null,
    location: string,
    handoffType: HandoffType,
    tableNumber?: string,
    address?: DeliveryAddress,
  ): Observable<Order | null>;
  transferBasket(orderID: string, location: string): Observable<Order>;
  setOrderLocation(userID: string | null, locationID: string, orderID: string): Observable<Order>;
  validateOrder(userID: string | null, locationID: string, orderID: string): Observable<Order>;
  addToOrder(item: OrderItem, orderID: string, userID: string | null): Observable<Order | null>;
  updateBasketItem(
    item: OrderItem,
    orderID: string,
    userID: string | null,
    quantity: number,
  ): Observable<Order | null>;
  removeFromOrder(item: OrderItem, orderID: string, userID: string | null): Observable<Order | null>;
  setTimePreference(orderID: string, userID: string | null, timeWanted: Date): Observable<Order>;
  setTimePreferenceToASAP(orderID: string, userID: string | null): Observable<Order>;
  /** The kitchen waits until `fireOrder` is called. */
  setManualFire(orderID: string): Observable<Order | null>;
  setHandoffType(orderID: string, userID: string | null, handoffType: HandoffType): Observable<Order>;
  setDispatchOrDeliveryAddress(
    orderID: string,
    userID: string | null,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order | null>;
  setBasketCustomfield(orderID: string, customFieldID: VendorID, value: string): Observable<Order | null>;
  setSpecialInstructions(orderID: string, instructions: string | null): Observable<Order | null>;
  /** The tip is in dollars. */
  setTip(userID: string | null, orderID: string, tipAmount: number): Observable<Order>;
  addCoupon(orderID: string, code: string): Observable<Order>;
  removeCoupon(orderID: string): Observable<Order>;
  /** The amount is in dollars. */
  addDonation(orderID: string, donationID: VendorID, amount: number): Observable<Order>;
  getGiftCardBalance(orderID: string, cardNumber: string, pin: string): Observable<GiftCardBalance>;
  checkIfCanSupportMultipleRewards(orderID: string): Observable<boolean>;
  /** The start of each day for which the basket can be ordered. */
  getAvailableOrderDays(locationID: string, orderID: string): Observable<Date[]>;
  getAvailableOrderTimes(locationID: string, orderID: string, day: Date): Observable<Date[]>;

  // Payment
  submitPayment(
    orderID: string,
    cardDetails: CardDetails,
    applyCents: number | null,
    savePayment: boolean,
    token: string | null,
  ): Observable<Order>;
  submitPaymentAsGuest(
    orderID: string,
    cardDetails: CardDetails,
    applyCents: number | null,
    savePayment: boolean,
    token: string | null,
  ): Observable<Order>;

  // The placed order
  getOrderStatus(orderID: string): Observable<Order>;
  checkDeliveryStatus(orderID: string, userID: string | null): Observable<DeliveryStatus | null>;
  notifyOfArrival(orderID: string, message: string): Observable<Order>;
  cancelOrder(orderID: string): Observable<Order>;
  /** Turns the placed order back into a basket. */
  editOrder(orderID: string): Observable<Order>;
  /**
   * Tells the kitchen to start an order that has waited for the guest. Undefined if the vendor can't do it.
   */
  readonly fireOrder: ((orderID: string) => Observable<Order>) | undefined;

  // History
  /** Null if the member isn't signed in with the vendor. */
  getOrderHistory(userID: string | null): Observable<Order[] | null>;
  reorderFromHistory(
    userID: string | null,
    orderReference: string | null,
    orderID: string,
    ignoreUnavailable: boolean,
  ): Observable<Order | null>;
  /** All cards for the account page, else only those that can pay for the basket. */
  getSavedCards(userID: string | null, isAccountPage: boolean): Observable<SavedCard[]>;
  removeCard(card: SavedCard): Observable<unknown>;
  saveCardAsDefault(card: SavedCard): Observable<unknown>;

  // Accounts for members of loyalty vendors. Both are undefined if the vendor opens none.
  /** The stored token of the member's account at this vendor; null if there is none. Emits only changes. */
  readonly oloAuthToken$: Observable<string | null> | undefined;
  /** Links a loyalty vendor's member to an account at this vendor. */
  readonly completeSSOLogin: ((sso: SSOLogin) => Observable<unknown>) | undefined;
  /**
   * Only for a vendor that is the loyalty vendor, too: opens a new session for its orders. Null if nobody is
   * signed in.
   */
  readonly renewSession: (() => Observable<string | null>) | undefined;

  // Group orders
  startGroupOrder(
    locationID: number,
    orderID: string,
    deadline: Date,
    members: string[],
    note: string,
    name: string,
  ): Observable<GroupOrder>;
  updateGroupOrder(
    locationID: number,
    orderID: string,
    groupOrderID: string,
    deadline: Date,
    members: string[],
    note: string,
    name: string,
  ): Observable<GroupOrder | null>;
  getCurrentGroupOrder(
    locationID: number,
    orderID: string,
    name: string | null,
  ): Observable<GroupOrder | null>;
  getGroupOrder(groupID: string, name: string | null, basketID: string): Observable<GroupOrder | null>;
  joinGroupOrder(groupID: string, name: string, basketID: string): Observable<GroupOrder | null>;
  /** Forgets the group order. */
  clearGroupOrder(): Observable<unknown>;
  /**
   * Returns the guest to a basket that was left behind, with its group order. Undefined if the vendor can't
   * do it.
   */
  readonly returnToOrder: ((orderID: string, groupOrderID?: string) => Observable<unknown>) | undefined;
}
