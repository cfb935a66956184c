/*
 * Declares the bindings of an option card: the option and its group come in with flags and limits,
 * and clicks on the option or a suboption go out as events of the same type.
 */
import { Component, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/integrations/records/product';
import { OptionClickEvent } from '@app/pages/product/option-rules/option-click';

/** An option with its picture. */
@Component({ selector: 'app-option-card', template: '' })
export class OptionCardComponent {
  readonly option = input.required<Option>();
  readonly optionGroup = input.required<OptionGroup>();
  readonly selectedOptions = input<Option[]>([]);
  readonly isValid = input(false);
  readonly isModifierFlow = input(false);
  readonly showPricing = input(false);
  readonly currencyCode = input('USD');
  /**
   * Infinity means no limit, as every finite quantity compares below it.
   */
  readonly maxChoiceQuantity = input(Infinity);
  readonly hitMaxGroupQuantity = input(false);
  readonly allowsOptionQuantity = input(false);

  readonly clickedOption = output<OptionClickEvent>();
  readonly clickedSubOption = output<OptionClickEvent>();
}
