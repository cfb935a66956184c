/*
 * Builds the app's locations from Olo's restaurants, or from the brand's content where Olo has no
 * match. Hours come from calendars, which may arrive with the restaurant or later through
 * getLocationWithHours; both ways lead through getHours. Null hours mean that no calendars were
 * read, while an empty list means that they were read and had nothing for that handoff. Times in
 * the calendars are on the restaurant's clock, so the UTC offset has to travel with the location.
 */
import { ContentLocation } from '@app/records/cms/content-location';
import { HandoffType } from '@app/records/handoff-type';
import { Location, TimeFrame } from '@app/records/location';
import { restaurantCustomFieldToCustomField } from './olo-custom-field-mapping';
import { OloCalendar, OloRestaurant, OloRestaurantCustomField, OloTimeRange } from './olo-restaurant-records';
import { getDateFromOLODateString } from './olo-time';

export function restaurantToLocation(restaurant: OloRestaurant): Location {
  const { calendars, customfields, utcoffset } = restaurant;
  const timeModes = restaurant.supportedtimemodes ?? [];
  // Without a customfields list the result is null, and with one that has no match it is an empty
  // list. The three filters used below don't overlap and leave no gap, so a question lands in
  // exactly one of the three lists.
  const questions = (isAsked: (field: OloRestaurantCustomField) => boolean) =>
    customfields?.filter(isAsked).map(restaurantCustomFieldToCustomField) ?? null;

  return {
    locationID: String(restaurant.id),
    name: restaurant.name,
    address: {
      address1: restaurant.streetaddress,
      address2: null,
      city: restaurant.city,
      state: restaurant.state,
      zipCode: restaurant.zip,
      latitude: restaurant.latitude,
      longitude: restaurant.longitude,
      country: restaurant.country,
      crossStreet: restaurant.crossstreet,
    },
    phoneNumber: restaurant.telephone,
    utcOffset: String(utcoffset),

    isOpen: restaurant.iscurrentlyopen,
    isLive: restaurant.isavailable,
    isPrivate: false,
    supportsPickup: restaurant.canpickup,
    supportsCurbside: restaurant.supportscurbside,
    supportsDriveThru: restaurant.supportsdrivethru,
    supportsDelivery: restaurant.candeliver,
    supportsDispatch: restaurant.supportsdispatch,
    supportsTableside: restaurant.supportsdinein,
    supportsGroupOrders: restaurant.supportsgrouporders,
    supportsSpecialInstructions: restaurant.supportsspecialinstructions,
    supportsRecipientName: restaurant.supportsproductrecipientnames,
    supportsSplitPayments: restaurant.supportssplitpayments,
    supportsAdvancedOrders: timeModes.includes('advance'),
    supportsAsapOrders: timeModes.includes('asap'),
    canDeliver: false,

    specialInstructionsMaxLength: restaurant.specialinstructionsmaxlength,
    orderAheadDays: restaurant.advanceorderdays,

    customFields: questions((field) => !isForCurbside(field) && !isForDineIn(field)),
    curbsideCustomFields: questions(isForCurbside),
    dineInCustomFields: questions(isForDineIn),

    ...getHours(calendars, utcoffset),

    pickupInstructions: getLabel('thanks_pickupinstructions', restaurant),
    curbsideInstructions: getLabel('thanks_curbsidepickup_instructions', restaurant),
    deliveryInstructions: getLabel('thanks_delivery_instructions', restaurant),
    dispatchInstructions: getLabel('thanks_dispatch_instructions', restaurant),
    tablesideInstructions: getLabel('thanks_dinein_instructions', restaurant),
    driveThruInstructions: getLabel('thanks_drivethru_instructions', restaurant),

    externalRef: restaurant.extref ?? null,
  };
}

/**
 * Makes a location of a restaurant that the brand lists but Olo doesn't know. It is shown on the map and
 * takes no orders.
 */
export function cmsLocationToLocation(location: ContentLocation): Location {
  // Switching off each kind of handoff and both time modes is what keeps orders away. The lists
  // are empty and not null, as there is nothing left to be read for such a place.
  return {
    locationID: location.menu_id,
    name: location.location_name,
    address: {
      address1: location.location_address ?? '',
      address2: location.location_address_line_2,
      city: null,
      state: null,
      zipCode: null,
      latitude: Number(location.latitude),
      longitude: Number(location.longitude),
    },
    phoneNumber: '',

    isHidden: location.is_hidden,
    isOpen: false,
    isLive: false,
    isPrivate: false,
    supportsPickup: false,
    supportsCurbside: false,
    supportsDriveThru: false,
    supportsDelivery: false,
    supportsDispatch: false,
    supportsTableside: false,
    supportsGroupOrders: false,
    supportsSpecialInstructions: false,
    supportsRecipientName: false,
    supportsSplitPayments: false,
    supportsAdvancedOrders: false,
    supportsAsapOrders: false,
    canDeliver: false,

    specialInstructionsMaxLength: 0,
    orderAheadDays: 0,

    customFields: [],
    curbsideCustomFields: [],
    dineInCustomFields: [],

    pickupHours: [],
    curbsideHours: [],
    deliveryHours: [],
    dispatchHours: [],
    driveThruHours: [],
    tablesideHours: [],

    pickupInstructions: '',
    curbsideInstructions: '',
    deliveryInstructions: '',
    dispatchInstructions: '',
    tablesideInstructions: '',
    driveThruInstructions: '',

    externalRef: '',
    slugURL: '',
    externalLink: '',
    cateringLink: '',
    mapIconURL: '',
    conceptLogoURL: '',
  };
}

/** Adds the hours to the given location itself, which was read without them. */
export function getLocationWithHours(location: Location, calendars: OloCalendar[]): Location {
  // The returned object is the one passed in, so other holders of it see the hours too. The offset
  // was stored as text and becomes a number again here: '-8' gives -8.
  return Object.assign(location, getHours(calendars, Number(location.utcOffset)));
}

/**
 * The keys returned here are spread into a new location or assigned over an existing one, so they
 * must be named as in Location.
 */
function getHours(calendars: OloCalendar[] | null | undefined, utcOffset: number) {
  // Keeps "not read" apart from "no hours": without calendars the answer is null, before any
  // search is made.
  const hours = (handoffType: HandoffType) =>
    calendars ? getHoursForHandoff(calendars, handoffType, utcOffset) : null;
  return {
    pickupHours: hours(HandoffType.pickup),
    curbsideHours: hours(HandoffType.curbside),
    deliveryHours: hours(HandoffType.delivery),
    dispatchHours: hours(HandoffType.dispatch),
    driveThruHours: hours(HandoffType.driveThru),
  };
}

export function getHoursForHandoff(
  calendars: OloCalendar[],
  handoffType: HandoffType,
  utcOffset: number,
): TimeFrame[] {
  const type = handoffTypeToCalendarType(handoffType);
  // If two calendars have the same type, the first one counts, even when a later one has more
  // ranges. No calendar of the type gives an empty list.
  const ranges = calendars.find((calendar) => calendar.type === type)?.ranges ?? [];
  return ranges.map((range) => toTimeFrame(range, utcOffset));
}

/**
 * The returned names must equal the type in Olo's calendars letter for letter; a misspelt one
 * would find nothing and look like a closed restaurant.
 */
export function handoffTypeToCalendarType(handoffType: HandoffType): string {
  switch (handoffType) {
    case HandoffType.curbside:
      return 'curbsidepickup';
    case HandoffType.delivery:
      return 'delivery';
    case HandoffType.dispatch:
      return 'dispatch';
    case HandoffType.driveThru:
      return 'drivethru';
    // Pickup ends up here, as does any handoff without a case of its own, so they share the
    // general opening hours.
    default:
      return 'business';
  }
}

/**
 * Start and end are converted separately, each with its own date. A range from 11:00 to 01:30 on
 * the next day thus stays in the right order.
 */
export function toTimeFrame({ start, end }: OloTimeRange, utcOffset: number): TimeFrame {
  return {
    start: getDateFromOLODateString(start, utcOffset),
    end: getDateFromOLODateString(end, utcOffset),
  };
}

/**
 * This constant and the next stand below their use, which works because they are read when a
 * restaurant is mapped, after the module has loaded.
 */
const isForCurbside = ({ qualificationcriteria }: OloRestaurantCustomField) =>
  qualificationcriteria === 'CurbsidePickupOrdersOnly';

const isForDineIn = ({ qualificationcriteria }: OloRestaurantCustomField) =>
  qualificationcriteria === 'DineInOrdersOnly';

export function getLabel(key: string, { labels }: OloRestaurant): string | null {
  // Null stands for no labels, no such key or a label without a value. An empty text is kept as it
  // is.
  return labels?.find((label) => label.key === key)?.value ?? null;
}
