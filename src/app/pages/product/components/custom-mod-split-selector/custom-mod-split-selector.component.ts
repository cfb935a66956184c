import { Component, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/integrations/records/product';

/** One choice from each part of a group. */
@Component({ selector: 'app-custom-mod-split-selector', template: '' })
export class CustomModSplitSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly subSections = input<number[][]>([]);

  readonly addOption = output<Option>();
  readonly removeOption = output<Option>();
}
