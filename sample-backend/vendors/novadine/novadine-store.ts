/*
 * Describes restaurants in the vendor's records and translates between handoffs and service
 * numbers. One table serves both directions: a handoff is looked up in it, while a number is
 * searched for and needs the restaurant to settle which handoff is meant.
 */
import type { NovadineHours, NovadineStore } from '@app/integrations/novadine/novadine-store-records';
import type { Handoff, Restaurant } from '../../brand';
import { hoursOn, isOpen, utcOffsetOf } from '../../shop/opening-hours';

/** Drive-thru and dine-in are the same service. */
export const serviceTypes: Record<Handoff, number> = {
  drivethru: 0,
  dinein: 0,
  delivery: 1,
  pickup: 2,
  curbside: 3,
  dispatch: 4,
};

/**
 * The position is the number in `serviceTypes`, so both must change together.
 */
const serviceNames = ['On the premises', 'Delivery', 'Pickup', 'Curbside', 'Courier'];

const weekdays = ['Sunday', 'Monday', 'Tuesday', 'Wednesday', 'Thursday', 'Friday', 'Saturday'];

export function toHandoff(serviceType: number, { handoffs }: Restaurant): Handoff {
  // Number 0 matches two handoffs. The first that the restaurant offers wins, so one with dine-in
  // but no drive-thru gets 'dinein'. If it offers neither, the first match is returned and
  // checkHandoff gets to judge it.
  const named = (Object.keys(serviceTypes) as Handoff[]).filter((each) => serviceTypes[each] === serviceType);
  return named.find((handoff) => handoffs.includes(handoff)) ?? named[0];
}

export const serviceName = (handoff: Handoff) => serviceNames[serviceTypes[handoff]];

export function toNovadineStore(restaurant: Restaurant): NovadineStore {
  // The set lists service 0 once for a restaurant with both drive-thru and dine-in.
  const services = [...new Set(restaurant.handoffs.map((handoff) => serviceTypes[handoff]))];
  return {
    store_id: String(restaurant.id),
    restaurant_id: restaurant.id + 5000,
    name: restaurant.name,
    phone: restaurant.phone,
    timezone_offset_mins: utcOffsetOf(restaurant) * 60,
    services: services.map((service_type_id) => ({
      service_type_id,
      name: serviceNames[service_type_id],
      lead_time: restaurant.leadMinutes,
      allow_tip: true,
    })),
    allow_group_orders: false,
    address1: restaurant.street,
    address2: null,
    city: restaurant.city,
    state: restaurant.state,
    postal_code: restaurant.zip,
    latitude: restaurant.latitude,
    longitude: restaurant.longitude,
    country: restaurant.country,
    hours: weekdays.map((_, weekday) => toNovadineHours(restaurant, weekday)),
    online: restaurant.isLive,
    is_open: isOpen(restaurant),
  };
}

/** A day on which the restaurant is closed begins and ends at the same time. */
function toNovadineHours(restaurant: Restaurant, weekday: number): NovadineHours {
  const { start, end, isAlwaysOpen } = hoursOn(restaurant, weekday);
  // The vendor counts days from Monday: Sunday goes from 0 to 6, Monday from 1 to 0.
  return {
    day_of_week: (weekday + 6) % 7,
    display_name: weekdays[weekday],
    start_time: start,
    end_time: isAlwaysOpen ? '23:59' : end,
  };
}
