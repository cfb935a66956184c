import { Menu } from '@app/records/menu';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { Option, Product } from '@app/records/product';
import { orderNameOf, toOrderItemModifier } from './order-item';
import { allOptions } from './product-options';

/*
 * A menu that is published anew has other ids. A basket that the app keeps still has the old ones. These find what its
 * lines contain on the present menu. Where it isn't certain what the guest has chosen, nothing is found.
 */

/** Where several dishes share a name, the price tells them apart. */
export function findDish(
  { productID, name, baseCents }: OrderItem,
  { categories }: Menu,
): Product | undefined {
  const named = categories.flatMap(({ products }) => products).filter((dish) => dish.name === name);
  const single = (dishes: Product[]) => onlyOne(dishes, (dish) => dish.productID);
  return (
    named.find((dish) => dish.productID === productID) ??
    single(named) ??
    single(named.filter(({ priceCents }) => priceCents === baseCents))
  );
}

/** The line with the present ids and prices. Null if the dish lacks a choice. */
export function presentLine(line: OrderItem, dish: Product): OrderItem | null {
  const options = presentOptions(line, dish);
  if (options.length < line.options.length) return null;
  const { productID, categoryID, priceCents: baseCents } = dish;
  return { ...line, productID, categoryID, baseCents, options };
}

/** The chosen options that the dish still has, with their present ids and prices. */
export function presentOptions({ options }: OrderItem, dish: Product): OrderItemOption[] {
  const offered = allOptions(dish.optionGroups);
  return options.flatMap((chosen) => {
    const option = findOption(chosen, offered);
    if (!option) return [];
    // Two groups can offer the same, such as fries as the first and as the second side.
    offered.splice(offered.indexOf(option), 1);
    return { ...toOrderItemModifier(option), quantity: chosen.quantity };
  });
}

/** If the free ranch is sold out, nobody gets the one for $2.50. */
function findOption(
  { optionID, optionGroupID, name, addedCents }: OrderItemOption,
  offered: Option[],
): Option | undefined {
  const inGroup = offered.filter((option) => option.parentOptionGroupID === optionGroupID);
  const named = (inGroup.length ? inGroup : offered).filter((option) => orderNameOf(option) === name);
  return (
    named.find((option) => option.optionID === optionID) ??
    onlyOne(
      named.filter((option) => option.addedCents === addedCents),
      (option) => option.optionID,
    )
  );
}

/** The same record can be listed several times. */
function onlyOne<T>(records: T[], idOf: (record: T) => string): T | undefined {
  return new Set(records.map(idOf)).size === 1 ? records[0] : undefined;
}
