import { CustomField } from './custom-field';
import { PaymentMethodType } from './payment-method-type';

/** How the addresses of pages name the restaurant. */
export function slugOf({ slugURL, locationID }: Location): string {
  return slugURL || locationID;
}

/** `name`: the restaurant's id or slug, as addresses hold it. */
export function isNamed({ locationID, slugURL }: Location, name: string): boolean {
  return name === locationID || name === slugURL;
}

/** One restaurant. */
export interface Location {
  /** The ordering vendor's restaurant id, also the id of its menu. */
  locationID: string;
  name: string;
  address: Address;
  phoneNumber: string;
  emailAddress?: string | null;
  /** Hours from UTC as decimal text, such as "-5". The vendor's times are wall-clock times at this offset. */
  utcOffset?: string;

  isOpen: boolean;
  /** Takes online orders. */
  isLive: boolean;
  /** Left out of the public pickup list. */
  isPrivate: boolean;
  /** The brand hides the restaurant in lists. */
  isHidden?: boolean;
  supportsPickup: boolean;
  supportsCurbside: boolean;
  supportsDriveThru: boolean;
  /** Delivers with its own drivers. */
  supportsDelivery: boolean;
  /** Delivers through a courier service. */
  supportsDispatch: boolean;
  supportsTableside?: boolean;
  supportsGroupOrders: boolean;
  supportsSpecialInstructions: boolean;
  supportsRecipientName: boolean;
  supportsSplitPayments: boolean;
  supportsAdvancedOrders: boolean;
  supportsAsapOrders: boolean;
  /** The last delivery check for the guest's address succeeded. */
  canDeliver: boolean;
  /** Payment kinds, for vendors that know them per restaurant rather than per basket. */
  supportedPaymentTypes?: PaymentMethodType[];

  specialInstructionsMaxLength: number;
  orderAheadDays: number;
  /** Minutes that the client adds to the present time for as-soon-as-possible orders. */
  orderLeadTime?: number;

  /** Questions asked for every handoff but those with a list of their own; null when there are none. */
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

  /** What the guest is told after ordering, for each handoff. */
  pickupInstructions?: string | null;
  curbsideInstructions?: string | null;
  deliveryInstructions?: string | null;
  dispatchInstructions?: string | null;
  tablesideInstructions?: string | null;
  driveThruInstructions?: string | null;

  /** The restaurant's id at its other systems; arrival tracking names it by this. */
  externalRef?: string | null;
  slugURL?: string;
  /** When set, cards link here instead of offering to order. */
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
  /** As the vendor gives it; "CA" makes the currency Canadian. */
  country?: string;
  crossStreet?: string;
}

/** One opening period. */
export interface TimeFrame {
  start: Date;
  end: Date;
}
