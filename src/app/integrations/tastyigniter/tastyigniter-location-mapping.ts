import { currentTime } from '@app/core/time/current-time';
import { Location, TimeFrame } from '@app/records/location';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { toDate } from '../to-date';
import { getMediaURL } from './tastyigniter-media';
import { TastyIgniterHours, TastyIgniterLocation, TastyIgniterResource } from './tastyigniter-records';

const week = 7 * 86_400_000;

/** Whatever else a restaurant offers, its guests fetch what they have ordered at TastyIgniter. */
export const onlyPickup = {
  supportsPickup: true,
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
  supportsAsapOrders: true,
  canDeliver: false,
} satisfies Partial<Location>;

export function restaurantToLocation(
  { id, attributes }: TastyIgniterLocation,
  hours: TastyIgniterHours[],
): Location {
  const { location_status: isLive, media } = attributes;
  const pickupHours = toPickupHours(hours);
  return {
    ...onlyPickup,
    locationID: id,
    name: attributes.location_name,
    phoneNumber: attributes.location_telephone,
    emailAddress: attributes.location_email,
    address: {
      address1: attributes.location_address_1,
      address2: attributes.location_address_2 ?? null,
      city: attributes.location_city ?? null,
      state: attributes.location_state ?? null,
      zipCode: attributes.location_postcode ?? null,
      latitude: Number(attributes.location_lat),
      longitude: Number(attributes.location_lng),
    },
    utcOffset: offsetOf(hours[0]?.open),
    // Without hours, only the order itself shows whether the restaurant is open.
    isOpen: isLive && (!hours.length || pickupHours.some(isNow)),
    isLive,
    isPrivate: !isLive,
    pickupHours,
    curbsideHours: null,
    deliveryHours: null,
    dispatchHours: null,
    driveThruHours: null,
    customFields: null,
    mapIconURL: getMediaURL(media?.find(({ tag }) => tag === 'thumb')),
    galleryURL: getMediaURL(media?.find(({ tag }) => tag === 'gallery')) ?? undefined,
    seoDescription: attributes.description,
    slugURL: attributes.permalink_slug,
    pickupInstructions: '',
    curbsideInstructions: '',
    deliveryInstructions: '',
    dispatchInstructions: '',
    tablesideInstructions: '',
    driveThruInstructions: '',
    specialInstructionsMaxLength: 0,
    orderAheadDays: 7,
    orderLeadTime: attributes.options?.collection_lead_time,
    supportedPaymentTypes: tiPaymentMethodsToOVPaymentTypes(attributes.options?.payments),
  };
}

/** In "2026-12-24 11:00:00 -0500" it is "-5". */
function offsetOf(time = ''): string | undefined {
  const [, sign, hours, minutes] = / ([+-])(\d\d):?(\d\d)$/.exec(time) ?? [];
  return sign && sign + (Number(hours) + Number(minutes) / 60);
}

/** An answer about several locations contains the hours of all of them. */
export function hoursOf(
  { relationships }: TastyIgniterLocation,
  included?: TastyIgniterResource[] | null,
): TastyIgniterHours[] {
  const own = relationships?.['working_hours']?.data?.map(({ id }) => String(id));
  return (included ?? [])
    .filter(({ id, type }) => type === 'working_hours' && (!own || own.includes(String(id))))
    .map(({ attributes }) => attributes as TastyIgniterHours);
}

/**
 * The openings of a week, which begins with the earliest entry. A single entry is for every day. Otherwise
 * each is for its own weekday.
 */
export function toPickupHours(hours: TastyIgniterHours[]): TimeFrame[] {
  const entries = hours
    .map(({ open, close }) => ({ start: toDate(open), end: toDate(close) }))
    .sort((one, other) => one.start.getTime() - other.start.getTime());
  return [0, 1, 2, 3, 4, 5, 6].flatMap((day) => {
    const weekday = (entries[0]?.start.getDay() + day) % 7;
    return entries
      .filter(({ start }) => entries.length === 1 || start.getDay() === weekday)
      .map((entry) => getDayHours(entry, day - daysBetween(entries[0].start, entry.start)))
      .filter(({ start, end }) => end > start);
  });
}

/** The hours repeat every week, and the opening of the week's last day may still be running on its first. */
function isNow({ start, end }: TimeFrame): boolean {
  const sinceStart = currentTime().getTime() - start.getTime();
  return sinceStart - Math.floor(sinceStart / week) * week < end.getTime() - start.getTime();
}

/** The same opening so many days later. If it ends before it starts, it ends on the next day. */
export function getDayHours({ start, end }: TimeFrame, days: number): TimeFrame {
  return { start: addDays(start, days), end: addDays(end, end < start ? days + 1 : days) };
}

function addDays(time: Date, days: number): Date {
  const later = new Date(time);
  later.setDate(time.getDate() + days);
  return later;
}

function daysBetween(from: Date, to: Date): number {
  return Math.round((new Date(to).setHours(0, 0, 0, 0) - new Date(from).setHours(0, 0, 0, 0)) / 86_400_000);
}

const paymentTypes: Record<string, PaymentMethodType | undefined> = {
  cod: PaymentMethodType.cash,
  paypalexpress: PaymentMethodType.paypalExpress,
  authorizenetaim: PaymentMethodType.authorizeNet,
  stripe: PaymentMethodType.stripe,
  mollie: PaymentMethodType.mollie,
  square: PaymentMethodType.square,
};

export function tiPaymentMethodsToOVPaymentTypes(codes?: string[] | '0'): PaymentMethodType[] {
  return Array.isArray(codes) ? codes.flatMap((code) => paymentTypes[code] ?? []) : [];
}
