import { OrderItemOption } from '@app/records/order-item';
import { Option } from '@app/records/product';

type OptionName = Pick<Option, 'optionID' | 'parentOptionGroupID'>;

/**
 * Some vendors list an item in several groups under the same id, such as fries as the first and as the second
 * side. These are different choices. Other vendors tell no groups, since their ids are enough.
 */
export function isSameOption(one: OptionName, other: OptionName): boolean {
  const [group, otherGroup] = [one.parentOptionGroupID, other.parentOptionGroupID];
  return one.optionID === other.optionID && (!group || !otherGroup || group === otherGroup);
}

/** `line` is an option of a basket's line. */
export function isListedAs(line: OrderItemOption, option: Option): boolean {
  return isSameOption(option, { optionID: line.optionID ?? '', parentOptionGroupID: line.optionGroupID });
}
