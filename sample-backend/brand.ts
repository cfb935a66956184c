/**
 * What the sample backend knows of a demo brand. Restaurants and menu are plain facts: each vendor
 * stand-in serves them in its own vendor's shape, and the CMS collections add the brand's content.
 */
export interface Brand {
  projectKey: string;
  /** Host names of the brand's web site; the first is the one to print. */
  hosts: string[];
  name: string;
  /** CMS collections by name: one record, or a list of rows. */
  collections: Record<string, object | object[]>;
  restaurants: Restaurant[];
  menu: MenuSection[];
  optionGroups: Record<string, OptionGroupFacts>;
}

export interface Restaurant {
  id: number;
  slug: string;
  name: string;
  phone: string;
  street: string;
  city: string;
  state: string;
  zip: string;
  country: 'US' | 'CA';
  latitude: number;
  longitude: number;
  utcOffset: number;
  /** Opening hours per weekday, Sunday first, as "11:00-22:00"; "" when closed. */
  hours: string[];
  handoffs: Handoff[];
  leadMinutes: number;
  taxPercent: number;
  deliveryFeeCents: number;
  deliveryRadiusMiles: number;
  /** False while the restaurant takes no orders. */
  isLive: boolean;
}

export type Handoff = 'pickup' | 'curbside' | 'delivery' | 'dispatch' | 'drivethru' | 'dinein';

export interface MenuSection {
  id: number;
  name: string;
  description: string;
  /** Name of a picture of the brand, without its ending. */
  picture: string;
  products: ProductFacts[];
}

export interface ProductFacts {
  id: number;
  name: string;
  description: string;
  priceCents: number;
  calories: string;
  picture: string;
  /** Keys of the brand's option groups, in the order shown. */
  optionGroups: string[];
  isAlcohol?: boolean;
  unavailable?: boolean;
}

export interface OptionGroupFacts {
  id: number;
  name: string;
  isRequired: boolean;
  min: number;
  max: number;
  options: OptionFacts[];
}

export interface OptionFacts {
  id: number;
  name: string;
  priceCents: number;
  calories?: string;
  isDefault?: boolean;
  /** Option groups that open when this option is chosen. */
  optionGroups?: string[];
}
