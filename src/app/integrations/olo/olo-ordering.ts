/*
 * Gathers the methods of the Olo services into one object that a vendor's provider can offer as
 * its own. Most entries are plain references, so a call goes straight to the service. Only the
 * order history and reordering are wrapped, because they need a member's token first. Starting an
 * order, sending its address and submitting its payment aren't here: they depend on who signed the
 * member in, and OloOrderService has them.
 */
import { inject } from '@angular/core';
import { switchMap } from 'rxjs';
import { Offerable } from '../vendor-provider';
import { OloBasketService } from './olo-basket.service';
import { OloCardService } from './olo-card.service';
import { OloGroupOrderService } from './olo-group-order.service';
import { OloLocationService } from './olo-location.service';
import { OloMenuService } from './olo-menu.service';
import { OloNewBasketService } from './olo-new-basket.service';
import { OloOrderTimeService } from './olo-order-time.service';
import { OloPaymentService } from './olo-payment.service';
import { OloPlacedOrderService } from './olo-placed-order.service';
import { OloRewardService } from './olo-reward.service';
import { OloSessionService } from './olo-session.service';

/** What guests can do at Olo, whichever vendor has signed them in. */
export function oloOrdering() {
  // Angular allows inject only in an injection context, so oloOrdering has to be called in one,
  // for example while a service's fields are initialized. Called later, such as in a click
  // handler, it would throw.
  const session = inject(OloSessionService);
  const cards = inject(OloCardService);
  const locations = inject(OloLocationService);
  const menus = inject(OloMenuService);
  const baskets = inject(OloBasketService);
  // Its start method isn't passed on here, because it takes a token that the caller has to get
  // first.
  const newBaskets = inject(OloNewBasketService);
  const times = inject(OloOrderTimeService);
  const rewards = inject(OloRewardService);
  // Used here only for the special instructions and the gift card balance.
  const payments = inject(OloPaymentService);
  const placedOrders = inject(OloPlacedOrderService);
  const groupOrders = inject(OloGroupOrderService);

  // The methods are handed over without their service, so they must not rely on the caller for
  // "this". Arrow function fields such as getProduct or setManualFire keep it; an ordinary method
  // listed the same way would lose it. The satisfies at the end checks names and signatures
  // against Offerable, yet keeps the exact type, so callers see which entries are present.
  return {
    hasOrderingAccounts: true,

    // Locations and menus
    getLocation: locations.getLocation,
    getLocationBySlug: locations.getLocationBySlug,
    getLocationsNear: locations.getLocationsNear,
    checkForDelivery: locations.checkForDelivery,
    getMenuByHandoffType: menus.getMenuByHandoffType,
    getProduct: menus.getProduct,
    getProviderUpsells: menus.getProviderUpsells,

    // The basket
    getCurrentOrder: baskets.getCurrentOrder,
    clearOrder: baskets.clearOrder,
    returnToOrder: baskets.returnToOrder,
    transferBasket: newBaskets.transferBasket,
    setOrderLocation: newBaskets.setOrderLocation,
    validateOrder: baskets.validateOrder,
    addToOrder: baskets.addToOrder,
    updateBasketItem: baskets.updateBasketItem,
    removeFromOrder: baskets.removeFromOrder,
    addProviderUpsell: baskets.addProviderUpsell,
    setHandoffType: baskets.setHandoffType,
    setTimePreference: times.setTimePreference,
    setTimePreferenceToASAP: times.setTimePreferenceToASAP,
    setManualFire: times.setManualFire,
    getAvailableOrderDays: times.getAvailableOrderDays,
    getAvailableOrderTimes: times.getAvailableOrderTimes,
    setBasketCustomfield: baskets.setBasketCustomfield,
    setTip: baskets.setTip,
    addCoupon: baskets.addCoupon,
    removeCoupon: baskets.removeCoupon,
    getRewards: rewards.getRewards,
    redeemReward: rewards.redeemReward,
    removeAppliedReward: rewards.removeAppliedReward,
    checkIfCanSupportMultipleRewards: rewards.checkIfCanSupportMultipleRewards,
    setSpecialInstructions: payments.setSpecialInstructions,

    // Cards
    getSavedCards: cards.getSavedCards,
    removeCard: cards.removeCard,
    saveCardAsDefault: cards.saveCardAsDefault,
    getGiftCardBalance: payments.getGiftCardBalance,

    // Placed orders
    getOrderStatus: placedOrders.getOrderStatus,
    checkDeliveryStatus: placedOrders.checkDeliveryStatus,
    notifyOfArrival: placedOrders.notifyOfArrival,
    cancelOrder: placedOrders.cancelOrder,
    editOrder: newBaskets.editOrder,
    fireOrder: placedOrders.fireOrder,
    /** Null if nobody is signed in with Olo. */
    getOrderHistory: () => session.asMember((token) => placedOrders.getHistory(token)),
    // The token is looked up at each call and not when the object is built, so a later sign-in or
    // sign-out counts. Reorder also accepts null and is called on its service, since it is an
    // ordinary method that needs "this". The order's ID is what Olo is asked with, and the
    // reference stays unused.
    reorderFromHistory: (userID, _orderReference, orderID, ignoreUnavailable) =>
      session
        .getTokenFor(userID)
        .pipe(switchMap((token) => newBaskets.reorder(token, orderID, ignoreUnavailable))),

    // Group orders
    getCurrentGroupOrder: groupOrders.getCurrentGroupOrder,
    getGroupOrder: groupOrders.getGroupOrder,
    joinGroupOrder: groupOrders.joinGroupOrder,
    clearGroupOrder: groupOrders.clearGroupOrder,
  } satisfies Partial<Offerable>;
}
