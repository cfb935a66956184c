/*
 * Declares the bindings of a selector for option groups: groups, chosen options and display flags
 * come in, and a click goes out as an event, so the choice itself is kept by the parent.
 */
import { Component, input, output } from '@angular/core';
import { Option, OptionGroup, Product } from '@app/integrations/records/product';
import { OptionClickEvent } from '@app/pages/product/option-rules/option-click';

/** The groups of options from which the guest chooses. */
@Component({ selector: 'app-option-selector', template: '' })
export class OptionSelectorComponent {
  /**
   * May be null or undefined, unlike the groups to display, which default to an empty list.
   */
  readonly optionGroups = input<OptionGroup[] | null>();
  readonly displayOptionGroups = input<OptionGroup[]>([]);
  readonly selectedOptions = input<Option[]>([]);
  readonly product = input<Product | null>();
  readonly currencyCode = input('USD');
  readonly isModifierFlow = input(false);
  readonly isLoading = input(false);
  readonly isModal = input(false);

  readonly clickedOption = output<OptionClickEvent>();
}
