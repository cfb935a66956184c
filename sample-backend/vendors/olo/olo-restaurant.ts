/*
 * Describes a restaurant in Olo's terms: its address, what it supports, its questions, its opening
 * times and the texts shown after ordering. The restaurant's handoffs drive most of this, because
 * they decide the support flags, the labels and which calendars exist. Whether it is open is
 * worked out on each call, so that part of a record goes out of date. Calendars are made
 * separately, since they need a range of days.
 */
import type { OloCalendar, OloLabel, OloRestaurant } from '@app/integrations/olo/olo-restaurant-records';
import type { Handoff, Restaurant, Service } from '../../brand';
import { instructionsMaxLength } from '../../shop/basket-lines';
import { isOpen, openings, utcOffsetOf } from '../../shop/opening-hours';
import { advanceOrderDays } from '../../shop/ready-time';
import { fromOloTime, toOloTime } from './olo-time';
import { restaurantQuestions } from './questions';

/**
 * Partial on purpose: dine-in has no entry, and so gets no calendar.
 */
const calendarTypes: Partial<Record<Handoff, string>> = {
  pickup: 'business',
  curbside: 'curbsidepickup',
  delivery: 'delivery',
  dispatch: 'dispatch',
  drivethru: 'drivethru',
};

/** The instructions that the guest gets after ordering. */
const instructions: Record<Handoff, OloLabel> = {
  pickup: {
    key: 'thanks_pickupinstructions',
    value: 'Your order waits on the shelf by the counter.\nIt has your name on it.',
  },
  curbside: {
    key: 'thanks_curbsidepickup_instructions',
    value: 'Park in a marked space and tell us that you are here. We bring the food out.',
  },
  delivery: {
    key: 'thanks_delivery_instructions',
    value: 'Our driver rings the bell. Please keep your phone close by.',
  },
  dispatch: {
    key: 'thanks_dispatch_instructions',
    value: 'A courier brings your order. Please keep your phone close by.',
  },
  drivethru: {
    key: 'thanks_drivethru_instructions',
    value: 'Give your name at the window.',
  },
  dinein: {
    key: 'thanks_dinein_instructions',
    value: 'Take a seat. We bring everything to your table.',
  },
};

/**
 * The labels follow the order of the restaurant's handoffs. `instructions` has an entry for every
 * handoff, so no label can be undefined.
 */
export function toOloRestaurant(restaurant: Restaurant): OloRestaurant {
  const { handoffs, lacks } = restaurant;
  // Restaurants name what they lack, not what they have. One without a `lacks` list therefore
  // offers every service. If it lists only "advance orders", the time modes are "asap" and
  // "manualfire", and the number of days for ordering ahead is 0.
  const offers = (service: Service) => !lacks?.includes(service);
  return {
    id: restaurant.id,
    name: restaurant.name,
    extref: restaurant.slug,
    telephone: restaurant.phone,
    streetaddress: restaurant.street,
    crossstreet: restaurant.crossStreet,
    city: restaurant.city,
    state: restaurant.state,
    zip: restaurant.zip,
    country: restaurant.country,
    latitude: restaurant.latitude,
    longitude: restaurant.longitude,
    utcoffset: utcOffsetOf(restaurant),

    isavailable: restaurant.isLive,
    iscurrentlyopen: isOpen(restaurant),
    canpickup: handoffs.includes('pickup'),
    supportscurbside: handoffs.includes('curbside'),
    supportsdrivethru: handoffs.includes('drivethru'),
    candeliver: handoffs.includes('delivery'),
    supportsdispatch: handoffs.includes('dispatch'),
    supportsdinein: handoffs.includes('dinein'),
    supportsgrouporders: offers('group orders'),
    supportsspecialinstructions: offers('instructions'),
    supportsproductrecipientnames: offers('names on products'),
    supportssplitpayments: offers('split payments'),
    supportedtimemodes: [
      ...(offers('immediate orders') ? ['asap'] : []),
      ...(offers('advance orders') ? ['advance'] : []),
      'manualfire',
    ],
    advanceorderdays: offers('advance orders') ? advanceOrderDays : 0,
    specialinstructionsmaxlength: instructionsMaxLength,

    customfields: restaurantQuestions(restaurant),
    labels: handoffs.map((handoff) => instructions[handoff]),
  };
}

/** The opening times of each handoff on the days from `from` to `to`, both written as "20261224". */
export function toOloCalendars(restaurant: Restaurant, from: string, to: string): OloCalendar[] {
  // The ranges are worked out once, because they don't depend on the handoff. All calendars share
  // this one array, so changing it in one of them would change it in all.
  const ranges = openings(restaurant, fromOloTime(from), fromOloTime(to)).map(({ start, end }) => ({
    start: toOloTime(start),
    end: toOloTime(end),
  }));
  return restaurant.handoffs.flatMap((handoff) => {
    const type = calendarTypes[handoff];
    // An empty array vanishes in `flatMap`, which drops a handoff without a type. Pickup and
    // dine-in together thus give a single calendar, "business".
    return type ? { type, ranges } : [];
  });
}
