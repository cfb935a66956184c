import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/records/product';
import { OptionClickEvent, isNeeded } from '@app/pages/ordering/customize/rules/option-click';
import { OptionCount, countOf, isOrdered } from '@app/pages/ordering/customize/rules/limits';

/**
 * The logic that all cards of an option share. A card only reports clicks and counts; the component around it
 * marks the choice in the option's record.
 */
@Directive()
export abstract class OptionCardBaseComponent {
  readonly option = input.required<Readonly<Option>>();
  readonly optionGroup = input.required<OptionGroup>();
  /** All chosen options of the product. */
  readonly selectedOptions = input<Option[]>([]);
  /** The choices below the option open in a step of their own. */
  readonly isModifierFlow = input(false);

  readonly clickedOption = output<OptionClickEvent>();
  /** The guest takes the chosen option more or less often. */
  readonly countedOption = output<OptionClickEvent>();
  /** The guest has chosen something in the group below the option. */
  readonly clickedSubOption = output<OptionClickEvent>();

  private readonly card: HTMLElement = inject(ElementRef).nativeElement;

  protected get counts(): OptionCount {
    return countOf(this.option(), this.optionGroup(), this.selectedOptions());
  }

  /** The group below the option whose choices the card shows. */
  protected get inlineGroup(): OptionGroup | null {
    return this.option().optionGroups[0] ?? null;
  }

  /** The prices of what is chosen in that group. */
  protected get addedBelow(): number[] {
    const options = (this.option().isSelected && this.inlineGroup?.options) || [];
    return options.filter(isOrdered).flatMap(({ addedCents }) => (addedCents > 0 ? addedCents : []));
  }

  /** How far the guest can count down. At 0 the option is removed. */
  protected get fewest(): number {
    return isNeeded(this.optionGroup()) ? this.counts.least : 0;
  }

  protected optionClicked(): void {
    const { count, isCounted, isShutOut } = this.counts;
    // If the group doesn't count its options, a new choice replaces an old one.
    if (!isShutOut || !isCounted) this.clickedOption.emit({ option: this.option(), quantity: count });
  }

  /** Counting below the minimum removes the option. */
  protected countChanged(count: number): void {
    if (count >= this.counts.least) {
      this.countedOption.emit({ option: this.option(), quantity: count });
      return;
    }
    this.optionClicked();
    // The pressed minus button is gone, so the card's first button gets the focus.
    this.card.querySelector('button')?.focus();
  }

  protected subOptionClicked(option: Option): void {
    this.clickedSubOption.emit({ option, quantity: 1 });
  }
}
