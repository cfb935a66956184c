/*
 * Lets templates call the rules for options, by handing the pipe's arguments on to plain
 * functions. The impure pipes run at each change detection. The pure ones run again only when an
 * argument is a new value or reference, so a mark set within the same option or array isn't
 * enough.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';
import { customizationCompletion, isGroupComplete, isOptionValid } from './completion';
import { choicesLeft, isGroupFull, quantityLeft } from './limits';
import { hasChoice, optionNames, withoutGroupsBelow } from './shown-groups';

// Options are changed in place, which only impure pipes notice.

@Pipe({ name: 'maxChoiceQuantity', pure: false })
export class MaxChoiceQuantityPipe implements PipeTransform {
  /**
   * The option's own quantity isn't subtracted: with a total of 12 of which the others take 5, the
   * answer is 7, even if the option already has 3.
   */
  readonly transform = quantityLeft;
}

@Pipe({ name: 'maxGroupQuantity', pure: false })
export class MaxGroupQuantityPipe implements PipeTransform {
  transform(_option: Option, group: OptionGroup, chosen: Option[]): number {
    // The answer is the same for each option of the group: with `maxAllowed` at 3 and one chosen,
    // it is 2.
    return choicesLeft(group, chosen);
  }
}

@Pipe({ name: 'optionGroupFull', pure: false })
export class OptionGroupFullPipe implements PipeTransform {
  readonly transform = isGroupFull;
}

@Pipe({ name: 'productCustomizationCompletion', pure: false })
export class ProductCustomizationCompletionPipe implements PipeTransform {
  readonly transform = customizationCompletion;
}

@Pipe({ name: 'optiongroupfilter', pure: false })
export class OptionGroupFilterPipe implements PipeTransform {
  readonly transform = withoutGroupsBelow;
}

@Pipe({ name: 'optionGroupCompletion' })
export class OptionGroupCompletionPipe implements PipeTransform {
  readonly transform = isGroupComplete;
}

@Pipe({ name: 'isOptionValid' })
export class IsOptionValidPipe implements PipeTransform {
  readonly transform = isOptionValid;
}

/** The piped value only triggers the update. Pass something that changes with the choices. */
@Pipe({ name: 'selectedOptions' })
export class SelectedOptionsPipe implements PipeTransform {
  transform(_watched: unknown, groups: OptionGroup[] | null | undefined): boolean {
    return hasChoice(groups);
  }
}

@Pipe({ name: 'optionsList' })
export class OptionsListPipe implements PipeTransform {
  readonly transform = optionNames;
}
