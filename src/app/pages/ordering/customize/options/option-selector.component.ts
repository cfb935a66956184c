/*
 * Draws the option groups of a product as labelled sections and reports what the guest presses in
 * them. The groups and the chosen options come in as inputs and go on to a row or a card per
 * option, and the events of those come back up through two outputs. No option is changed here, so
 * the parent has to apply a press. Groups with `hideOnEdit` are skipped.
 */
import { Component, input, output } from '@angular/core';
import { isOptionValid } from '@app/pages/ordering/customize/rules/completion';
import { toSlug } from '@app/core/utility/slug';
import { Option, OptionGroup } from '@app/records/product';
import { OptionClickEvent } from '@app/pages/ordering/customize/rules/option-click';
import { explanationOf } from '@app/pages/ordering/customize/rules/choice-rule';
import { OptionCardComponent } from './option-card.component';
import { RadioButtonCheckboxCardComponent } from './radio-button-checkbox-card.component';
import { OptionGroupStatusComponent } from './option-group-status.component';

/**
 * Shared by all instances, so two selectors on the screen at once never have the same heading IDs.
 * The first instance takes 0: its second group gets the heading `option-groups-0-1` and the status
 * `option-groups-0-1-status`, to which the ARIA attributes of the section refer.
 */
let count = 0;

/** The option groups from which the guest chooses, each as a list or as cards with pictures. */
@Component({
  selector: 'app-option-selector',
  imports: [OptionCardComponent, OptionGroupStatusComponent, RadioButtonCheckboxCardComponent],
  template: `
    @for (group of optionGroups(); track group) {
      @if (!group.hideOnEdit) {
        @let headingID = id + $index;
        <section
          role="group"
          [id]="'option-group-ordering-' + toSlug(group.name)"
          [attr.aria-labelledby]="headingID"
          [attr.aria-describedby]="headingID + '-status'"
        >
          <h2 [id]="headingID">{{ group.name }}</h2>
          @if (explanationOf(group); as explanation) {
            <p>{{ explanation }}</p>
          }
          <app-option-group-status
            [id]="headingID + '-status'"
            [optionGroup]="group"
            [optionGroups]="displayOptionGroups()"
          />
          @if (isList(group)) {
            @for (option of group.options; track option.optionID + '-' + $index) {
              <app-radio-button-checkbox-card
                [option]="option"
                [optionGroup]="group"
                [selectedOptions]="selectedOptions()"
                [isModifierFlow]="isModifierFlow()"
                (clickedOption)="clickedOption.emit($event)"
                (countedOption)="countedOption.emit($event)"
                (clickedSubOption)="clickedOption.emit($event)"
              />
            }
          } @else {
            <div class="cards" [class.uneven]="hasOpenCard(group)">
              @for (option of group.options; track option.optionID + '-' + $index) {
                <app-option-card
                  [option]="option"
                  [optionGroup]="group"
                  [selectedOptions]="selectedOptions()"
                  [isModifierFlow]="isModifierFlow()"
                  [showPricing]="!!group.showPricing"
                  [isValid]="isOptionValid(option, displayOptionGroups())"
                  (clickedOption)="clickedOption.emit($event)"
                  (countedOption)="countedOption.emit($event)"
                  (clickedSubOption)="clickedOption.emit($event)"
                />
              }
            </div>
          }
        </section>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-4);
    }

    h2 {
      margin: 0;
      font-size: 1.25rem;
    }

    p {
      margin: 4px 0 0;
      color: var(--ov-text-soft);
    }

    app-option-group-status {
      margin-block: var(--ov-space-1);
    }

    .cards {
      display: grid;
      // Two beside each other on narrow phones, one with large letters.
      --least: max(min(var(--option-card, 160px), 44%), min(7.5rem, 100%));
      grid-template-columns: repeat(auto-fill, minmax(var(--least), 1fr));
      gap: var(--ov-space-2);
    }

    .uneven {
      align-items: start;
    }
  `,
})
export class OptionSelectorComponent {
  /**
   * Null draws nothing. The sections are tracked by the group object, so a group that is replaced
   * by a copy gets a new section, and its old elements are lost.
   */
  readonly optionGroups = input<OptionGroup[] | null>();
  /** All visible groups of the product. They decide whether a choice is complete. */
  readonly displayOptionGroups = input<OptionGroup[]>([]);
  /**
   * Goes to the rows and cards as it is.
   */
  readonly selectedOptions = input<Option[]>([]);
  /** The choices below an option open in a step of their own. */
  readonly isModifierFlow = input(false);
  /**
   * Carries presses on the choices below an option as well, so the receiver has to find out from
   * the event which option is meant.
   */
  readonly clickedOption = output<OptionClickEvent>();
  /**
   * Apart from `clickedOption`, because a new quantity is no new choice: `ProductBaseComponent`
   * calls `afterChoice` after a click, but not after a count.
   */
  readonly countedOption = output<OptionClickEvent>();

  /** Groups can have the same name, and a dialog can lie above the page of a product. */
  protected readonly id = `option-groups-${count++}-`;
  /**
   * A template reaches only the members of its class, so the imported functions are repeated as
   * fields.
   */
  protected readonly toSlug = toSlug;
  protected readonly explanationOf = explanationOf;
  protected readonly isOptionValid = isOptionValid;

  /**
   * Any other display type, or none, gives cards.
   */
  protected isList({ displayType }: OptionGroup): boolean {
    return displayType === 'simple' || displayType === 'half-and-half';
  }

  /** One of the chosen options has further choices in its card, which makes it higher than the others. */
  protected hasOpenCard({ options, maxChoiceQuantity }: OptionGroup): boolean {
    // The result puts `uneven` on the grid, which stops the other cards of a row from stretching
    // to the height of the open one. A selected option in a group with a `maxChoiceQuantity` of 0
    // and two groups of its own gives 2, which counts as true; without groups it gives 0.
    return options.some(
      ({ isSelected, optionGroups }) => isSelected && (maxChoiceQuantity || optionGroups.length),
    );
  }
}
