/*
 * Lists the options of one group in separate parts and lets the guest choose one in each. A press
 * changes nothing here: it is turned into removals and an addition for the component around it,
 * which has to update isSelected for the buttons to follow.
 */
import { Component, inject, input, output } from '@angular/core';
import { SpeechService } from '@app/core/ui/speech.service';
import { Option, OptionGroup } from '@app/records/product';
import { isNeeded } from '@app/pages/ordering/customize/rules/option-click';

/** Splits a group into parts, from each of which the guest can choose one option. */
@Component({
  selector: 'app-custom-mod-split-selector',
  template: `
    @for (section of subSections(); track $index) {
      <div role="group">
        @for (position of section; track position) {
          @let option = optionGroup().options[position];
          <button
            type="button"
            [attr.aria-pressed]="option.isSelected"
            (click)="optionClicked(option, section)"
          >
            {{ option.name }}
            <span aria-hidden="true">
              @if (option.isSelected) {
                <i class="bi bi-check-lg"></i>
              }
            </span>
          </button>
        }
      </div>
    }
  `,
  styles: `
    div {
      border-bottom: 2px solid var(--ov-field-border-color);
    }

    button {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--ov-touch);
      border: 0;
      border-top: var(--ov-border);
      background: none;
      color: inherit;
      text-align: start;

      &:first-child {
        border-top: 0;
      }
    }

    span {
      display: grid;
      place-items: center;
      width: 25px;
      height: 25px;
      border: 2px solid var(--ov-accent);
      border-radius: 4px;
    }

    [aria-pressed='true'] span {
      background: var(--ov-accent);
      color: var(--ov-on-accent);
    }
  `,
})
export class CustomModSplitSelectorComponent {
  /**
   * Every index in subSections must exist in its options, since the template reads the option
   * without a check. With no parts, nothing is shown.
   */
  readonly optionGroup = input.required<OptionGroup>();
  /** The parts, each as the indexes of its options in the group. */
  readonly subSections = input<number[][]>([]);
  readonly addOption = output<Option>();
  readonly removeOption = output<Option>();

  private readonly speech = inject(SpeechService);

  /**
   * With the second of three options chosen, a press on the third emits the removal of the second,
   * then the addition of the third. Choices in other parts stay.
   */
  protected optionClicked(option: Option, section: number[]): void {
    const group = this.optionGroup();
    if (option.isSelected) {
      // If the group needs its options, a second press on a chosen one does nothing. Switching to
      // another in the part still works.
      if (!isNeeded(group)) this.removeOption.emit(option);
      return;
    }
    // The chosen options are collected before the first is emitted, so a receiver that changes
    // isSelected at once doesn't disturb the loop.
    section
      .map((position) => group.options[position])
      .filter(({ isSelected }) => isSelected)
      .forEach((chosen) => {
        this.removeOption.emit(chosen);
        this.speech.say(`${chosen.name} removed`);
      });
    this.addOption.emit(option);
  }
}
