import { Component, input, output } from '@angular/core';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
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
          <option [value]="option.optionID" [selected]="option.isSelected">{{ option.name }}</option>
        }
      </select>
    </app-field>
  `,
})
export class DropdownSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionClick = output<Option>();

  protected get chosen(): Option[] {
    return this.optionGroup().options.filter(({ isSelected }) => isSelected);
  }

  /** A click on a chosen option removes it. */
  protected optionClicked(optionID: string): void {
    const option = this.optionGroup().options.find((each) => each.optionID === optionID);
    (option ? [option] : this.chosen).forEach((each) => this.optionClick.emit(each));
  }
}
