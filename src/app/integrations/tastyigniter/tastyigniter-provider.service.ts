import { Injectable, inject } from '@angular/core';
import { ProviderError } from '@app/records/provider-error';
import { of, throwError } from 'rxjs';
import { OloAccountService } from '../olo/olo-account.service';
import { OloCardService } from '../olo/olo-card.service';
import { OloLocationService } from '../olo/olo-location.service';
import { OloNewBasketService } from '../olo/olo-new-basket.service';
import { OloPlacedOrderService } from '../olo/olo-placed-order.service';
import { OloRewardService } from '../olo/olo-reward.service';
import { OloSessionService } from '../olo/olo-session.service';
import { VendorProvider } from '../vendor-provider';
import { TastyIgniterLocationService } from './tastyigniter-location.service';
import { TastyIgniterMenuService } from './tastyigniter-menu.service';
import { TastyIgniterOrderService } from './tastyigniter-order.service';
import { TastyIgniterPlacedOrderService } from './tastyigniter-placed-order.service';

type Offered =
  | 'chargesOptionsOnce'
  | 'emptiesMovedBaskets'
  | 'hasOrderingAccounts'
  | 'logIn'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'createAccount'
  | 'updateUserInfo'
  | 'forgotPassword'
  | 'changePassword'
  | 'connectWithFacebook'
  | 'connectWithApple'
  | 'getSavedCards'
  | 'removeCard'
  | 'saveCardAsDefault'
  | 'getRewards'
  | 'redeemReward'
  | 'removeAppliedReward'
  | 'getLocations'
  | 'getLocation'
  | 'getLocationBySlug'
  | 'getLocationsNear'
  | 'checkForDelivery'
  | 'getMenuByHandoffType'
  | 'getProduct'
  | 'getCurrentOrder'
  | 'clearOrder'
  | 'startOrder'
  | 'transferBasket'
  | 'setOrderLocation'
  | 'validateOrder'
  | 'addToOrder'
  | 'updateBasketItem'
  | 'removeFromOrder'
  | 'setHandoffType'
  | 'setDispatchOrDeliveryAddress'
  | 'setSpecialInstructions'
  | 'setTimePreference'
  | 'setTimePreferenceToASAP'
  | 'setTip'
  | 'setBasketCustomfield'
  | 'addCoupon'
  | 'removeCoupon'
  | 'getGiftCardBalance'
  | 'submitPayment'
  | 'submitPaymentAsGuest'
  | 'getOrderStatus'
  | 'checkDeliveryStatus'
  | 'notifyOfArrival'
  | 'cancelOrder'
  | 'editOrder'
  | 'getOrderHistory'
  | 'reorderFromHistory';

/** The restaurants take orders with TastyIgniter. Members have their accounts at Olo. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterProviderService extends VendorProvider<Offered> {
  readonly key = 'tastyigniter';
  readonly chargesOptionsOnce = true;
  readonly emptiesMovedBaskets = true;
  readonly hasOrderingAccounts = true;

  private readonly locations = inject(TastyIgniterLocationService);
  private readonly menus = inject(TastyIgniterMenuService);
  private readonly orders = inject(TastyIgniterOrderService);
  private readonly placedOrders = inject(TastyIgniterPlacedOrderService);

  private readonly oloSession = inject(OloSessionService);
  private readonly account = inject(OloAccountService);
  private readonly cards = inject(OloCardService);
  private readonly rewards = inject(OloRewardService);
  private readonly oloOrders = inject(OloPlacedOrderService);
  private readonly oloBaskets = inject(OloNewBasketService);

  // Members
  readonly logIn = this.account.logIn;
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly forgotPassword = this.account.forgotPassword;
  readonly changePassword = this.account.changePassword;
  readonly connectWithFacebook = () => of(null);
  readonly connectWithApple = () => of(null);
  readonly getSavedCards = this.cards.getSavedCards;
  readonly removeCard = this.cards.removeCard;
  readonly saveCardAsDefault = this.cards.saveCardAsDefault;
  readonly getRewards = this.rewards.getRewards;
  readonly redeemReward = this.rewards.redeemReward;
  readonly removeAppliedReward = this.rewards.removeAppliedReward;

  // Locations and menus
  readonly getLocations = this.locations.getLocations;
  readonly getLocation = this.locations.getLocation;
  readonly getLocationBySlug = this.locations.getLocationBySlug;
  readonly getLocationsNear = this.locations.getLocationsNear;
  readonly checkForDelivery = inject(OloLocationService).checkForDelivery;
  readonly getMenuByHandoffType = this.menus.getMenuByHandoffType;
  readonly getProduct = this.menus.getProduct;

  // The basket
  readonly getCurrentOrder = this.orders.getCurrentOrder;
  readonly clearOrder = this.orders.clearOrder;
  readonly startOrder = this.orders.startOrder;
  readonly transferBasket = this.orders.transferBasket;
  readonly setOrderLocation = this.orders.setOrderLocation;
  readonly validateOrder = this.orders.validateOrder;
  readonly addToOrder = this.orders.addToOrder;
  readonly updateBasketItem = this.orders.updateBasketItem;
  readonly removeFromOrder = this.orders.removeFromOrder;
  readonly setHandoffType = this.orders.setHandoffType;
  readonly setDispatchOrDeliveryAddress = this.orders.setDispatchOrDeliveryAddress;
  readonly setSpecialInstructions = this.orders.setSpecialInstructions;
  readonly setTimePreference = this.orders.setTimePreference;
  readonly setTimePreferenceToASAP = this.orders.setTimePreferenceToASAP;
  readonly setTip = this.orders.setTip;
  readonly setBasketCustomfield = this.orders.setBasketCustomfield;
  readonly addCoupon = () => refuse('This restaurant does not take coupons.');
  readonly removeCoupon = this.addCoupon;
  readonly getGiftCardBalance = () => refuse('This restaurant does not take gift cards.');
  readonly submitPayment = this.orders.submitPayment;
  readonly submitPaymentAsGuest = this.orders.submitPayment;

  // Placed orders
  /** A basket has no id yet. */
  readonly getOrderStatus = (orderID: string) => {
    const placedID = orderID || this.orders.placedID();
    return placedID ? this.placedOrders.getOrderStatus(placedID) : this.orders.findPlaced();
  };
  readonly checkDeliveryStatus = this.placedOrders.checkDeliveryStatus;
  readonly notifyOfArrival = this.placedOrders.notifyOfArrival;
  readonly cancelOrder = this.placedOrders.cancelOrder;
  readonly editOrder = this.placedOrders.editOrder;
  readonly getOrderHistory = () => this.oloSession.asMember((token) => this.oloOrders.getHistory(token));
  readonly reorderFromHistory = (
    userID: string | null,
    _orderReference: string | null,
    orderID: string,
    ignoreUnavailable: boolean,
  ) => this.oloBaskets.reorder(userID, orderID, ignoreUnavailable);
}

function refuse(message: string) {
  return throwError(() => new ProviderError(message));
}
