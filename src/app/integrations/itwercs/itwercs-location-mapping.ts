/*
 * Turns a restaurant's record from itwercs into the app's Location and works out its hours. The
 * record has one opening and one closing time per weekday, as texts; hoursOf places them on a real
 * date, and both the calendars and the check for being open build on it. The results depend on the
 * current time and the device's time zone.
 */
import { currentTime } from '@app/core/time/current-time';
import { Location, TimeFrame } from '@app/records/location';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ItwercsDay, ItwercsSite } from './itwercs-records';

/**
 * In the order of Date.getDay(), where Sunday is 0, because hoursOf picks the day by that index.
 */
const days: ItwercsDay[] = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'];

/** `isProduction` hides the vendor's test restaurants. */
export function siteToLocation(site: ItwercsSite, isProduction: boolean): Location {
  // Called once for each use, so pickup and tableside don't share Date objects. Days with missing
  // hours drop out too, since comparing invalid dates gives false.
  const hours = () => generateCalendars(site).filter(({ start, end }) => end > start);
  return {
    locationID: String(site.Id),
    name: site.Name,
    address: {
      address1: site.Address1,
      address2: site.Address2,
      city: site.City,
      state: site.State,
      zipCode: site.Zip,
      latitude: Number(site.Latitude),
      longitude: Number(site.Longitude),
      country: 'US',
    },
    phoneNumber: site.Phone,
    emailAddress: site.Email,

    isOpen: determineLocationOpen(site),
    isLive: site.IsIWOO,
    isPrivate: isProduction && site.IsTestSite === true,
    supportsPickup: true,
    supportsTableside: true,
    supportsCurbside: false,
    supportsDriveThru: false,
    supportsDelivery: false,
    supportsDispatch: false,
    supportsGroupOrders: true,
    supportsSpecialInstructions: true,
    supportsRecipientName: true,
    supportsSplitPayments: false,
    supportsAdvancedOrders: false,
    supportsAsapOrders: true,
    canDeliver: false,
    supportedPaymentTypes: [PaymentMethodType.creditCard],

    specialInstructionsMaxLength: 128,
    orderAheadDays: 7,
    orderLeadTime: site.LeadTime,

    customFields: null,
    curbsideCustomFields: null,
    dineInCustomFields: null,

    pickupHours: hours(),
    tablesideHours: hours(),
    curbsideHours: null,
    deliveryHours: null,
    dispatchHours: null,
    driveThruHours: null,

    externalLink: site.ExternalURL,
  };
}

/** The hours of the seven days from today on. On a day without hours, the end isn't after the start. */
export function generateCalendars(site: ItwercsSite): TimeFrame[] {
  return days.map((_, daysAhead) => hoursOf(site, daysAhead));
}

/** Just after midnight, yesterday's hours may still count. */
export function determineLocationOpen(site: ItwercsSite): boolean {
  const now = currentTime();
  // With hours from 18:00 to 02:00 on Friday, Saturday at 01:00 is still open: -1 gives Friday's
  // hours, which end on Saturday at 02:00.
  return [-1, 0].some((daysAhead) => {
    const { start, end } = hoursOf(site, daysAhead);
    return start < now && now < end;
  });
}

function hoursOf(site: ItwercsSite, daysAhead: number): TimeFrame {
  const date = currentTime();
  // setDate carries over into the next or previous month by itself.
  date.setDate(date.getDate() + daysAhead);
  const day = days[date.getDay()];
  const start = atTimeOfDay(date, site[`OO${day}Start`]);
  const end = atTimeOfDay(date, site[`OO${day}End`]);
  // The restaurant closes after midnight.
  if (end < start) end.setDate(end.getDate() + 1);
  return { start, end };
}

/** Reads "21:30", "21:30:00" and "9:30 PM". An invalid date if the text contains no time. */
function atTimeOfDay(date: Date, text?: string | null): Date {
  // Without a match, the hours and minutes are undefined and become NaN, which makes the date
  // invalid.
  const [, hours, minutes, seconds = 0, half] =
    /(\d\d?):(\d\d)(?::(\d\d))?(?:\s*([ap])\.?m)?/i.exec(text ?? '') ?? [];
  // A copy, so that moving the end to the next day in hoursOf leaves the start alone.
  const time = new Date(date);
  // "12:15 AM" gives 12 % 12 + 0 = 0, and "9:30 PM" gives 9 + 12 = 21. Without a half of the day,
  // the hour counts as it stands.
  const hour = half ? (Number(hours) % 12) + (/p/i.test(half) ? 12 : 0) : Number(hours);
  time.setHours(hour, Number(minutes), Number(seconds), 0);
  return time;
}
