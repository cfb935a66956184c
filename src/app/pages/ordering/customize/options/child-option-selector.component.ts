/*
 * Picks the control for a group by its display type and size, and passes the clicks of that
 * control on unchanged. The conditions are tried in order: side buttons, then a row of buttons,
 * then a list for button groups of more than three options. A group that meets none of them shows
 * nothing, such as an optional button group with a single option.
 */
import { Component, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';
import { isButtonRow } from '@app/pages/ordering/customize/rules/proposals';
import { ButtonGroupSelectorComponent } from './button-group-selector.component';
import { DropdownSelectorComponent } from './dropdown-selector.component';
import { HalfAndHalfSelectorComponent } from './half-and-half-selector.component';

/** A choice below a chosen option, shown in that option's card. */
@Component({
  selector: 'app-child-option-selector',
  imports: [ButtonGroupSelectorComponent, DropdownSelectorComponent, HalfAndHalfSelectorComponent],
  template: `
    @let group = optionGroup();
    @if (group.displayType === 'half-and-half') {
      <app-half-and-half-selector [optionGroup]="group" (optionClick)="optionClick.emit($event)" />
    } @else if (isButtonRow(group) || isOnlyChoice) {
      <app-button-group-selector [optionGroup]="group" (optionClick)="optionClick.emit($event)" />
    } @else if (group.displayType === 'button-group' && group.options.length > 3) {
      <app-dropdown-selector [optionGroup]="group" (optionClick)="optionClick.emit($event)" />
    }
  `,
})
export class ChildOptionSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionClick = output<Option>();

  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly isButtonRow = isButtonRow;

  /** The restaurant sells no other, but asks for one. */
  protected get isOnlyChoice(): boolean {
    // One option with a minimum of 1 gives true, and the guest gets a button to press. With a
    // minimum of 0 it gives false.
    const { displayType, minRequired, options } = this.optionGroup();
    return displayType === 'button-group' && options.length === 1 && minRequired > 0;
  }
}
