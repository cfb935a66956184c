/*
 * Turns a restaurant into TastyIgniter's location record, with its payments and opening hours.
 * Times are wall times: numbers that show the restaurant's local clock when they are read as UTC.
 * That is why the UTC methods of `Date` are used here, and why the zone is appended separately as
 * text.
 */
import type {
  TastyIgniterHours,
  TastyIgniterLocation,
} from '@app/integrations/tastyigniter/tastyigniter-records';
import type { Restaurant } from '../../brand';
import { day, openings, wallTimeNow, type WallTime, zoneOf } from '../../shop/opening-hours';

/**
 * The relationship names the working hours by id only. The records themselves come from a second
 * call of `toWorkingHours` in tastyigniter.ts, so both calls have to give the same ids.
 */
export function toLocation(restaurant: Restaurant): TastyIgniterLocation {
  return {
    type: 'locations',
    id: String(restaurant.id),
    attributes: {
      location_name: restaurant.name,
      location_address_1: restaurant.street,
      location_address_2: null,
      location_city: restaurant.city,
      location_state: restaurant.state,
      location_postcode: restaurant.zip,
      location_lat: restaurant.latitude,
      location_lng: restaurant.longitude,
      location_email: `${restaurant.slug}@example.com`,
      location_telephone: restaurant.phone,
      location_status: restaurant.isLive,
      description: restaurant.crossStreet,
      permalink_slug: restaurant.slug,
      options: { payments: paymentsOf(restaurant), collection_lead_time: restaurant.leadMinutes },
      media: [
        { tag: 'thumb', file_name: 'map-pin.svg' },
        { tag: 'gallery', file_name: 'restaurant.svg' },
      ],
    },
    relationships: { working_hours: { data: toWorkingHours(restaurant).map(({ id }) => ({ id })) } },
  };
}

/** Cash is called "cod". One restaurant takes only cards. */
export function paymentsOf({ slug }: Restaurant): string[] {
  return slug === 'lakeside' ? ['stripe'] : ['cod'];
}

/** The openings of the week that begins today. */
export function toWorkingHours(restaurant: Restaurant) {
  const now = wallTimeNow(restaurant);
  return openings(restaurant, now, now + 6 * day).map(({ start, end }) => ({
    type: 'working_hours',
    id: `${restaurant.id}-${new Date(start).getUTCDay()}`,
    attributes: {
      open: toText(restaurant, start),
      close: toText(restaurant, end),
    } satisfies TastyIgniterHours,
  }));
}

/** Writes a time as "2026-12-24 17:30:00 -0500". */
export function toText(restaurant: Restaurant, time: WallTime): string {
  // Turns "-05:00" into "-0500".
  const zone = zoneOf(restaurant).replace(':', '');
  // The first 19 characters of "2026-12-24T17:30:00.000Z" end with the seconds, which cuts off the
  // milliseconds and a "Z" that would be wrong for a local time.
  return `${new Date(time).toISOString().slice(0, 19).replace('T', ' ')} ${zone}`;
}
