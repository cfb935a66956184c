/*
 * Draws up to three side buttons for the options of a group and emits the option whose button is
 * pressed, unless it is already selected. Position alone links an option to its side: the template
 * uses the same index for the option, its entry in sides and its entry in labels.
 */
import { Component, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';
import { Side, SideButtonComponent } from './side-button.component';

/** Asks which side of the product a topping covers. */
@Component({
  selector: 'app-half-and-half-selector',
  imports: [SideButtonComponent],
  template: `
    <span aria-hidden="true">Choose a Side:</span>
    <div role="group" aria-label="Choose a Side">
      @for (option of optionGroup().options.slice(0, 3); track option.optionID) {
        <button
          type="button"
          [appSide]="sides[$index]"
          [class.active]="option.isSelected"
          [attr.aria-label]="labels[$index]"
          [attr.aria-pressed]="option.isSelected"
          (click)="optionClicked(option)"
        ></button>
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-1);
      /* On a narrow phone the buttons shrink to fit into the card. */
      grid-template-columns: minmax(0, 1fr);
    }

    div {
      display: flex;
      gap: 4px;
    }
  `,
})
export class HalfAndHalfSelectorComponent {
  readonly optionGroup = input.required<OptionGroup>();
  readonly optionClick = output<Option>();

  /**
   * The group must list its options as left, whole, right. The option at index 1 is drawn as the
   * whole, whatever its name says, and options after the third are not shown.
   */
  protected readonly sides: Side[] = ['left', 'whole', 'right'];
  /**
   * Must stay in the same order as sides, since this is the name a screen reader announces for
   * each button.
   */
  protected readonly labels = ['Left half', 'Whole', 'Right half'];

  /** A topping always has a place, so a second press doesn't remove it. */
  protected optionClicked(option: Option): void {
    if (!option.isSelected) this.optionClick.emit(option);
  }
}
