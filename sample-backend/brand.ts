import type { ContentCategory } from '@app/integrations/records/cms/content-category';
import type { ContentLocation } from '@app/integrations/records/cms/content-location';
import type { ContentProduct } from '@app/integrations/records/cms/content-product';
import type { Collections } from './brands/collections';

/**
 * What the sample backend knows of a demo brand. Restaurants and menu are plain facts: each vendor
 * stand-in serves them in its own vendor's shape, and the CMS collections add the brand's content.
 */
export interface Brand {
  projectKey: string;
  /** Host names of the brand's web site; the first is the one to print. */
  hosts: string[];
  name: string;
  /** The brand's CMS. */
  collections: Collections;
  restaurants: Restaurant[];
  menu: MenuSection[];
  /** Free extras that a guest asks for, such as cutlery. */
  singleUseItems: MenuSection | null;
  optionGroups: Record<string, OptionGroupFacts>;
  /** Ids of the products that go well with any order. */
  upsells: number[];
  coupons: Coupon[];
  /** What members get for their loyalty. */
  rewards: RewardFacts[];
  donation: DonationFacts | null;
}

export interface Restaurant {
  id: number;
  slug: string;
  name: string;
  phone: string;
  street: string;
  crossStreet: string;
  city: string;
  state: string;
  zip: string;
  country: 'US' | 'CA';
  latitude: number;
  longitude: number;
  utcOffset: number;
  /**
   * Opening hours per weekday, Sunday first, as "11:00-22:00"; "" when closed. A closing time before the
   * opening time is on the next day.
   */
  hours: string[];
  handoffs: Handoff[];
  leadMinutes: number;
  taxPercent: number;
  deliveryFeeCents: number;
  deliveryRadiusMiles: number;
  /** Charged for every bag that leaves the house. */
  bagFeeCents?: number;
  /** False while the restaurant takes no orders online. */
  isLive: boolean;
  /** Closed on this very day, whatever the hours say. */
  isClosedToday?: boolean;
  /** What the other restaurants offer and this one doesn't. */
  lacks?: Service[];
  /** Ids of the brand's products that aren't on this restaurant's menu. */
  notOnMenu?: number[];
  /** Its card processor wants typed card numbers with the full billing address, no tokens. */
  wantsFullBillingAddress?: boolean;
  /** What the CMS adds. */
  content?: Partial<ContentLocation>;
}

export type Handoff = 'pickup' | 'curbside' | 'delivery' | 'dispatch' | 'drivethru' | 'dinein';

export type Service =
  | 'immediate orders'
  | 'advance orders'
  | 'group orders'
  | 'split payments'
  | 'instructions'
  | 'names on products';

export interface MenuSection {
  id: number;
  name: string;
  description: string;
  /** Name of a picture of the brand, without its ending. */
  picture: string;
  products: ProductFacts[];
  /** What the CMS adds. */
  content?: Partial<ContentCategory>;
}

export interface ProductFacts {
  id: number;
  name: string;
  description: string;
  priceCents: number;
  /** "540", or "480-920" where the guest's choices decide. */
  calories: string;
  picture: string;
  /** Keys of the brand's option groups, in the order shown. */
  optionGroups: string[];
  /** Sold from this number up; 1 unless given. */
  minQuantity?: number;
  isAlcohol?: boolean;
  unavailable?: boolean;
  /** Handoffs that this product isn't sold for. */
  unavailableHandoffs?: Handoff[];
  /** What the CMS adds. */
  content?: Partial<ContentProduct>;
}

export interface OptionGroupFacts {
  /** The same at every restaurant of the brand; the CMS names the group by it. */
  id: number;
  name: string;
  /** A line under the name. */
  explanation?: string;
  /** Exactly one option must be chosen. */
  isRequired: boolean;
  /** How many different options may be chosen; a `max` of 0 means any number. */
  min: number;
  max: number;
  /** Set where one option may be taken several times. */
  quantities?: OptionQuantities;
  options: OptionFacts[];
}

export interface OptionQuantities {
  /** Most units of one option. */
  maxEach: number;
  /** Units over all options of the group; 0 means no limit. */
  minTotal: number;
  maxTotal: number;
}

export interface OptionFacts {
  id: number;
  name: string;
  priceCents: number;
  calories?: string;
  isDefault?: boolean;
  /** The part of the product that is for the options under this one. */
  place?: 'left' | 'whole' | 'right';
  /** Option groups that open when this option is chosen. */
  optionGroups?: string[];
}

export interface Coupon {
  /** What the guest types, in any letter case. */
  code: string;
  /** Off the worth of the items: one of the two. */
  percent?: number;
  cents?: number;
  /** The least that the items must be worth. */
  minimumCents?: number;
}

export interface RewardFacts {
  id: number;
  name: string;
  description: string;
  points: number;
  /** Products that it is for, of which one is free; without any, `cents` come off the whole order. */
  products: number[];
  cents?: number;
}

export interface DonationFacts {
  id: number;
  cents: number;
  description: string;
  note: string;
}
