import { Injectable, inject } from '@angular/core';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { Observable, throwError } from 'rxjs';
import { VendorProvider } from '../vendor-provider';
import { NovadineAccountService } from './novadine-account.service';
import { NovadineBasketService } from './novadine-basket.service';
import { NovadineLocationService } from './novadine-location.service';
import { NovadineMenuService } from './novadine-menu.service';
import { NovadineOrderSettingService } from './novadine-order-setting.service';
import { NovadineOrderTimeService } from './novadine-order-time.service';
import { NovadinePaymentService } from './novadine-payment.service';
import { NovadinePlacedOrderService } from './novadine-placed-order.service';
import { NovadineRewardService } from './novadine-reward.service';

type Offered =
  | 'keepsEarliestTime'
  | 'hasOrderingAccounts'
  | 'logIn'
  | 'logInAsGuest'
  | 'logOut'
  | 'getUserInfo'
  | 'getLoggedInUserInfo'
  | 'createAccount'
  | 'updateUserInfo'
  | 'deleteAccount'
  | 'forgotPassword'
  | 'resetPassword'
  | 'changePassword'
  | 'getLocations'
  | 'getLocation'
  | 'getLocationBySlug'
  | 'getLocationsNear'
  | 'checkForDelivery'
  | 'getMenuByHandoffType'
  | 'getProduct'
  | 'getCurrentOrder'
  | 'clearOrder'
  | 'returnToOrder'
  | 'startOrder'
  | 'transferBasket'
  | 'setHandoffType'
  | 'setDispatchOrDeliveryAddress'
  | 'setTimePreference'
  | 'setTimePreferenceToASAP'
  | 'reorderFromHistory'
  | 'getAvailableOrderDays'
  | 'getAvailableOrderTimes'
  | 'addToOrder'
  | 'updateBasketItem'
  | 'removeFromOrder'
  | 'setTip'
  | 'addCoupon'
  | 'removeCoupon'
  | 'validateOrder'
  | 'setSpecialInstructions'
  | 'submitPayment'
  | 'submitPaymentAsGuest'
  | 'getOrderStatus'
  | 'getOrderHistory'
  | 'getSavedCards'
  | 'removeCard'
  | 'saveCardAsDefault'
  | 'startGroupOrder'
  | 'updateGroupOrder'
  | 'getGroupOrder'
  | 'joinGroupOrder'
  | 'getPointsBalance'
  | 'getRewards'
  | 'redeemReward'
  | 'removeAppliedReward';

const noGroups = () => throwError(() => new ProviderError('This restaurant takes no group orders.'));

@Injectable({ providedIn: 'root' })
export class NovadineProviderService extends VendorProvider<Offered> {
  readonly key = 'novadine';
  readonly hasOrderingAccounts = true;
  readonly keepsEarliestTime = true;

  private readonly account = inject(NovadineAccountService);
  private readonly locations = inject(NovadineLocationService);
  private readonly menus = inject(NovadineMenuService);
  private readonly baskets = inject(NovadineBasketService);
  private readonly settings = inject(NovadineOrderSettingService);
  private readonly times = inject(NovadineOrderTimeService);
  private readonly rewards = inject(NovadineRewardService);
  private readonly payments = inject(NovadinePaymentService);
  private readonly placedOrders = inject(NovadinePlacedOrderService);

  // Members
  readonly logIn = this.account.logIn;
  readonly logInAsGuest = this.account.logInAsGuest;
  readonly logOut = this.account.logOut;
  readonly getUserInfo = this.account.getUserInfo;
  readonly getLoggedInUserInfo = this.account.getLoggedInUserInfo;
  readonly createAccount = this.account.createAccount;
  readonly updateUserInfo = this.account.updateUserInfo;
  readonly deleteAccount = this.account.deleteAccount;
  readonly forgotPassword = this.account.forgotPassword;
  readonly resetPassword = this.account.resetPassword;
  readonly changePassword = this.account.changePassword;

  // Locations and menus
  readonly getLocations = this.locations.getLocations;
  readonly getLocation = this.locations.getLocation;
  readonly getLocationBySlug = this.locations.getLocationBySlug;
  readonly getLocationsNear = this.locations.getLocationsNear;
  readonly checkForDelivery = this.locations.checkForDelivery;
  readonly getMenuByHandoffType = this.menus.getMenuByHandoffType;
  readonly getProduct = this.menus.getProduct;

  // The basket
  readonly getCurrentOrder = this.baskets.getCurrentOrder;
  readonly clearOrder = this.baskets.clearOrder;
  readonly returnToOrder = this.baskets.returnToOrder;
  readonly startOrder = this.settings.startOrder;
  readonly transferBasket = this.settings.transferBasket;
  readonly setHandoffType = this.settings.setHandoffType;
  readonly setDispatchOrDeliveryAddress = this.settings.setDispatchOrDeliveryAddress;
  readonly setTimePreference = this.settings.setTimePreference;
  readonly setTimePreferenceToASAP = this.settings.setTimePreferenceToASAP;
  readonly reorderFromHistory = this.settings.reorderFromHistory;
  readonly getAvailableOrderDays = this.times.getAvailableOrderDays;
  readonly getAvailableOrderTimes = this.times.getAvailableOrderTimes;
  readonly addToOrder = this.baskets.addToOrder;
  readonly updateBasketItem = this.baskets.updateBasketItem;
  readonly removeFromOrder = this.baskets.removeFromOrder;
  readonly setTip = this.baskets.setTip;
  readonly addCoupon = this.rewards.addCoupon;
  readonly removeCoupon = this.rewards.removeCoupon;
  readonly validateOrder = this.baskets.validateOrder;
  /** NovaDine takes no instructions for a whole order. */
  readonly setSpecialInstructions = (): Observable<Order | null> => this.getCurrentOrder();

  // Payment and placed orders
  readonly submitPayment = this.payments.submitPayment;
  readonly submitPaymentAsGuest = this.payments.submitPaymentAsGuest;
  readonly getOrderStatus = this.placedOrders.getOrderStatus;
  readonly getOrderHistory = this.placedOrders.getOrderHistory;
  readonly getSavedCards = this.placedOrders.getSavedCards;
  readonly removeCard = this.placedOrders.removeCard;
  readonly saveCardAsDefault = this.placedOrders.saveCardAsDefault;

  // Group orders
  readonly startGroupOrder = noGroups;
  readonly updateGroupOrder = noGroups;
  readonly getGroupOrder = noGroups;
  readonly joinGroupOrder = noGroups;

  // Loyalty
  readonly getPointsBalance = this.rewards.getPointsBalance;
  readonly getRewards = this.rewards.getRewards;
  readonly redeemReward = this.rewards.redeemReward;
  readonly removeAppliedReward = this.rewards.removeAppliedReward;
}
