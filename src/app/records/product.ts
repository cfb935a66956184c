import { NutritionInfo } from './nutrition-info';
import { VendorID } from './vendor-id';

export interface Product {
  /** The product's id at this restaurant. */
  productID: string;
  /** The product's id across the brand. Loyalty rewards use it. */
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
  /** The restaurant sells the product, though perhaps not now. */
  isAvailable: boolean;
  /** The product can be ordered now. */
  currentlyAvailable: boolean;
  isAlcohol: boolean;
  /** Only members see the product. */
  hideFromGuests?: boolean;

  /** Null until the product was read with its options. */
  optionGroups: OptionGroup[] | null;
  /** The product has option groups; null until it was read with its options. */
  canModify?: boolean | null;
  /** A group requires a choice and has no default; null until the product was read with its options. */
  requiresModification?: boolean | null;
  /** Preset option sets, each offered as a button of its own. */
  configurations?: ProductConfiguration[];
  ingredientGroups?: unknown[] | null;

  nutritionInfo?: NutritionInfo | null;
  allergenInfo?: AllergenCode[] | null;
  /** Ids with which loyalty rewards of the point of sale name the product. */
  loyaltyPOSIDs?: string[] | null;

  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  useIngredientImages?: boolean;
  /** Opens the product in a dialog instead of on its own page. */
  showAsModal?: boolean | null;
  badge_text?: string | null;
  badge_color?: string | null;
  badge_text_color?: string | null;
}

/** Vegan, spicy, gluten-free, contains an allergen. */
export type AllergenCode = 'VG' | 'S' | 'GF' | 'A';

export interface ProductConfiguration {
  name: string;
  /** The ids of the options. */
  ids: string[];
}

/** A group of options, which belongs to a product or to an option. */
export interface OptionGroup {
  optionGroupID: string;
  /** The group's id across the brand. */
  brandOptionGroupID?: string;
  name: string;
  nameSlug?: string;
  description: string | null;
  options: Option[];

  /** The guest has to choose something. */
  mandatorySelection: boolean;
  minRequired: number;
  /** 0 means no limit. */
  maxAllowed: number;
  /** Limits on the sum of all quantities chosen; 0 means none. */
  minTotalQuantity?: number;
  maxTotalQuantity?: number;
  /** Limits on the quantity of one chosen option; 0 means none. */
  minChoiceQuantity?: number;
  maxChoiceQuantity?: number;
  /** The step in which an option's quantity changes; 0 counts as 1. */
  incrementValue?: number;

  displayType?: OptionGroupDisplayType;
  tablesideDisplayType?: OptionGroupDisplayType;
  showPricing?: boolean;
  hideCost?: boolean;
  /** The group is hidden when the guest customizes a product that was already chosen. */
  hideOnEdit?: boolean;
  /** The id of the group to which this one belongs. */
  optionGroupParent?: string | null;
  metadata?: MetadataEntry[];
}

export type OptionGroupDisplayType = 'simple' | 'images' | 'button-group' | 'half-and-half';

/** One choice of an option group. */
export interface Option {
  optionID: string;
  /** The option's id across the brand. */
  brandOptionID: string;
  name: string;
  nameSlug?: string;
  /** The price that the option adds to one unit. */
  addedCents: number;
  isDefault: boolean;
  isSelected: boolean;
  quantity?: number;
  /** If a group has more choices than allowed, the earliest one is removed. */
  whenSelected?: Date | null;
  hasChildren: boolean;
  /** Empty if the option has no groups of its own. */
  optionGroups: OptionGroup[];
  parentOptionGroupID?: string | null;
  modifierCategoryID?: VendorID | null;

  /** The option removes something ("No onions") and is shown by that thing's name. */
  isInverted?: boolean;
  /** The name of an inverted option in the basket and in the kitchen: "No onions". */
  orderName?: string;
  /** These options are chosen together with this one. */
  additionalOptions?: Option[];
  /** If one of these is chosen, this option counts as chosen, too. */
  selectionTriggers?: Option[];
  /** The option is hidden in the summary of the chosen ones. */
  hideOnDisplay?: boolean;

  nutritionInfo?: NutritionInfo | null;
  standardImageURL?: string | null;
  thumbnailImageURL?: string | null;
  badge_text?: string | null;
  badge_color?: string | null;
  badge_text_color?: string | null;
  metadata?: MetadataEntry[];
}

/** A note of the vendor, such as "half-and-half": "left". */
export interface MetadataEntry {
  key: string;
  value: string;
}
