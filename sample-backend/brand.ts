import type { ContentCategory } from '@app/records/cms/content-category';
import type { ContentLocation } from '@app/records/cms/content-location';
import type { ContentProduct } from '@app/records/cms/content-product';
import type { Collections } from './brands/collections';

/**
 * Everything that the sample backend knows about a demo brand. Restaurants and menu are plain facts: each
 * vendor's stand-in serves them in that vendor's format, and the CMS collections add the brand's content.
 */
export interface Brand {
  projectKey: string;
  /** Host names of the brand's web site. The first one is printed at the start. */
  hosts: string[];
  name: string;
  /** The folder of its pictures. */
  pictures: string;
  /** The brand's CMS. */
  collections: Collections;
  restaurants: Restaurant[];
  menu: MenuSection[];
  /** Free extras that a guest asks for, such as cutlery. */
  singleUseItems: MenuSection | null;
  optionGroups: Record<string, OptionGroupFacts>;
  /** Ids of the products that are offered with any order. */
  upsells: number[];
  coupons: Coupon[];
  /** The rewards that members have. */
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
  /** Such as 'America/New_York'. */
  timeZone: string;
  /**
   * The opening hours of each weekday, beginning with Sunday, such as "11:00-22:00"; "" if closed. If the
   * closing time is earlier than the opening time, it is on the next day.
   */
  hours: string[];
  handoffs: Handoff[];
  leadMinutes: number;
  taxPercent: number;
  deliveryFeeCents: number;
  deliveryRadiusMiles: number;
  /** The fee for each order's bag. */
  bagFeeCents?: number;
  /** False while the restaurant takes no orders online. */
  isLive: boolean;
  /** Closed today, whatever the hours say. */
  isClosedToday?: boolean;
  /** Services that the other restaurants offer and this one doesn't. */
  lacks?: Service[];
  /** Ids of the brand's products that aren't on this restaurant's menu. */
  notOnMenu?: number[];
  /** What this restaurant asks at the checkout, if not the same as most others. */
  questions?: Question[];
  /**
   * The restaurant's card processor accepts only typed card numbers with the full billing address, no tokens.
   */
  wantsFullBillingAddress?: boolean;
  /** The brand's content from the CMS. */
  content?: Partial<ContentLocation>;
}

export interface Question {
  /** Restaurants that ask the same question share its id. */
  id: number;
  label: string;
  required: boolean;
  /** The orders for which it is asked. */
  scope: 'all' | 'delivery' | 'curbside' | 'dinein';
  /** Only "Yes" and "No" are answers. */
  isYesOrNo?: boolean;
}

export type Handoff = 'pickup' | 'curbside' | 'delivery' | 'dispatch' | 'drivethru' | 'dinein';

export type Service =
  | 'immediate orders'
  | 'advance orders'
  | 'group orders'
  | 'split payments'
  | 'cards'
  | 'gift cards'
  | 'instructions'
  | 'names on products';

export interface MenuSection {
  id: number;
  name: string;
  description: string;
  /** The name of one of the brand's pictures, without the file extension. */
  picture: string;
  products: ProductFacts[];
  /** The brand's content from the CMS. */
  content?: Partial<ContentCategory>;
}

export interface ProductFacts {
  id: number;
  /** The product's id across the brand, which stays when the menu is published anew. If not given, `id`. */
  brandID?: number;
  name: string;
  description: string;
  priceCents: number;
  /** "540", or "480-920" if it depends on the guest's choices. */
  calories: string;
  picture: string;
  /** Keys of the brand's option groups, in the order in which they are shown. */
  optionGroups: string[];
  /** The smallest number that can be ordered; 1 if not given. */
  minQuantity?: number;
  isAlcohol?: boolean;
  unavailable?: boolean;
  /** The product isn't sold with these handoffs. */
  unavailableHandoffs?: Handoff[];
  /** The brand's content from the CMS. */
  content?: Partial<ContentProduct>;
}

export interface OptionGroupFacts {
  /** The same at every restaurant of the brand. The CMS uses it to name the group. */
  id: number;
  name: string;
  /** A line under the name. */
  explanation?: string;
  /** Exactly one option has to be chosen. */
  isRequired: boolean;
  /** The smallest and the largest number of different options; a `max` of 0 means no limit. */
  min: number;
  max: number;
  /** Set if the guest can take an option several times. */
  quantities?: OptionQuantities;
  options: OptionFacts[];
}

export interface OptionQuantities {
  /** The largest number of units of one option. */
  maxEach: number;
  /** The smallest number of units of all options together; 0 means no limit. */
  minTotal: number;
  maxTotal: number;
}

export interface OptionFacts {
  id: number;
  /** The option's id across the brand, as that of a product. */
  brandID?: number;
  /**
   * NovaDine and itwercs know options by this id, which is the same in every group that offers the item. If not
   * given, `id`.
   */
  itemID?: number;
  name: string;
  priceCents: number;
  calories?: string;
  isDefault?: boolean;
  /** The options below this one are for this part of the product. */
  place?: 'left' | 'whole' | 'right';
  /** Option groups that open if this option is chosen. */
  optionGroups?: string[];
}

export interface Coupon {
  /** The code that the guest types, in upper or lower case. */
  code: string;
  /** The discount on the items. Either this or `cents` is set. */
  percent?: number;
  cents?: number;
  /** The items must cost at least this much. */
  minimumCents?: number;
}

export interface RewardFacts {
  id: number;
  name: string;
  description: string;
  points: number;
  /** The reward makes one of these products free. If there are none, `cents` is taken off the whole order. */
  products: number[];
  cents?: number;
  /** If not given, the first product's. */
  picture?: string;
}

export interface DonationFacts {
  id: number;
  cents: number;
  description: string;
  note: string;
}
