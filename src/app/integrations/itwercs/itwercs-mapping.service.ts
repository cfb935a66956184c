/*
 * Gathers the mapping functions for itwercs behind one injectable service, so that other services
 * needn't import them one by one. Nearly all fields are the plain functions themselves; the
 * exception with state is siteToLocation, which adds whether the brand is in production. It takes
 * the site alone, which matters because getLocations passes it straight to `map`: the index that
 * `map` adds would otherwise land in `isProduction`.
 */
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { Location } from '@app/records/location';
import { catchError, of } from 'rxjs';
import { handoffTypeToHandoffType, handoffTypeToHandoffTypeReverse } from '../handoff-names';
import { determineLocationOpen, generateCalendars, siteToLocation } from './itwercs-location-mapping';
import {
  leadThroughItemsToOptions,
  leadThroughToOptionGroup,
  menuItemToProduct,
  screenButtonToProduct,
  screenPageToCategory,
  screenPagesToMenu,
} from './itwercs-menu-mapping';
import {
  itwercsOrderItemToOrderItem,
  itwercsOrderItemToOrderItemModifier,
  itwercsOrderItemToProduct,
  itwercsOrderToOrder,
  mapOrderStatusIntToString,
  populateOrderItemsFromItwercsOrder,
} from './itwercs-order-mapping';
import {
  brandToPaymentType,
  cardDetailsToCreditCard,
  paymentResponseToOrderPayment,
} from './itwercs-payment-mapping';
import { ItwercsSite } from './itwercs-records';
import {
  guestNameToSubItem,
  optionItemToItwercsOrderItem,
  orderToItwercsSubmitOrder,
  ovOrderItemToItwercsOrderItem,
  populateSubItems,
  specialInstructionsToInterface,
  specialInstructionsToSubItem,
  tableNumberToInterface,
  toDestination,
} from './itwercs-submission-mapping';
import {
  accountToGuest,
  cardDetailsToOVUser,
  createGuestToUser,
  genericUser,
  guestToUser,
  mapGuestAddressToUserAddresses,
  userToOrderSubmitGuest,
} from './itwercs-user-mapping';

/** Turns itwercs's records into the app's own and back. */
@Injectable({ providedIn: 'root' })
export class ItwercsMappingService {
  /** Until the brand's settings are there, test restaurants are shown. */
  private prod = false;

  /**
   * The settings arrive some time after the service is created, and siteToLocation reads `prod` at
   * each call. Restaurants mapped before that keep `isPrivate` false until they are mapped again.
   * If the settings fail to load or are null, `prod` stays false.
   */
  constructor() {
    inject(DirectusService)
      .getItwercsSettings()
      .pipe(catchError(() => of(null)))
      .subscribe((settings) => (this.prod = !!settings && !settings.sandbox_mode));
  }

  // Restaurants
  readonly siteToLocation = (site: ItwercsSite): Location => siteToLocation(site, this.prod);
  /**
   * Unlike the hours in a mapped Location, this list still contains the days without hours, so its
   * seven entries match the days from today on.
   */
  readonly generateCalendars = generateCalendars;
  /**
   * Compares with the time of the call, whereas `isOpen` in a Location stays as it was when the
   * restaurant was mapped.
   */
  readonly determineLocationOpen = determineLocationOpen;

  // Menus
  readonly screenPagesToMenu = screenPagesToMenu;
  readonly screenPageToCategory = screenPageToCategory;
  readonly screenButtonToProduct = screenButtonToProduct;
  readonly menuItemToProduct = menuItemToProduct;
  readonly leadThroughToOptionGroup = leadThroughToOptionGroup;
  readonly leadThroughItemsToOptions = leadThroughItemsToOptions;

  // Placed orders
  readonly itwercsOrderToOrder = itwercsOrderToOrder;
  readonly mapOrderStatusIntToString = mapOrderStatusIntToString;
  readonly populateOrderItemsFromItwercsOrder = populateOrderItemsFromItwercsOrder;
  readonly itwercsOrderItemToOrderItem = itwercsOrderItemToOrderItem;
  readonly itwercsOrderItemToOrderItemModifier = itwercsOrderItemToOrderItemModifier;
  readonly itwercsOrderItemToProduct = itwercsOrderItemToProduct;

  // The order to be placed
  readonly orderToItwercsSubmitOrder = orderToItwercsSubmitOrder;
  readonly toDestination = toDestination;
  readonly specialInstructionsToInterface = specialInstructionsToInterface;
  readonly tableNumberToInterface = tableNumberToInterface;
  readonly ovOrderItemToItwercsOrderItem = ovOrderItemToItwercsOrderItem;
  readonly populateSubItems = populateSubItems;
  readonly guestNameToSubItem = guestNameToSubItem;
  readonly specialInstructionsToSubItem = specialInstructionsToSubItem;
  readonly optionItemToItwercsOrderItem = optionItemToItwercsOrderItem;

  // Guests
  readonly accountToGuest = accountToGuest;
  /**
   * Needs the guest that was sent as well as the Id from the answer, as createAccount passes them.
   */
  readonly createGuestToUser = createGuestToUser;
  readonly guestToUser = guestToUser;
  readonly mapGuestAddressToUserAddresses = mapGuestAddressToUserAddresses;
  readonly cardDetailsToOVUser = cardDetailsToOVUser;
  readonly userToOrderSubmitGuest = userToOrderSubmitGuest;
  readonly genericUser = genericUser;

  // Payment
  readonly cardDetailsToCreditCard = cardDetailsToCreditCard;
  readonly paymentResponseToOrderPayment = paymentResponseToOrderPayment;
  readonly brandToPaymentType = brandToPaymentType;

  /**
   * Wrapped in a function because randomUUID fails when it is called detached from `crypto`.
   * Browsers offer it in secure contexts only, such as HTTPS or localhost.
   */
  readonly generateGUID = (): string => crypto.randomUUID();
  /**
   * Handoffs without a mode of their own become "pickup", so going there and back can change them:
   * `loading` returns as `pickup`.
   */
  readonly handoffTypeToHandoffType = handoffTypeToHandoffType;
  readonly handoffTypeToHandoffTypeReverse = handoffTypeToHandoffTypeReverse;
}
