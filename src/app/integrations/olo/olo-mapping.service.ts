/*
 * Gathers the mapping functions of this integration behind one injectable object. It has no state
 * and no logic of its own; its fields point straight at the imported functions. They don't use
 * this, so callers can pass them on by name, as in map(mapping.restaurantToLocation). The
 * functions call one another by import, so replacing a field here changes what users of this
 * service get, but not what the other functions do.
 */
import { Injectable } from '@angular/core';
import {
  createBasketResponseToOrder,
  groupOrderResponseToOrder,
  oloFeeToFee,
  transferBasketResponseToOrder,
} from './olo-basket-mapping';
import {
  getCustomFields,
  restaurantCustomFieldToCustomField,
  scopeToAvailableHandoffs,
} from './olo-custom-field-mapping';
import { loginError, oloError, ssoLoginError } from './olo-errors';
import {
  handoffTypeToHandoffType,
  handoffTypeToHandoffTypeReverse,
  handoffTypeToString,
} from '../handoff-names';
import {
  basketProductToOrderItem,
  orderItemToAddProductsBody,
  orderProductToOrderItem,
  pastChoiceToOrderItemModifier,
  reduceOrderItemModifers,
  toOrderItemModifier,
} from './olo-line-mapping';
import {
  cmsLocationToLocation,
  getHoursForHandoff,
  getLabel,
  getLocationWithHours,
  handoffTypeToCalendarType,
  restaurantToLocation,
  toTimeFrame,
} from './olo-location-mapping';
import {
  mapOption,
  productModifiersToProduct,
  restaurantMenuToMenu,
  toCategory,
  toOptionGroup,
  toProduct,
  toSingleUseCategory,
} from './olo-menu-mapping';
import { orderToOrder } from './olo-order-mapping';
import { checkIfFullAddressNeeded, mapPaymentTypes, toCreditCard, toGiftCard } from './olo-payment-mapping';
import { appliedRewardToReward, toReward } from './olo-reward-mapping';
import { getDateFromOLODateString } from './olo-time';
import { toUpsell, toUpsellProduct } from './olo-upsell-mapping';
import { createUserResponseToUser, ssoLoginProviderName, userDetailsToUser } from './olo-user-mapping';

/** Turns Olo's records into the app's own and back. */
@Injectable({ providedIn: 'root' })
export class OloMappingService {
  // Locations
  readonly restaurantToLocation = restaurantToLocation;
  /**
   * Unlike the mappers that build a new record, this one changes the location it is given and
   * returns it.
   */
  readonly getLocationWithHours = getLocationWithHours;
  readonly cmsLocationToLocation = cmsLocationToLocation;
  /**
   * Needs a list of calendars. The case of no list at all is handled before this function is
   * reached, inside the location mapping.
   */
  readonly getHoursForHandoff = getHoursForHandoff;
  /**
   * The offset counts in hours and may have a fraction, such as 5.5.
   */
  readonly toTimeFrame = toTimeFrame;
  readonly handoffTypeToCalendarType = handoffTypeToCalendarType;
  readonly getLabel = getLabel;
  readonly getDateFromOLODateString = getDateFromOLODateString;

  // Menus
  readonly restaurantMenuToMenu = restaurantMenuToMenu;
  readonly toCategory = toCategory;
  /**
   * Needs at least one category, because the id of the first becomes the id of the whole.
   */
  readonly toSingleUseCategory = toSingleUseCategory;
  /**
   * The category's id is passed in and not read from the product, so single-use products can be
   * filed under the shared category.
   */
  readonly toProduct = toProduct;
  /**
   * Returns a copy with the option groups, so the product passed in stays without them.
   */
  readonly productModifiersToProduct = productModifiersToProduct;
  readonly toOptionGroup = toOptionGroup;
  /**
   * Works hand in hand with toOptionGroup: an option may hold groups, whose options are mapped
   * here again.
   */
  readonly mapOption = mapOption;

  // Handoffs
  readonly handoffTypeToHandoffType = handoffTypeToHandoffType;
  readonly handoffTypeToString = handoffTypeToString;
  readonly handoffTypeToHandoffTypeReverse = handoffTypeToHandoffTypeReverse;

  // Questions
  readonly restaurantCustomFieldToCustomField = restaurantCustomFieldToCustomField;
  readonly getCustomFields = getCustomFields;
  readonly scopeToAvailableHandoffs = scopeToAvailableHandoffs;

  // Baskets and orders
  readonly createBasketResponseToOrder = createBasketResponseToOrder;
  readonly transferBasketResponseToOrder = transferBasketResponseToOrder;
  readonly groupOrderResponseToOrder = groupOrderResponseToOrder;
  readonly oloFeeToFee = oloFeeToFee;
  readonly orderToOrder = orderToOrder;
  readonly basketProductToOrderItem = basketProductToOrderItem;
  /**
   * The result has neither a line id nor a product id, so it can't be sent back through
   * orderItemToAddProductsBody as it is.
   */
  readonly orderProductToOrderItem = orderProductToOrderItem;
  readonly toOrderItemModifier = toOrderItemModifier;
  readonly pastChoiceToOrderItemModifier = pastChoiceToOrderItemModifier;
  /**
   * Meant for options that have ids, since those with null would be merged into one.
   */
  readonly reduceOrderItemModifers = reduceOrderItemModifers;
  readonly orderItemToAddProductsBody = orderItemToAddProductsBody;
  readonly toUpsell = toUpsell;
  readonly toUpsellProduct = toUpsellProduct;

  // Rewards and payment
  readonly appliedRewardToReward = appliedRewardToReward;
  readonly toReward = toReward;
  readonly mapPaymentTypes = mapPaymentTypes;
  readonly checkIfFullAddressNeeded = checkIfFullAddressNeeded;
  readonly toCreditCard = toCreditCard;
  readonly toGiftCard = toGiftCard;

  // Members
  readonly userDetailsToUser = userDetailsToUser;
  readonly createUserResponseToUser = createUserResponseToUser;
  readonly ssoLoginProviderName = ssoLoginProviderName;

  // Failures
  readonly oloError = oloError;
  readonly ssoLoginError = ssoLoginError;
  readonly loginError = loginError;
}
