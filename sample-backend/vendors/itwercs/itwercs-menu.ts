/*
 * Translates the shop's menu into the records of itwercs, either as pages of buttons or as one
 * product with its choices. `toLeadThroughs` and `toItem` call each other, so options that open
 * further groups become a tree. Prices are turned from cents into dollars on the way.
 */
import type {
  ItwercsLeadThrough,
  ItwercsLeadThroughItem,
  ItwercsMenuItem,
  ItwercsScreenPage,
} from '@app/integrations/itwercs/itwercs-records';
import type { Brand, OptionFacts, ProductFacts, Restaurant } from '../../brand';
import { itemOf } from '../../shop/choices';
import { menuOf } from '../../shop/menu';
import { toDollars } from '../../shop/money';

/** The menu as the screens at the till show it. */
export function toItwercsPages(brand: Brand, restaurant: Restaurant): ItwercsScreenPage[] {
  return menuOf(brand, restaurant).map(({ id, name, products }) => ({
    Id: id,
    Name: name,
    Buttons: products.map((product) => ({
      PageId: id,
      MenuItemId: product.id,
      MenuItem: { Name: product.name, Description: product.description },
      Price: toDollars(product.priceCents),
      Availability: !product.unavailable,
    })),
  }));
}

export function toItwercsItem(brand: Brand, product: ProductFacts): ItwercsMenuItem {
  return {
    Id: product.id,
    Name: product.name,
    Description: product.description,
    Price: toDollars(product.priceCents),
    Available: !product.unavailable,
    LeadThroughs: toLeadThroughs(brand, product.optionGroups),
  };
}

/** An option can only be taken once, so the limits for amounts become limits for choices. */
function toLeadThroughs(brand: Brand, keys: string[]): ItwercsLeadThrough[] {
  return keys.map((key) => {
    const { id, name, isRequired, min, max, quantities, options } = brand.optionGroups[key];
    // A required group asks for exactly one choice, whatever its other limits say. Elsewhere a
    // total of 0 counts as missing because of `||`: a `maxTotal` of 6 wins over a `max` of 3, but
    // with a `maxTotal` of 0 the 3 applies.
    return {
      Id: id,
      Name: name,
      Min: isRequired ? 1 : quantities?.minTotal || min,
      Max: isRequired ? 1 : quantities?.maxTotal || max,
      Items: options.map((option) => toItem(brand, id, option)),
    };
  });
}

/**
 * The recursion ends at options without `optionGroups`, so a group must not lead back to itself.
 */
function toItem(brand: Brand, groupID: number, option: OptionFacts): ItwercsLeadThroughItem {
  return {
    MenuItemID: itemOf(option),
    Text: option.name,
    Price: toDollars(option.priceCents),
    AutoSelectQty: option.isDefault ? 1 : 0,
    QTY: 0,
    LTGroupID: groupID,
    LeadThroughs: toLeadThroughs(brand, option.optionGroups ?? []),
  };
}
