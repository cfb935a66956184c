/*
 * Shows up to three round buttons for the options of a group and emits the one that is pressed. It
 * keeps no state: which button is active follows from isSelected of the options, which the
 * component around it has to update.
 */
import { Component, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/integrations/records/product';

/** Which side of the product a topping covers. */
@Component({
  selector: 'app-half-and-half-selector',
  template: `
    <span id="choose-a-side">Choose a Side:</span>
    <div role="group" aria-labelledby="choose-a-side">
      @for (option of optionGroup().options.slice(0, 3); track option.optionID) {
        <button
          type="button"
          [class]="sides[$index]"
          [class.active]="option.isSelected"
          [attr.aria-label]="labels[$index]"
          [attr.aria-pressed]="option.isSelected"
          (click)="optionClick.emit(option)"
        ></button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-1);
    }

    div {
      display: flex;
      gap: 4px;
    }

    button {
      width: var(--ov-touch);
      height: var(--ov-touch);
      border: 2px solid var(--ov-field-border-color);
      border-radius: 50%;
      background: linear-gradient(90deg, var(--side) 50%, transparent 50%);

      --side: var(--ov-border-color);

      &.active {
        border-color: var(--ov-accent);

        --side: var(--ov-accent);
      }
    }

    .right {
      transform: scaleX(-1);
    }

    .whole {
      background: var(--side);
    }
  `,
})
export class HalfAndHalfSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  /**
   * Also emitted for an option that is already selected, so the receiver decides what a second
   * press means.
   */
  readonly optionClick = output<Option>();

  /**
   * Matched to the options by position alone: the first is the left half, the second the whole,
   * the third the right half. A group in another order would get wrong pictures and labels. Both
   * lists need an entry for each of the three options that the template takes.
   */
  protected readonly sides = ['left', 'whole', 'right'];
  protected readonly labels = ['Left half', 'Whole', 'Right half'];
}
