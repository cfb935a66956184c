import { Component, input, output } from '@angular/core';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { Option, OptionGroup } from '@app/records/product';

@Component({
  selector: 'app-dropdown-selector',
  imports: [FieldComponent, InputDirective],
  template: `
    <app-field [label]="optionGroup().name">
      <select #list appInput (change)="optionClicked(list.value)">
        @if (!hasChoice) {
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

  protected get hasChoice(): boolean {
    return this.optionGroup().options.some(({ isSelected }) => isSelected);
  }

  protected optionClicked(optionID: string): void {
    const option = this.optionGroup().options.find((each) => each.optionID === optionID);
    if (option) this.optionClick.emit(option);
  }
}
