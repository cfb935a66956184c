import { CustomField } from './custom-field';
import { PaymentMethodType } from './payment-method-type';

/** The restaurant's name in the addresses of pages. */
export function slugOf({ slugURL, locationID }: Location): string {
  return slugURL || locationID;
}

/** `name` is the restaurant's id or slug, as in the addresses of pages. */
export function isNamed({ locationID, slugURL }: Location, name: string): boolean {
  return name === locationID || name === slugURL;
}

/** The restaurant takes orders, and the brand doesn't hide it. */
export function isOpenToGuests({ isLive, isHidden }: Location): boolean {
  return isLive && !isHidden;
}

/** The currency of the restaurant's prices. */
export function currencyOf(location: Location | null | undefined): 'USD' | 'CAD' {
  return location?.address?.country === 'CA' ? 'CAD' : 'USD';
}

/** One restaurant. */
export interface Location {
  /** The ordering vendor's restaurant id, also the id of its menu. */
  locationID: string;
  name: string;
  address: Address;
  phoneNumber: string;
  emailAddress?: string | null;
  /**
   * The difference from UTC in hours, such as "-5". The vendor's times are those of the clock at the
   * restaurant.
   */
  utcOffset?: string;

  isOpen: boolean;
  /** The restaurant takes online orders. */
  isLive: boolean;
  /** The public list for pickup leaves the restaurant out. */
  isPrivate: boolean;
  /** The brand hides the restaurant in lists. */
  isHidden?: boolean;
  supportsPickup: boolean;
  supportsCurbside: boolean;
  supportsDriveThru: boolean;
  /** The restaurant delivers with its own drivers. */
  supportsDelivery: boolean;
  /** The restaurant delivers with a courier service. */
  supportsDispatch: boolean;
  supportsTableside?: boolean;
  supportsGroupOrders: boolean;
  supportsSpecialInstructions: boolean;
  supportsRecipientName: boolean;
  supportsSplitPayments: boolean;
  supportsAdvancedOrders: boolean;
  supportsAsapOrders: boolean;
  /** The restaurant delivers to the guest's address, as far as last checked. */
  canDeliver: boolean;
  /** Payment kinds, for vendors that know them per restaurant rather than per basket. */
  supportedPaymentTypes?: PaymentMethodType[];

  specialInstructionsMaxLength: number;
  orderAheadDays: number;
  /** Minutes that the app adds to the present time for orders that are wanted as soon as possible. */
  orderLeadTime?: number;

  /** Questions for every handoff that has no list of its own; null if there are none. */
  customFields: CustomField[] | null;
  curbsideCustomFields?: CustomField[] | null;
  dineInCustomFields?: CustomField[] | null;

  /** Opening periods in time order; null when the restaurant was read without its hours. */
  pickupHours: TimeFrame[] | null;
  curbsideHours: TimeFrame[] | null;
  deliveryHours: TimeFrame[] | null;
  dispatchHours: TimeFrame[] | null;
  driveThruHours: TimeFrame[] | null;
  tablesideHours?: TimeFrame[] | null;

  /** The instructions that the guest gets after ordering, for each handoff. */
  pickupInstructions?: string | null;
  curbsideInstructions?: string | null;
  deliveryInstructions?: string | null;
  dispatchInstructions?: string | null;
  tablesideInstructions?: string | null;
  driveThruInstructions?: string | null;

  /** The restaurant's id in its other systems. Arrival tracking uses it. */
  externalRef?: string | null;
  slugURL?: string;
  /** If set, the restaurant's card links to this address instead of offering to order. */
  externalLink?: string | null;
  cateringLink?: string | null;
  mapIconURL?: string | null;
  conceptLogoURL?: string;
  conceptPrimaryColor?: string;
  conceptSecondaryColor?: string;
  seoDescription?: string | null;
  /** Background image of the restaurant's page. */
  galleryURL?: string;
}

export interface Address {
  address1: string;
  address2: string | null;
  city: string | null;
  state: string | null;
  zipCode: string | null;
  latitude: number;
  longitude: number;
  /** Written as the vendor sends it. "CA" makes the currency Canadian. */
  country?: string;
  crossStreet?: string;
}

/** One opening period. */
export interface TimeFrame {
  start: Date;
  end: Date;
}
