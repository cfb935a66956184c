/** Menus as Olo sends them. Prices are in dollars. */

export interface OloMenu {
  /** What the names of image files are appended to. */
  imagepath?: string | null;
  categories?: OloCategory[] | null;
  /** Cutlery, napkins and the like. */
  singleusecategories?: OloCategory[] | null;
}

export interface OloCategory {
  id: number;
  name: string;
  description: string | null;
  products?: OloProduct[] | null;
  images?: OloImage[] | null;
}

export interface OloProduct {
  id: number;
  /** The product across the brand. */
  chainproductid: number;
  name: string;
  description: string | null;
  cost: number;
  minimumquantity?: string | null;
  availability: { now: boolean };
  /** "None", "Alcohol" or "FoodAndAlcohol". */
  alcoholstatus: string;
  /** Such as "dispatch" and "curbside". */
  unavailablehandoffmodes: string[];
  imagefilename?: string | null;
  images?: OloImage[] | null;
}

/** One picture in the size and shape of its group, such as "marketplace-product". */
export interface OloImage {
  groupname: string;
  filename: string;
}

export interface OloModifiers {
  optiongroups?: OloOptionGroup[] | null;
}

/** Limits are decimal texts; null sets none. */
export interface OloOptionGroup {
  id: number;
  /** The group across the brand. */
  chainmodifierid: number;
  description: string;
  explanationtext: string | null;
  /** Exactly one option is to be chosen. */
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
  /** The option across the brand. */
  chainoptionid: number;
  name: string;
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
