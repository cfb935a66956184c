import { Component, input, output } from '@angular/core';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { orderNameOf } from '@app/core/utility/order-item';
import { isOrdered } from '@app/pages/ordering/customize/rules/limits';
import { Option, OptionGroup } from '@app/records/product';

@Component({
  selector: 'app-dropdown-selector',
  imports: [FieldComponent, InputDirective],
  template: `
    <app-field [label]="optionGroup().name">
      <select #list appInput (change)="optionClicked(list.value)">
        @if (!optionGroup().minRequired) {
          <option value="" [selected]="!chosen.length">None</option>
        } @else if (!chosen.length) {
          <option value="" selected disabled hidden></option>
        }
        @for (option of optionGroup().options; track option.optionID) {
          <option [value]="option.optionID" [selected]="isOrdered(option)">{{ orderNameOf(option) }}</option>
        }
      </select>
    </app-field>
  `,
})
export class DropdownSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionClick = output<Option>();

  protected readonly isOrdered = isOrdered;
  protected readonly orderNameOf = orderNameOf;

  /** An ingredient that comes with the product is chosen here if the guest takes it off. */
  protected get chosen(): Option[] {
    return this.optionGroup().options.filter(isOrdered);
  }

  /** A click on a chosen option removes it. */
  protected optionClicked(optionID: string): void {
    const option = this.optionGroup().options.find((each) => each.optionID === optionID);
    const replaced = this.chosen.filter((each) => each !== option);
    if (option && !isOrdered(option)) this.optionClick.emit(option);
    // Where only one is allowed, the new choice has already taken the place of the old one.
    replaced.filter(isOrdered).forEach((each) => this.optionClick.emit(each));
  }
}
