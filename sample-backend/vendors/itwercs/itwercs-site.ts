/*
 * Describes a restaurant as a site of itwercs. The hours of the seven days are merged into the
 * same flat record, with two fields for each day, such as `OOSunStart` and `OOSunEnd`.
 */
import type { ItwercsDay, ItwercsSite } from '@app/integrations/itwercs/itwercs-records';
import type { Restaurant } from '../../brand';
import { hoursOn } from '../../shop/opening-hours';

/**
 * The position is the weekday for which `hoursOn` is asked, so Sunday has to stay first, at 0.
 */
const days: ItwercsDay[] = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** Only restaurants with a counter take orders here. */
export function toItwercsSite(restaurant: Restaurant): ItwercsSite {
  return {
    Id: restaurant.id,
    Name: restaurant.name,
    Address1: restaurant.street,
    Address2: null,
    City: restaurant.city,
    State: restaurant.state,
    Zip: restaurant.zip,
    Latitude: restaurant.latitude,
    Longitude: restaurant.longitude,
    Phone: restaurant.phone,
    Email: `${restaurant.slug}@example.com`,
    LeadTime: restaurant.leadMinutes,
    IsIWOO: restaurant.isLive && restaurant.handoffs.includes('pickup'),
    ExternalURL: null,
    ...Object.assign({}, ...days.map((day, index) => hoursOf(restaurant, day, index))),
  };
}

/** If both times are the same, the restaurant is closed all day. */
function hoursOf(restaurant: Restaurant, day: ItwercsDay, index: number) {
  // As equal times mean a closed day, a day that is always open ends at 23:59:59 instead.
  const { start, end, isAlwaysOpen } = hoursOn(restaurant, index);
  return {
    [`OO${day}Start`]: toText(`${start}:00`),
    [`OO${day}End`]: toText(isAlwaysOpen ? '23:59:59' : `${end}:00`),
  };
}

/** "21:30:00" as "9:30:00 PM". */
function toText(time: string): string {
  // Reading and writing the time as UTC keeps the server's time zone out of it. Some JavaScript
  // engines put a narrow no-break space before "PM", which becomes a plain one.
  return new Date(`2000-01-01T${time}Z`).toLocaleTimeString('en-US', { timeZone: 'UTC' }).replace(/\s/, ' ');
}
