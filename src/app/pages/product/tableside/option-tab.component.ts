/*
 * Draws one option group in one of four ways and hands what the guest does up to the parent as
 * events. The template tests in a fixed order: sliders first, then pictures, then the name for
 * wings, and otherwise plain radio button or checkbox cards. It changes no option itself, so the
 * parent has to answer each event and pass the new state back in. The one thing it remembers is
 * which part of the sauces is open.
 */
import { Component, computed, input, output, signal } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';
import { SliderOptionCardComponent } from '@app/pages/ordering/products/slider-option-card.component';
import { OptionClickEvent } from '@app/pages/ordering/customize/rules/option-click';
import { CustomModSplitSelectorComponent } from '../components/custom-mod-split-selector/custom-mod-split-selector.component';
import { OptionCardComponent } from '@app/pages/ordering/customize/options/option-card.component';
import { RadioButtonCheckboxCardComponent } from '@app/pages/ordering/customize/options/radio-button-checkbox-card.component';

/** The options of one group. Sauces are split into two parts, of which only one is open at a time. */
@Component({
  selector: 'app-option-tab',
  imports: [
    CustomModSplitSelectorComponent,
    OptionCardComponent,
    RadioButtonCheckboxCardComponent,
    SliderOptionCardComponent,
  ],
  template: `
    @let group = optionGroup();
    @if (hasSliders()) {
      @for (sauces of sauceParts; track sauces.title) {
        @let isOpen = openPart() === sauces.title;
        <button
          type="button"
          class="part"
          [attr.aria-expanded]="isOpen"
          (click)="openPart.set(isOpen ? '' : sauces.title)"
        >
          {{ sauces.title }}
          <i class="bi" [class]="isOpen ? 'bi-caret-up-fill' : 'bi-caret-down-fill'" aria-hidden="true"></i>
        </button>
        @if (isOpen) {
          <div class="sauces">
            @for (option of sauces.options; track option.optionID) {
              <app-slider-option-card
                [option]="option"
                (clickedOption)="clickedOption.emit({ option })"
                (optionGroupClicked)="clickedOption.emit({ option: $event })"
                (heatRemoved)="removedOption.emit($event)"
              />
            }
          </div>
        }
      }
    } @else if (group.displayType === 'images') {
      <div class="cards">
        @for (option of group.options; track option.optionID) {
          <app-option-card
            [option]="option"
            [optionGroup]="group"
            [selectedOptions]="selectedOptions()"
            [showPricing]="!!group.showPricing"
            (clickedOption)="clickedOption.emit($event)"
            (countedOption)="countedOption.emit($event)"
            (clickedSubOption)="clickedOption.emit($event)"
          />
        }
      </div>
    } @else if (group.name.includes('Instruction - Wings')) {
      <app-custom-mod-split-selector
        [optionGroup]="group"
        [subSections]="wingSections()"
        (addOption)="clickedOption.emit({ option: $event })"
        (removeOption)="removedOption.emit($event)"
      />
    } @else {
      @for (option of group.options; track option.optionID) {
        <app-radio-button-checkbox-card
          [option]="option"
          [optionGroup]="group"
          [selectedOptions]="selectedOptions()"
          (clickedOption)="clickedOption.emit($event)"
          (countedOption)="countedOption.emit($event)"
          (clickedSubOption)="clickedOption.emit($event)"
        />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .part {
      display: flex;
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: var(--ov-touch);
      padding: 0;
      border: 0;
      border-bottom: var(--ov-border);
      background: none;
      color: inherit;
      font-weight: 700;
      text-align: start;
      text-transform: uppercase;
    }

    .sauces,
    .cards {
      display: grid;
      gap: var(--ov-space-2);
      padding-block: var(--ov-space-2);
    }

    .cards {
      grid-template-columns: 1fr 1fr;
    }
  `,
})
export class OptionTabComponent {
  /**
   * Its displayType and name decide the layout, but only while hasSliders is false. A group with
   * displayType 'images' gets cards even if its name contains 'Instruction - Wings', because that
   * test comes later.
   */
  readonly optionGroup = input.required<OptionGroup>();
  /**
   * Reaches only the picture cards and the radio button or checkbox cards. The sauce sliders and
   * the wing sections are given no list of chosen options.
   */
  readonly selectedOptions = input<Option[]>([]);
  /** The options are sauces, some of which have a heat to choose. */
  readonly hasSliders = input(false);
  /**
   * Carries clicks on options and on their suboptions alike. The sliders and the wing sections
   * emit a bare option, which the template wraps as { option }, so the parent handles a single
   * shape of event.
   */
  readonly clickedOption = output<OptionClickEvent>();
  /**
   * Comes only from the picture cards and the radio button or checkbox cards.
   */
  readonly countedOption = output<OptionClickEvent>();
  /** Taken off even if the group needs it, since another choice follows. A click would leave it chosen. */
  readonly removedOption = output<Option>();

  /**
   * The title of the open part, or an empty string when both are closed. Since one string holds
   * it, opening a part closes the other. The titles must differ, as they are also the keys that
   * the loop tracks.
   */
  protected readonly openPart = signal('');

  /**
   * Builds new arrays on each read. The loops track by title and optionID, so the cards on the
   * page are kept all the same.
   */
  protected get sauceParts() {
    const { options } = this.optionGroup();
    // An option counts as having a heat as soon as it has any option group of its own, whatever
    // that group is for.
    const hasHeat = ({ optionGroups }: Option) => optionGroups.length > 0;
    // Each sauce lands in exactly one part and keeps its order. With sauces A (one group), B
    // (none) and C (two groups), the first part holds A and C, the second B. An empty part still
    // gets its heading.
    return [
      { title: 'Create your own heat classic sauces', options: options.filter(hasHeat) },
      { title: 'Signature sauces & dry rubs', options: options.filter((option) => !hasHeat(option)) },
    ];
  }

  /** The sections of a group for wings: how they are fried, what comes with them, and each further wish by itself. */
  protected readonly wingSections = computed(() => {
    // The sections hold positions in the group's options, not the options themselves, so they are
    // only right for the same group that is passed along with them.
    const positions = this.optionGroup().options.map((_, position) => position);
    // Each position from 5 on becomes a section of its own: seven options leave [5, 6], which
    // turns into [[5], [6]].
    const others = positions.slice(5).map((position) => [position]);
    // Seven options give [[0, 1], [2, 3, 4], [5], [6]]. The split goes by position alone, so it
    // relies on the group listing two options of the first kind, then three of the second. With
    // fewer options slice doesn't fail, but gives shorter or empty sections.
    return [positions.slice(0, 2), positions.slice(2, 5), ...others];
  });
}
