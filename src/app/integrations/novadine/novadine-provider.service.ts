/*
 * Gathers the NovaDine services into the one provider that the app calls. It does hardly any work
 * itself: the factory injects the services and returns a table that points each operation at the
 * function that carries it out. The functions are taken off their services and called without
 * them, so they have to keep their own `this`, as the arrow function fields of the placed order
 * and reward services do. A prototype method that uses `this` would break here.
 */
import { Injectable, inject } from '@angular/core';
import { Order } from '@app/records/order';
import { ProviderError } from '@app/records/provider-error';
import { Observable, throwError } from 'rxjs';
import { vendorProvider } from '../vendor-provider';
import { NovadineAccountService } from './novadine-account.service';
import { NovadineBasketService } from './novadine-basket.service';
import { NovadineLocationService } from './novadine-location.service';
import { NovadineMenuService } from './novadine-menu.service';
import { NovadineOrderSettingService } from './novadine-order-setting.service';
import { NovadineOrderTimeService } from './novadine-order-time.service';
import { NovadinePaymentService } from './novadine-payment.service';
import { NovadinePlacedOrderService } from './novadine-placed-order.service';
import { NovadineRewardService } from './novadine-reward.service';

/**
 * One function stands in for all four group operations, whatever arguments they get. It doesn't
 * throw when called: the observable fails on subscription, with a new error each time.
 */
const noGroups = () => throwError(() => new ProviderError('This restaurant takes no group orders.'));

/**
 * The body stays empty because everything comes from the base class that vendorProvider builds. A
 * new operation belongs in the object that the factory returns.
 */
@Injectable({ providedIn: 'root' })
export class NovadineProviderService extends vendorProvider('novadine', () => {
  // Angular allows inject only in an injection context, so these calls have to stay in the factory
  // itself. Inside an operation that runs later, they would throw.
  const account = inject(NovadineAccountService);
  const locations = inject(NovadineLocationService);
  const menus = inject(NovadineMenuService);
  // This also answers setSpecialInstructions, which ignores the text it is given and reads the
  // current order, so callers still get an order back as after other changes.
  const baskets = inject(NovadineBasketService);
  const settings = inject(NovadineOrderSettingService);
  const times = inject(NovadineOrderTimeService);
  const rewards = inject(NovadineRewardService);
  const payments = inject(NovadinePaymentService);
  // Asking for an order's status is more than a read: for the open basket, it also calls the
  // payment service's finish.
  const placedOrders = inject(NovadinePlacedOrderService);

  // Coupons and rewards are separate operations here, but redeemReward ends in the same addCoupon
  // that guests reach by typing a code.
  return {
    hasOrderingAccounts: true,
    keepsEarliestTime: true,

    // Members
    logIn: account.logIn,
    logInAsGuest: account.logInAsGuest,
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    deleteAccount: account.deleteAccount,
    forgotPassword: account.forgotPassword,
    resetPassword: account.resetPassword,
    changePassword: account.changePassword,

    // Locations and menus
    getLocations: locations.getLocations,
    getLocation: locations.getLocation,
    getLocationBySlug: locations.getLocationBySlug,
    getLocationsNear: locations.getLocationsNear,
    checkForDelivery: locations.checkForDelivery,
    getMenuByHandoffType: menus.getMenuByHandoffType,
    getProduct: menus.getProduct,

    // The basket
    getCurrentOrder: baskets.getCurrentOrder,
    clearOrder: baskets.clearOrder,
    returnToOrder: baskets.returnToOrder,
    startOrder: settings.startOrder,
    transferBasket: settings.transferBasket,
    setHandoffType: settings.setHandoffType,
    setDispatchOrDeliveryAddress: settings.setDispatchOrDeliveryAddress,
    setTimePreference: settings.setTimePreference,
    setTimePreferenceToASAP: settings.setTimePreferenceToASAP,
    reorderFromHistory: settings.reorderFromHistory,
    getAvailableOrderDays: times.getAvailableOrderDays,
    getAvailableOrderTimes: times.getAvailableOrderTimes,
    addToOrder: baskets.addToOrder,
    updateBasketItem: baskets.updateBasketItem,
    removeFromOrder: baskets.removeFromOrder,
    setTip: baskets.setTip,
    addCoupon: rewards.addCoupon,
    removeCoupon: rewards.removeCoupon,
    validateOrder: baskets.validateOrder,
    /** NovaDine takes no instructions for a whole order. */
    setSpecialInstructions: (): Observable<Order | null> => baskets.getCurrentOrder(),

    // Payment and placed orders
    submitPayment: payments.submitPayment,
    submitPaymentAsGuest: payments.submitPaymentAsGuest,
    getOrderStatus: placedOrders.getOrderStatus,
    getOrderHistory: placedOrders.getOrderHistory,
    getSavedCards: placedOrders.getSavedCards,
    removeCard: placedOrders.removeCard,
    saveCardAsDefault: placedOrders.saveCardAsDefault,

    // Group orders
    startGroupOrder: noGroups,
    updateGroupOrder: noGroups,
    getGroupOrder: noGroups,
    joinGroupOrder: noGroups,

    // Loyalty
    getPointsBalance: rewards.getPointsBalance,
    getRewards: rewards.getRewards,
    redeemReward: rewards.redeemReward,
    removeAppliedReward: rewards.removeAppliedReward,
  };
}) {}
