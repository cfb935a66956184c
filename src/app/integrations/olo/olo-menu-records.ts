/** Menus as Olo sends them. Prices are in dollars. Whatever the restaurant hasn't named yet has no name. */

export interface OloMenu {
  /** The first part of the pictures' addresses. The file names follow it. */
  imagepath?: string | null;
  categories?: OloCategory[] | null;
  /** Cutlery, napkins and the like. */
  singleusecategories?: OloCategory[] | null;
}

export interface OloCategory {
  id: number;
  name: string | null;
  description: string | null;
  products?: OloProduct[] | null;
  images?: OloImage[] | null;
}

export interface OloProduct {
  id: number;
  /** The product's id across the brand. */
  chainproductid: number;
  name: string | null;
  description: string | null;
  cost: number;
  minimumquantity?: string | null;
  availability?: { now: boolean } | null;
  /** "None", "Alcohol" or "FoodAndAlcohol". */
  alcoholstatus: string;
  /** Names such as "dispatch" and "curbside". */
  unavailablehandoffmodes: string[];
  imagefilename?: string | null;
  images?: OloImage[] | null;
}

/** A picture in one size and shape. The group says which, such as "marketplace-product". */
export interface OloImage {
  groupname: string;
  filename: string;
}

export interface OloModifiers {
  optiongroups?: OloOptionGroup[] | null;
}

/** Limits are decimal numbers as texts; null means no limit. */
export interface OloOptionGroup {
  id: number;
  /** The group's id across the brand. */
  chainmodifierid: number;
  description: string | null;
  explanationtext: string | null;
  /** Exactly one option has to be chosen. */
  mandatory: boolean;
  minselects?: string | null;
  maxselects?: string | null;
  minaggregatequantity?: string | null;
  maxaggregatequantity?: string | null;
  minchoicequantity?: string | null;
  maxchoicequantity?: string | null;
  choicequantityincrement?: string | null;
  options?: OloOption[] | null;
  metadata?: OloMetadata[] | null;
}

export interface OloOption {
  id: number;
  /** The option's id across the brand. */
  chainoptionid: number;
  name: string | null;
  cost: number;
  isdefault: boolean;
  children: boolean;
  modifiers?: OloOptionGroup[] | null;
  images?: OloImage[] | null;
  metadata?: OloMetadata[] | null;
}

interface OloMetadata {
  key: string;
  value: string;
}
