/*
 * Turns a NovaDine store into the app's location. Which handoffs it supports is worked out from
 * the store's services, opening hours from its calendar and time zone, and the rest is copied or
 * fixed for all stores. Whether it is open is decided at the moment of mapping, so a location that
 * is kept goes out of date.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { isOpenNow } from './novadine-ready-time';
import { toServiceTypeID } from './novadine-service-types';
import { NovadineStore } from './novadine-store-records';
import { generateCalendars } from './novadine-time';

export function toLocation(store: NovadineStore): Location {
  // A handoff is offered if its service type is among the store's services; a store with no
  // services supports none.
  const offers = (handoffType: HandoffType) =>
    store.services.some(({ service_type_id }) => service_type_id === toServiceTypeID(handoffType));
  // One result serves all five kinds of hours below, so changing it in place for one would change
  // it for the others.
  const hours = generateCalendars(store.hours, store.timezone_offset_mins);

  // `locationID` is the `store_id`, by which the location service finds the store again; the
  // restaurant's ID is only the external reference. The offset is told in hours here, -300 minutes
  // becoming "-5", whereas the calendars get the minutes.
  return {
    locationID: String(store.store_id),
    externalRef: String(store.restaurant_id),
    name: store.name,
    address: {
      address1: store.address1,
      address2: store.address2,
      city: store.city,
      state: store.state,
      zipCode: store.postal_code,
      latitude: store.latitude,
      longitude: store.longitude,
      country: store.country,
    },
    phoneNumber: store.phone,
    emailAddress: null,
    utcOffset: String(Math.round(store.timezone_offset_mins / 60)),

    isOpen: isOpenNow(store),
    isLive: store.online,
    isPrivate: false,
    supportsPickup: offers(HandoffType.pickup),
    supportsCurbside: offers(HandoffType.curbside),
    supportsDriveThru: offers(HandoffType.driveThru),
    supportsDelivery: offers(HandoffType.delivery),
    supportsDispatch: offers(HandoffType.dispatch),
    supportsTableside: offers(HandoffType.dineIn),
    supportsGroupOrders: store.allow_group_orders,
    supportsSpecialInstructions: true,
    supportsRecipientName: false,
    supportsSplitPayments: false,
    supportsAdvancedOrders: true,
    supportsAsapOrders: true,
    canDeliver: false,

    specialInstructionsMaxLength: 140,
    orderAheadDays: 7,
    customFields: null,

    pickupHours: hours,
    curbsideHours: hours,
    deliveryHours: hours,
    dispatchHours: hours,
    driveThruHours: hours,

    pickupInstructions: null,
    curbsideInstructions: null,
    deliveryInstructions: null,
    dispatchInstructions: null,
    tablesideInstructions: null,
    driveThruInstructions: null,
    mapIconURL: null,
    seoDescription: null,
  };
}
