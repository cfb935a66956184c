/*
 * Offers the mapping functions for locations, menus and orders as fields of one injectable class.
 * It has no state or logic of its own: each field is the imported function itself. Inside their
 * modules these functions call each other directly, so replacing a field here changes only the
 * calls made through this service.
 */
import { Injectable } from '@angular/core';
import {
  getDayHours,
  hoursOf,
  restaurantToLocation,
  tiPaymentMethodsToOVPaymentTypes,
} from './tastyigniter-location-mapping';
import {
  tiCategoriesToOVCategories,
  tiCategoryToOVCategory,
  tiMenuOptionToOVOptionGroup,
  tiMenuOptionValueToOVOption,
  tiMenusToOVProducts,
  tiProductToOVProduct,
} from './tastyigniter-menu-mapping';
import {
  basketToOrderSubmission,
  formatToTIDate,
  formatToTITime,
  handoffTypeToHandoffTypeReverse,
  handoffTypeToString,
  orderToOrder,
  ovOrderItemsToTIOrderMenus,
} from './tastyigniter-order-mapping';

/** Turns TastyIgniter's records into the app's own and back. */
@Injectable({ providedIn: 'root' })
export class TastyIgniterMappingService {
  // Locations
  readonly restaurantToLocation = restaurantToLocation;
  /**
   * Its result is the second argument of restaurantToLocation, so it has to be called first.
   */
  readonly hoursOf = hoursOf;
  readonly getDayHours = getDayHours;
  readonly tiPaymentMethodsToOVPaymentTypes = tiPaymentMethodsToOVPaymentTypes;

  // Menus
  readonly tiCategoriesToOVCategories = tiCategoriesToOVCategories;
  readonly tiCategoryToOVCategory = tiCategoryToOVCategory;
  /**
   * Takes categories that tiCategoriesToOVCategories has already mapped, and fills in their
   * products.
   */
  readonly tiMenusToOVProducts = tiMenusToOVProducts;
  readonly tiProductToOVProduct = tiProductToOVProduct;
  readonly tiMenuOptionToOVOptionGroup = tiMenuOptionToOVOptionGroup;
  readonly tiMenuOptionValueToOVOption = tiMenuOptionValueToOVOption;

  // Orders
  readonly basketToOrderSubmission = basketToOrderSubmission;
  readonly ovOrderItemsToTIOrderMenus = ovOrderItemsToTIOrderMenus;
  readonly formatToTIDate = formatToTIDate;
  readonly formatToTITime = formatToTITime;
  readonly orderToOrder = orderToOrder;
  readonly handoffTypeToString = handoffTypeToString;
  readonly handoffTypeToHandoffTypeReverse = handoffTypeToHandoffTypeReverse;
}
