/*
 * Flattens Olo's groups of upsell items into one list, in which missing groups or items count as
 * empty.
 */
import { UpsellItem, Upsells } from '@app/records/upsells';
import { OloUpsellItem, OloUpsells } from './olo-basket-records';
import { toCents } from '../to-cents';

export function toUpsell({ groups }: OloUpsells): Upsells {
  return { items: groups?.flatMap(({ items }) => items?.map(toUpsellProduct) ?? []) ?? [] };
}

/**
 * The cost comes as text: "$1.50" loses its dollar sign and becomes 150 cents.
 */
export function toUpsellProduct(item: OloUpsellItem): UpsellItem {
  return {
    productID: item.id,
    name: item.name,
    priceCents: toCents(Number(item.cost.replace('$', ''))),
    shortdescription: item.shortdescription,
    minquantity: item.minquantity,
    maxquantity: item.maxquantity,
  };
}
