/*
 * Gathers the mapping functions of several modules in one injectable service, so that other
 * services need a single dependency. Its fields are the plain functions themselves: they use no
 * `this`, hold no state and can be passed on as callbacks. Among themselves the functions call
 * each other through their imports, not through this service. Replacing a field, in a test for
 * instance, therefore changes only the calls made through the service.
 */
import { Injectable } from '@angular/core';
import {
  retrieveAvailableDiscountsForOrderDiscountToRewards,
  retrieveCustomerLoyaltyBalancesBalanceToRewardsBalanceAmount,
  retrieveCustomerLoyaltyBalancesResponseToRewardsBalances,
  toHeldRewards,
  toSavedCard,
  toUser,
} from './novadine-customer-mapping';
import { loginError, regNewCustErr } from './novadine-errors';
import {
  orderInfoToOrder,
  pastChildItemToOption,
  pastOrderItemToOrderItem,
} from './novadine-history-mapping';
import { toLocation } from './novadine-location-mapping';
import {
  pickListItemToOption,
  pickListToOptionGroup,
  toCategory,
  toMenu,
  toOption,
  toOptionGroup,
  toProduct,
  toProductFromProductDetails,
} from './novadine-menu-mapping';
import {
  childItemToOption,
  couponToReward,
  getUpdateOrderRequest,
  mapPaymentMethods,
  toItemTotalCents,
  toOrder,
  toOrderItem,
} from './novadine-order-mapping';
import { toHandoffType, toServiceTypeID } from './novadine-service-types';
import { generateCalendars, toMinutes, toOrderDateString } from './novadine-time';

/** Turns NovaDine's records into the app's own and back. */
@Injectable({ providedIn: 'root' })
export class NovadineMappingService {
  // Locations
  readonly toLocation = toLocation;
  readonly generateCalendars = generateCalendars;
  readonly toMinutes = toMinutes;
  readonly toOrderDateString = toOrderDateString;

  // Menus
  readonly toMenu = toMenu;
  readonly toCategory = toCategory;
  readonly toProduct = toProduct;
  readonly toOptionGroup = toOptionGroup;
  readonly toOption = toOption;
  readonly toProductFromProductDetails = toProductFromProductDetails;
  readonly pickListToOptionGroup = pickListToOptionGroup;
  readonly pickListItemToOption = pickListItemToOption;

  // Handoffs
  readonly toServiceTypeID = toServiceTypeID;
  readonly toHandoffType = toHandoffType;

  // Baskets and orders
  readonly toOrder = toOrder;
  readonly toOrderItem = toOrderItem;
  readonly childItemToOption = childItemToOption;
  readonly toItemTotalCents = toItemTotalCents;
  readonly getUpdateOrderRequest = getUpdateOrderRequest;
  readonly couponToReward = couponToReward;
  readonly mapPaymentMethods = mapPaymentMethods;
  /**
   * Calls the two functions below by itself for items and options, and `toLocation` for the store.
   */
  readonly orderInfoToOrder = orderInfoToOrder;
  readonly pastOrderItemToOrderItem = pastOrderItemToOrderItem;
  /**
   * Expects the ID of the item it belongs to, already as a string.
   */
  readonly pastChildItemToOption = pastChildItemToOption;

  // Members
  readonly toUser = toUser;
  readonly toSavedCard = toSavedCard;
  /**
   * The points threshold isn't in NovaDine's answer; the caller has to supply it.
   */
  readonly retrieveCustomerLoyaltyBalancesResponseToRewardsBalances =
    retrieveCustomerLoyaltyBalancesResponseToRewardsBalances;
  /**
   * Takes balances with a name only. Called directly, it doesn't filter as the function above
   * does.
   */
  readonly retrieveCustomerLoyaltyBalancesBalanceToRewardsBalanceAmount =
    retrieveCustomerLoyaltyBalancesBalanceToRewardsBalanceAmount;
  /**
   * Passes over balances of money, which appear among the reward amounts only.
   */
  readonly toHeldRewards = toHeldRewards;
  readonly retrieveAvailableDiscountsForOrderDiscountToRewards =
    retrieveAvailableDiscountsForOrderDiscountToRewards;

  // Failures
  readonly loginError = loginError;
  /**
   * Has its own words for a 404 and for an e-mail address already registered; any other failure is
   * treated as `loginError` treats it.
   */
  readonly regNewCustErr = regNewCustErr;
}
