/*
 * Joins the separate itwercs services into the one set of functions that the app calls for a
 * restaurant. Nearly all calls go straight to the service for locations, menus, the basket,
 * payments or accounts, and no state is kept here. What itwercs can't do is answered in one of two
 * ways: with an empty success where the app can simply go on, or with an error for group orders.
 */
import { Injectable, inject } from '@angular/core';
import { GroupOrder } from '@app/records/group-order';
import { ProviderError } from '@app/records/provider-error';
import { User } from '@app/records/user';
import { Observable, of, throwError } from 'rxjs';
import { vendorProvider } from '../vendor-provider';
import { ItwercsAccountService } from './itwercs-account.service';
import { ItwercsBasketService } from './itwercs-basket.service';
import { ItwercsLocationService } from './itwercs-location.service';
import { ItwercsMenuService } from './itwercs-menu.service';
import { ItwercsPaymentService } from './itwercs-payment.service';

/** The till of restaurants with table service. The app keeps the basket and has the card charged. */
@Injectable({ providedIn: 'root' })
export class ItwercsProviderService extends vendorProvider('itwercs', () => {
  // These calls need an injection context, and the two helpers below the class must exist by then.
  // So this function may only run when a provider is created, not while the module loads.
  const locations = inject(ItwercsLocationService);
  const menus = inject(ItwercsMenuService);
  const baskets = inject(ItwercsBasketService);
  const payments = inject(ItwercsPaymentService);
  const account = inject(ItwercsAccountService);
  // This object's methods are reached through a wrapper or `bind`, as they would lose their `this`
  // if they were handed over bare.
  const basket = baskets.basket;

  // Functions that are passed on bare must work without their service as `this`, as arrow
  // functions in fields do. A slug is looked up just like an ID, and guests pay through the same
  // function as members. `getUserInfo` can emit null in spite of its cast.
  return {
    chargesOptionsOnce: true,
    emptiesMovedBaskets: true,
    forgetsMembers: true,

    // Locations and menus
    getLocations: locations.getLocations,
    getLocation: locations.getLocation,
    getLocationBySlug: locations.getLocation,
    getLocationsNear: locations.getLocationsNear,
    getLocationtableNumber: locations.getLocationtableNumber,
    getMenuByHandoffType: menus.getMenuByHandoffType,
    getProduct: menus.getProduct,

    // The basket
    getCurrentOrder: () => basket.getCurrentOrder(),
    clearOrder: () => basket.clearOrder(),
    startOrder: baskets.startOrder,
    transferBasket: baskets.transferBasket,
    setOrderLocation: baskets.setOrderLocation,
    validateOrder: baskets.validateOrder,
    addToOrder: basket.addToOrder.bind(basket),
    updateBasketItem: baskets.updateBasketItem,
    removeFromOrder: baskets.removeFromOrder,
    setHandoffType: baskets.setHandoffType,
    setTimePreference: baskets.setTimePreference,
    setTimePreferenceToASAP: baskets.setTimePreferenceToASAP,
    setSpecialInstructions: baskets.setSpecialInstructions,
    setTip: baskets.setTip,
    setDispatchOrDeliveryAddress: nothing,
    setBasketCustomfield: nothing,

    // Placed orders
    submitPayment: payments.submitPayment,
    submitPaymentAsGuest: payments.submitPayment,
    getOrderStatus: payments.getOrderStatus,
    checkDeliveryStatus: nothing,
    getOrderHistory: nothing,
    reorderFromHistory: nothing,

    // Group orders
    startGroupOrder: noGroups,
    updateGroupOrder: noGroups,
    getGroupOrder: noGroups,
    joinGroupOrder: noGroups,

    // Guests
    createAccount: account.createAccount,
    getUserInfo: account.getUserInfo as () => Observable<User>,
    updateUserInfo: nothing,
  };
}) {
  readonly integrationCMSName = 'itwercs';
}

/**
 * Emits null once and completes, so that a chain waiting for a value goes on.
 */
const nothing = () => of(null);

/**
 * The error comes through the stream on subscription; the call itself doesn't throw.
 */
const noGroups = (): Observable<GroupOrder> =>
  throwError(() => new ProviderError('This restaurant takes no group orders.'));
