import { NutritionInfo } from './nutrition-info';
import { VendorID } from './vendor-id';

export interface Product {
  /** The product at this restaurant. */
  productID: string;
  /** The product across the brand; loyalty rewards name their products by it. */
  globalID?: string;
  menuID: string | null;
  categoryID: string | null;
  name: string;
  nameSlug?: string | null;
  shortDesc?: string | null;
  longDesc?: string | null;
  seoDescription?: string | null;
  /** Base price of one unit. */
  priceCents: number;
  minQuantity: number;
  /** Offered at all. */
  isAvailable: boolean;
  /** Can be ordered now. */
  currentlyAvailable: boolean;
  isAlcohol: boolean;
  /** Members only. */
  hideFromGuests?: boolean;

  /** Null until the product itself was read with its options. */
  optionGroups: OptionGroup[] | null;
  /** Has option groups; null until the product was read with its options. */
  canModify?: boolean | null;
  /** Some group needs a choice and has no default; null until the product was read with its options. */
  requiresModification?: boolean | null;
  /** Preset option sets, each offered as a button of its own. */
  configurations?: ProductConfiguration[];
  ingredientGroups?: unknown[] | null;

  nutritionInfo?: NutritionInfo | null;
  allergenInfo?: AllergenCode[] | null;
  /** Ids by which loyalty rewards of the point of sale name the product. */
  loyaltyPOSIDs?: string[] | null;

  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  useIngredientImages?: boolean;
  /** Opens in a dialog instead of on its own page. */
  showAsModal?: boolean | null;
  badge_text?: string | null;
  badge_color?: string | null;
  badge_text_color?: string | null;
}

/** Vegan, spicy, gluten-free, holds an allergen. */
export type AllergenCode = 'VG' | 'S' | 'GF' | 'A';

export interface ProductConfiguration {
  name: string;
  /** Option ids. */
  ids: string[];
}

/** A group of options of a product or of an option. */
export interface OptionGroup {
  optionGroupID: string;
  /** The group across the brand. */
  brandOptionGroupID?: string;
  name: string;
  nameSlug?: string;
  description: string | null;
  options: Option[];

  /** The group asks for a choice. */
  mandatorySelection: boolean;
  minRequired: number;
  /** 0 sets no limit. */
  maxAllowed: number;
  /** Limits on the sum of all quantities chosen; 0 means none. */
  minTotalQuantity?: number;
  maxTotalQuantity?: number;
  /** Limits on the quantity of one chosen option; 0 means none. */
  minChoiceQuantity?: number;
  maxChoiceQuantity?: number;
  /** Step of an option's quantity; 0 counts as 1. */
  incrementValue?: number;

  displayType?: OptionGroupDisplayType;
  tablesideDisplayType?: OptionGroupDisplayType;
  showPricing?: boolean;
  hideCost?: boolean;
  /** Left out of the list in which a chosen product is customized. */
  hideOnEdit?: boolean;
  /** Id of the group this one belongs under. */
  optionGroupParent?: string | null;
  metadata?: MetadataEntry[];
}

export type OptionGroupDisplayType = 'simple' | 'images' | 'button-group' | 'half-and-half';

/** One choice of an option group. */
export interface Option {
  optionID: string;
  /** The option across the brand. */
  brandOptionID: string;
  name: string;
  nameSlug?: string;
  /** What the option adds to one unit. */
  addedCents: number;
  isDefault: boolean;
  isSelected: boolean;
  quantity?: number;
  /** The earliest choice gives way when a new one takes the group over its limit. */
  whenSelected?: Date | null;
  hasChildren: boolean;
  /** Empty when the option has no groups of its own. */
  optionGroups: OptionGroup[];
  parentOptionGroupID?: string | null;
  modifierCategoryID?: VendorID | null;

  /** A removal ("No onions"), shown by the name of what it removes. */
  isInverted?: boolean;
  /** Chosen together with this one. */
  additionalOptions?: Option[];
  /** Choosing one of these counts as choosing this one. */
  selectionTriggers?: Option[];
  /** Left out of the summary of chosen options. */
  hideOnDisplay?: boolean;

  nutritionInfo?: NutritionInfo | null;
  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  badge_text?: string | null;
  badge_color?: string | null;
  badge_text_color?: string | null;
  metadata?: MetadataEntry[];
}

/** An annotation of the vendor, such as "half-and-half": "left". */
export interface MetadataEntry {
  key: string;
  value: string;
}

/** How addresses in the app name the product. */
export function productSlug({ nameSlug, productID }: Pick<Product, 'nameSlug' | 'productID'>): string {
  return nameSlug || productID;
}
