import { Injectable, inject } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { of, throwError } from 'rxjs';
import { OloBasketService } from '../olo/olo-basket.service';
import { OloCardService } from '../olo/olo-card.service';
import { OloGroupOrderService } from '../olo/olo-group-order.service';
import { OloLocationService } from '../olo/olo-location.service';
import { OloMenuService } from '../olo/olo-menu.service';
import { OloNewBasketService } from '../olo/olo-new-basket.service';
import { OloOrderTimeService } from '../olo/olo-order-time.service';
import { OloPaymentService } from '../olo/olo-payment.service';
import { OloPlacedOrderService } from '../olo/olo-placed-order.service';
import { OloRewardService } from '../olo/olo-reward.service';
import { OloSessionService } from '../olo/olo-session.service';
import { PunchhAPIService } from '../punchh/punchh-api.service';
import { VendorProvider } from '../vendor-provider';
import { PunchhOloAccountService } from './punchh-olo-account.service';
import { PunchhOloLoyaltyService } from './punchh-olo-loyalty.service';
import { PunchhOloOrderService } from './punchh-olo-order.service';
import { PunchhOloSignInService } from './punchh-olo-sign-in.service';

type Offered =
  | 'hasOrderingAccounts'
  | 'hasRedemptionCodes'
  | 'logIn'
  | 'logInWithToken'
  | 'logInWithFacebook'
  | 'logInWithApple'
  | 'connectWithFacebook'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'createAccount'
  | 'updateUserInfo'
  | 'deleteAccount'
  | 'changePassword'
  | 'renewSession'
  | 'forgotPassword'
  | 'getSavedCards'
  | 'removeCard'
  | 'saveCardAsDefault'
  | 'isOauthEnabled'
  | 'redirectToOauthPage'
  | 'is3rdPartyWrapped'
  | 'cateringLink'
  | 'getPointsBalance'
  | 'getAvailableLoyaltyRewards'
  | 'getLoyaltyActivity'
  | 'getOffers'
  | 'getLoyaltyLocations'
  | 'redeemInStoreReward'
  | 'redeemBankedPoints'
  | 'voidBankedPoints'
  | 'redeemPointsFromScanner'
  | 'getMessages'
  | 'markMessageAsRead'
  | 'deleteMessage'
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
  | 'startOrder'
  | 'transferBasket'
  | 'setOrderLocation'
  | 'validateOrder'
  | 'addToOrder'
  | 'updateBasketItem'
  | 'removeFromOrder'
  | 'addProviderUpsell'
  | 'setHandoffType'
  | 'setDispatchOrDeliveryAddress'
  | 'setTimePreference'
  | 'setTimePreferenceToASAP'
  | 'setManualFire'
  | 'getAvailableOrderDays'
  | 'getAvailableOrderTimes'
  | 'setBasketCustomfield'
  | 'setTip'
  | 'addCoupon'
  | 'removeCoupon'
  | 'getRewards'
  | 'redeemReward'
  | 'removeAppliedReward'
  | 'checkIfCanSupportMultipleRewards'
  | 'getGiftCardBalance'
  | 'setSpecialInstructions'
  | 'submitPayment'
  | 'submitPaymentAsGuest'
  | 'getOrderStatus'
  | 'checkDeliveryStatus'
  | 'notifyOfArrival'
  | 'cancelOrder'
  | 'editOrder'
  | 'fireOrder'
  | 'getOrderHistory'
  | 'reorderFromHistory'
  | 'startGroupOrder'
  | 'updateGroupOrder'
  | 'getCurrentGroupOrder'
  | 'getGroupOrder'
  | 'joinGroupOrder'
  | 'clearGroupOrder';

/** Members belong to Punchh's loyalty program, and order at Olo. */
@Injectable({ providedIn: 'root' })
export class PunchhOloProviderService extends VendorProvider<Offered> {
  readonly key = 'punchh-olo';
  readonly hasOrderingAccounts = true;
  readonly hasRedemptionCodes = true;

  private readonly punchh = inject(PunchhAPIService);
  private readonly signIns = inject(PunchhOloSignInService);
  private readonly account = inject(PunchhOloAccountService);
  private readonly loyalty = inject(PunchhOloLoyaltyService);
  private readonly orders = inject(PunchhOloOrderService);

  private readonly oloSession = inject(OloSessionService);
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
  readonly logIn = this.signIns.logIn;
  readonly logInWithToken = this.signIns.logInWithToken;
  readonly logInWithFacebook = this.signIns.logInWithFacebook;
  readonly logInWithApple = this.signIns.logInWithApple;
  readonly connectWithFacebook = () => throwError(() => new Error('Not Implemented'));
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly deleteAccount = this.account.deleteAccount;
  readonly changePassword = this.account.changePassword;
  readonly forgotPassword = this.account.forgotPassword;
  readonly renewSession = this.account.renewOloToken;
  readonly getSavedCards = this.cards.getSavedCards;
  readonly removeCard = this.cards.removeCard;
  readonly saveCardAsDefault = this.cards.saveCardAsDefault;
  readonly isOauthEnabled = this.punchh.isOauthEnabled;
  readonly redirectToOauthPage = this.punchh.redirectToOauthPage;
  readonly is3rdPartyWrapped = () => !!remembered.isThirdPartyWrapped.get();
  readonly cateringLink = this.account.cateringLink;

  // The loyalty program
  readonly getPointsBalance = this.loyalty.getPointsBalance;
  readonly getAvailableLoyaltyRewards = this.loyalty.getAvailableLoyaltyRewards;
  readonly getLoyaltyActivity = this.loyalty.getLoyaltyActivity;
  readonly getOffers = () => of(null);
  readonly getLoyaltyLocations = this.account.getLoyaltyLocations;
  readonly redeemInStoreReward = this.loyalty.redeemInStoreReward;
  readonly redeemBankedPoints = this.loyalty.redeemBankedPoints;
  readonly voidBankedPoints = this.loyalty.voidBankedPoints;
  readonly redeemPointsFromScanner = this.loyalty.redeemPointsFromScanner;
  readonly getMessages = this.loyalty.getMessages;
  readonly markMessageAsRead = this.loyalty.markMessageAsRead;
  readonly deleteMessage = this.loyalty.deleteMessage;

  // Locations and menus
  readonly getLocations = this.orders.getLocations;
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
  readonly startOrder = this.orders.startOrder;
  readonly transferBasket = this.newBaskets.transferBasket;
  readonly setOrderLocation = this.newBaskets.setOrderLocation;
  readonly validateOrder = this.baskets.validateOrder;
  readonly addToOrder = this.baskets.addToOrder;
  readonly updateBasketItem = this.baskets.updateBasketItem;
  readonly removeFromOrder = this.baskets.removeFromOrder;
  readonly addProviderUpsell = this.baskets.addProviderUpsell;
  readonly setHandoffType = this.baskets.setHandoffType;
  readonly setDispatchOrDeliveryAddress = this.orders.setDispatchOrDeliveryAddress;
  readonly setTimePreference = this.times.setTimePreference;
  readonly setTimePreferenceToASAP = this.times.setTimePreferenceToASAP;
  readonly setManualFire = this.times.setManualFire;
  readonly getAvailableOrderDays = this.times.getAvailableOrderDays;
  readonly getAvailableOrderTimes = this.times.getAvailableOrderTimes;
  readonly setBasketCustomfield = this.baskets.setBasketCustomfield;
  readonly setTip = this.baskets.setTip;
  readonly addCoupon = this.baskets.addCoupon;
  readonly removeCoupon = this.baskets.removeCoupon;
  readonly getRewards = this.rewards.getRewards;
  readonly redeemReward = this.rewards.redeemReward;
  readonly removeAppliedReward = this.rewards.removeAppliedReward;
  readonly checkIfCanSupportMultipleRewards = this.rewards.checkIfCanSupportMultipleRewards;
  readonly getGiftCardBalance = this.payments.getGiftCardBalance;
  readonly setSpecialInstructions = this.payments.setSpecialInstructions;
  readonly submitPayment = this.orders.submitPayment;
  readonly submitPaymentAsGuest = this.orders.submitPaymentAsGuest;

  // Placed orders
  readonly getOrderStatus = this.placedOrders.getOrderStatus;
  readonly checkDeliveryStatus = this.placedOrders.checkDeliveryStatus;
  readonly notifyOfArrival = this.placedOrders.notifyOfArrival;
  readonly cancelOrder = this.placedOrders.cancelOrder;
  readonly editOrder = this.newBaskets.editOrder;
  readonly fireOrder = this.placedOrders.fireOrder;
  readonly getOrderHistory = () => this.oloSession.asMember((token) => this.placedOrders.getHistory(token));
  readonly reorderFromHistory = this.orders.reorderFromHistory;

  // Group orders
  readonly startGroupOrder = this.orders.startGroupOrder;
  readonly updateGroupOrder = this.orders.updateGroupOrder;
  readonly getCurrentGroupOrder = this.groupOrders.getCurrentGroupOrder;
  readonly getGroupOrder = this.groupOrders.getGroupOrder;
  readonly joinGroupOrder = this.groupOrders.joinGroupOrder;
  readonly clearGroupOrder = this.groupOrders.clearGroupOrder;

  constructor() {
    super();
    this.signIns.followArrivals();
  }
}
