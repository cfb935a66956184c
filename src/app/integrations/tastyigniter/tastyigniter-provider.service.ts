/*
 * Joins the services of two vendors into the one provider the app talks to. Accounts, cards,
 * rewards and order history come from Olo, while menus, locations, the basket and its payment come
 * from the TastyIgniter services. Placed orders are divided between the two by their ids. What
 * neither side offers here is answered on the spot, with null or an error message. The class
 * itself has no body, since the factory passed to vendorProvider returns all its members.
 */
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
import { vendorProvider } from '../vendor-provider';
import { TastyIgniterLocationService } from './tastyigniter-location.service';
import { TastyIgniterMenuService } from './tastyigniter-menu.service';
import { TastyIgniterOrderService } from './tastyigniter-order.service';
import { TastyIgniterPlacedOrderService } from './tastyigniter-placed-order.service';

/** The restaurants take orders with TastyIgniter. Members have their accounts at Olo. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterProviderService extends vendorProvider('tastyigniter', () => {
  // The factory calls inject, so it can only run in an injection context, while the provider is
  // being created.
  const locations = inject(TastyIgniterLocationService);
  const menus = inject(TastyIgniterMenuService);
  const orders = inject(TastyIgniterOrderService);
  const placedOrders = inject(TastyIgniterPlacedOrderService);
  const oloSession = inject(OloSessionService);
  const account = inject(OloAccountService);
  const cards = inject(OloCardService);
  const rewards = inject(OloRewardService);
  const oloOrders = inject(OloPlacedOrderService);
  const oloBaskets = inject(OloNewBasketService);

  // Functions are taken off their services as plain values, so they must not rely on being called
  // on them. In the TastyIgniter services they are arrow functions in fields for that, and an
  // ordinary method would lose its "this" here. Both ways of paying use the same function, as a
  // submission needs no member.
  return {
    chargesOptionsOnce: true,
    emptiesMovedBaskets: true,
    hasOrderingAccounts: true,

    // Members
    logIn: account.logIn,
    logOut: account.logOut,
    getUserInfo: account.getUserInfo,
    getLoggedInUserInfo: account.getLoggedInUserInfo,
    createAccount: account.createAccount,
    updateUserInfo: account.updateUserInfo,
    forgotPassword: account.forgotPassword,
    changePassword: account.changePassword,
    // Signing in through these networks asks nobody and succeeds with null, so callers must be
    // ready for a missing user.
    connectWithFacebook: () => of(null),
    connectWithApple: () => of(null),
    getSavedCards: cards.getSavedCards,
    removeCard: cards.removeCard,
    saveCardAsDefault: cards.saveCardAsDefault,
    getRewards: rewards.getRewards,
    redeemReward: rewards.redeemReward,
    removeAppliedReward: rewards.removeAppliedReward,

    // Locations and menus
    getLocations: locations.getLocations,
    getLocation: locations.getLocation,
    getLocationBySlug: locations.getLocationBySlug,
    getLocationsNear: locations.getLocationsNear,
    checkForDelivery: inject(OloLocationService).checkForDelivery,
    getMenuByHandoffType: menus.getMenuByHandoffType,
    getProduct: menus.getProduct,

    // The basket
    getCurrentOrder: orders.getCurrentOrder,
    clearOrder: orders.clearOrder,
    startOrder: orders.startOrder,
    transferBasket: orders.transferBasket,
    setOrderLocation: orders.setOrderLocation,
    validateOrder: orders.validateOrder,
    addToOrder: orders.addToOrder,
    updateBasketItem: orders.updateBasketItem,
    removeFromOrder: orders.removeFromOrder,
    setHandoffType: orders.setHandoffType,
    setDispatchOrDeliveryAddress: orders.setDispatchOrDeliveryAddress,
    setSpecialInstructions: orders.setSpecialInstructions,
    setTimePreference: orders.setTimePreference,
    setTimePreferenceToASAP: orders.setTimePreferenceToASAP,
    setTip: orders.setTip,
    setBasketCustomfield: orders.setBasketCustomfield,
    addCoupon: noCoupons,
    removeCoupon: noCoupons,
    // Fails without a request, whatever card number is passed.
    getGiftCardBalance: () => refuse('This restaurant does not take gift cards.'),
    submitPayment: orders.submitPayment,
    submitPaymentAsGuest: orders.submitPayment,

    // Placed orders
    /** A basket has no id yet. */
    getOrderStatus: (orderID: string) => {
      // An empty id counts as none. The id of an order already placed from this basket comes next,
      // and without one findPlaced tries to confirm an order that was left unconfirmed. If there
      // is nothing to confirm, it fails with a message.
      const placedID = orderID || orders.placedID();
      return placedID ? placedOrders.getOrderStatus(placedID) : orders.findPlaced();
    },
    checkDeliveryStatus: placedOrders.checkDeliveryStatus,
    notifyOfArrival: placedOrders.notifyOfArrival,
    cancelOrder: placedOrders.cancelOrder,
    editOrder: placedOrders.editOrder,
    // The history is read with the member's Olo token, so it holds what Olo has recorded, not the
    // orders placed with TastyIgniter.
    getOrderHistory: () => oloSession.asMember((token) => oloOrders.getHistory(token)),
    // A past order from that history is ordered again through Olo's baskets, not through the local
    // one. The order reference isn't needed, as the id is enough.
    reorderFromHistory: (
      userID: string | null,
      _orderReference: string | null,
      orderID: string,
      ignoreUnavailable: boolean,
    ) => oloBaskets.reorder(userID, orderID, ignoreUnavailable),
  };
}) {}

/**
 * Defined below the class that uses it. That works because the factory reads it only when the
 * provider is created, after the whole module has been loaded.
 */
const noCoupons = () => refuse('This restaurant does not take coupons.');

function refuse(message: string) {
  // The error is made anew for each subscriber. It comes through the observable, so callers handle
  // it like a failed request.
  return throwError(() => new ProviderError(message));
}
