/*
 * Draws one toggle button for each option of a group and reports a press through optionClick. It
 * keeps no state: the highlight and aria-pressed both read isSelected from the option's record, so
 * a button changes only once the receiver of the click has updated that record.
 */
import { Component, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';

@Component({
  selector: 'app-button-group-selector',
  template: `
    @for (option of optionGroup().options; track option.optionID) {
      <button
        type="button"
        class="ov-pill"
        [class.active]="option.isSelected"
        [attr.aria-pressed]="option.isSelected"
        (click)="optionClick.emit(option)"
      >
        {{ option.name }}
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--ov-space-1);
    }

    button {
      flex: 1;
      justify-content: center;
      min-height: var(--ov-touch);
      white-space: normal;
    }
  `,
  host: { role: 'group', '[attr.aria-label]': 'optionGroup().name' },
})
export class ButtonGroupSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionClick = output<Option>();
}
