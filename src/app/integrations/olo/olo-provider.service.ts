import { Injectable, inject } from '@angular/core';
import { CardDetails } from '@app/records/card-details';
import { isRefused } from '@app/records/refusal';
import { DeliveryAddress } from '@app/records/delivery-address';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { OloProvider } from '@app/records/providers/vendor-providers';
import { Observable, catchError, of, switchMap, throwError, timer } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { OloAccountService } from './olo-account.service';
import { OloBasketService, toOloAddress } from './olo-basket.service';
import { OloCardService } from './olo-card.service';
import { OloGroupOrderService } from './olo-group-order.service';
import { OloLocationService } from './olo-location.service';
import { OloMenuService } from './olo-menu.service';
import { OloNewBasketService } from './olo-new-basket.service';
import { OloOrderTimeService } from './olo-order-time.service';
import { toGuestPayment, toMemberPayment } from './olo-payment-bodies';
import { OloPaymentService } from './olo-payment.service';
import { OloPlacedOrderService } from './olo-placed-order.service';
import { OloRewardService } from './olo-reward.service';
import { OloSessionService } from './olo-session.service';
import { isSplitPayment, toSplitPayment } from './olo-split-payment';
import { OloSSOService } from './olo-sso.service';

type Offered =
  | 'hasOrderingAccounts'
  | 'oloAuthToken$'
  | 'completeSSOLogin'
  | 'logIn'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'createAccount'
  | 'updateUserInfo'
  | 'deleteAccount'
  | 'changePassword'
  | 'forgotPassword'
  | 'getSavedCards'
  | 'removeCard'
  | 'saveCardAsDefault'
  | 'getLocations'
  | 'getLocation'
  | 'getLocationBySlug'
  | 'getLocationsNear'
  | 'checkForDelivery'
  | 'getMenuByHandoffType'
  | 'getProduct'
  | 'getProviderUpsells'
  | 'getCurrentOrder'
  | 'clearOrder'
  | 'returnToOrder'
  | 'transferBasket'
  | 'setOrderLocation'
  | 'validateOrder'
  | 'addToOrder'
  | 'updateBasketItem'
  | 'removeFromOrder'
  | 'addProviderUpsell'
  | 'setHandoffType'
  | 'setTimePreference'
  | 'setTimePreferenceToASAP'
  | 'setManualFire'
  | 'getAvailableOrderDays'
  | 'getAvailableOrderTimes'
  | 'setBasketCustomfield'
  | 'setTip'
  | 'addDonation'
  | 'addCoupon'
  | 'removeCoupon'
  | 'getRewards'
  | 'redeemReward'
  | 'removeAppliedReward'
  | 'checkIfCanSupportMultipleRewards'
  | 'getGiftCardBalance'
  | 'setSpecialInstructions'
  | 'getOrderStatus'
  | 'checkDeliveryStatus'
  | 'notifyOfArrival'
  | 'cancelOrder'
  | 'editOrder'
  | 'fireOrder'
  | 'startGroupOrder'
  | 'updateGroupOrder'
  | 'getCurrentGroupOrder'
  | 'getGroupOrder'
  | 'joinGroupOrder'
  | 'clearGroupOrder'
  | 'startOrder'
  | 'setDispatchOrDeliveryAddress'
  | 'submitPayment'
  | 'submitPaymentAsGuest'
  | 'getOrderHistory'
  | 'reorderFromHistory';

@Injectable({ providedIn: 'root' })
export class OloProviderService extends VendorProvider<Offered> implements OloProvider {
  readonly key = 'olo';
  readonly hasOrderingAccounts = true;

  private readonly session = inject(OloSessionService);
  private readonly sso = inject(OloSSOService);
  private readonly account = inject(OloAccountService);
  private readonly cards = inject(OloCardService);
  private readonly locations = inject(OloLocationService);
  private readonly menus = inject(OloMenuService);
  private readonly baskets = inject(OloBasketService);
  private readonly newBaskets = inject(OloNewBasketService);
  private readonly times = inject(OloOrderTimeService);
  private readonly rewards = inject(OloRewardService);
  private readonly payments = inject(OloPaymentService);
  private readonly placedOrders = inject(OloPlacedOrderService);
  private readonly groupOrders = inject(OloGroupOrderService);

  // Members
  readonly oloAuthToken$ = this.session.oloAuthToken$;
  readonly completeSSOLogin = this.sso.completeSSOLogin;
  readonly completeSSOLoginObservable = this.sso.completeSSOLoginObservable;
  readonly logIn = this.account.logIn;
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly deleteAccount = this.account.deleteAccount;
  readonly changePassword = this.account.changePassword;
  readonly forgotPassword = this.account.forgotPassword;
  readonly getSavedCards = this.cards.getSavedCards;
  readonly removeCard = this.cards.removeCard;
  readonly saveCardAsDefault = this.cards.saveCardAsDefault;

  // Locations and menus
  readonly getLocations = this.locations.getLocations;
  readonly getLocation = this.locations.getLocation;
  readonly getLocationBySlug = this.locations.getLocationBySlug;
  readonly getLocationsNear = this.locations.getLocationsNear;
  readonly checkForDelivery = this.locations.checkForDelivery;
  readonly getMenuByHandoffType = this.menus.getMenuByHandoffType;
  readonly getProduct = this.menus.getProduct;
  readonly getProviderUpsells = this.menus.getProviderUpsells;

  // The basket
  readonly getCurrentOrder = this.baskets.getCurrentOrder;
  readonly clearOrder = this.baskets.clearOrder;
  readonly returnToOrder = this.baskets.returnToOrder;
  readonly transferBasket = this.newBaskets.transferBasket;
  readonly setOrderLocation = this.newBaskets.setOrderLocation;
  readonly validateOrder = this.baskets.validateOrder;
  readonly addToOrder = this.baskets.addToOrder;
  readonly updateBasketItem = this.baskets.updateBasketItem;
  readonly removeFromOrder = this.baskets.removeFromOrder;
  readonly addProviderUpsell = this.baskets.addProviderUpsell;
  readonly setHandoffType = this.baskets.setHandoffType;
  readonly setTimePreference = this.times.setTimePreference;
  readonly setTimePreferenceToASAP = this.times.setTimePreferenceToASAP;
  readonly setManualFire = this.times.setManualFire;
  readonly getAvailableOrderDays = this.times.getAvailableOrderDays;
  readonly getAvailableOrderTimes = this.times.getAvailableOrderTimes;
  readonly setBasketCustomfield = this.baskets.setBasketCustomfield;
  readonly setTip = this.baskets.setTip;
  readonly addDonation = this.baskets.addDonation;
  readonly addCoupon = this.baskets.addCoupon;
  readonly removeCoupon = this.baskets.removeCoupon;
  readonly getRewards = this.rewards.getRewards;
  readonly redeemReward = this.rewards.redeemReward;
  readonly removeAppliedReward = this.rewards.removeAppliedReward;
  readonly checkIfCanSupportMultipleRewards = this.rewards.checkIfCanSupportMultipleRewards;
  readonly getGiftCardBalance = this.payments.getGiftCardBalance;
  readonly setSpecialInstructions = this.payments.setSpecialInstructions;

  // Placed orders
  readonly getOrderStatus = this.placedOrders.getOrderStatus;
  readonly checkDeliveryStatus = this.placedOrders.checkDeliveryStatus;
  readonly notifyOfArrival = this.placedOrders.notifyOfArrival;
  readonly cancelOrder = this.placedOrders.cancelOrder;
  readonly editOrder = this.newBaskets.editOrder;
  readonly fireOrder = this.placedOrders.fireOrder;

  // Group orders
  readonly startGroupOrder = this.groupOrders.startGroupOrder;
  readonly updateGroupOrder = this.groupOrders.updateGroupOrder;
  readonly getCurrentGroupOrder = this.groupOrders.getCurrentGroupOrder;
  readonly getGroupOrder = this.groupOrders.getGroupOrder;
  readonly joinGroupOrder = this.groupOrders.joinGroupOrder;
  readonly clearGroupOrder = this.groupOrders.clearGroupOrder;

  constructor() {
    super();
    this.sso.linkSignIns();
  }

  /**
   * If a member's token has expired, the order starts as a guest's. The table's number is sent with the
   * payment.
   */
  startOrder(
    _userID: string | null,
    location: string,
    handoffType: HandoffType,
    _tableNumber?: string,
    address?: DeliveryAddress,
  ): Observable<Order> {
    const start = this.session
      .getAuthToken()
      .pipe(switchMap((token) => this.newBaskets.start(token, location, handoffType, address)));
    return start.pipe(
      catchError((error) =>
        isRefused(error, 'signed-out')
          ? this.session.removeTokens().pipe(switchMap(() => start))
          : throwError(() => error),
      ),
    );
  }

  /** If a member's token has expired, the member is told so and signed out. */
  setDispatchOrDeliveryAddress(
    orderID: string,
    userID: string | null,
    address: DeliveryAddress,
    handoffType: HandoffType,
  ): Observable<Order> {
    return (userID ? this.getLoggedInUserInfo() : of(null)).pipe(
      switchMap((member) => this.baskets.sendAddress(orderID, handoffType, toOloAddress(address, !!member))),
      switchMap(this.baskets.toOrder),
    );
  }

  /** If another vendor signed the member in, the token for Olo may still be on its way. */
  submitPayment(
    orderID: string,
    card: CardDetails,
    _applyCents: number,
    savePayment: boolean,
  ): Observable<Order> {
    return this.session
      .getAuthToken()
      .pipe(
        switchMap((token) =>
          token
            ? this.payments.submit(orderID, card, (setting) =>
                isSplitPayment(card)
                  ? toSplitPayment(card, setting, token)
                  : toMemberPayment(card, setting, token, savePayment),
              )
            : timer(1000).pipe(switchMap(() => this.submitPaymentAsGuest(orderID, card))),
        ),
      );
  }

  submitPaymentAsGuest(orderID: string, card: CardDetails): Observable<Order> {
    return this.payments.submit(orderID, card, (setting) =>
      isSplitPayment(card) ? toSplitPayment(card, setting, null) : toGuestPayment(card, setting),
    );
  }

  /** Null if nobody is signed in with Olo. */
  getOrderHistory(): Observable<Order[] | null> {
    return this.session.asMember((token) => this.placedOrders.getHistory(token));
  }

  reorderFromHistory(
    _userID: string | null,
    _orderReference: string | null,
    orderID: string,
    ignoreUnavailable: boolean,
  ): Observable<Order> {
    return this.session
      .getAuthToken()
      .pipe(switchMap((token) => this.newBaskets.reorder(token, orderID, ignoreUnavailable)));
  }
}
