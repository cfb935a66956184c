import { Directive, ElementRef, inject, input, output } from '@angular/core';
import { Option, OptionGroup } from '@app/integrations/records/product';
import { OptionClickEvent } from '@app/pages/ordering/customize/rules/option-click';
import { OptionCount, countOf } from '@app/pages/ordering/customize/rules/limits';

/** An option, however it is drawn. It reports clicks; whoever shows it marks the choice in the option's record. */
@Directive()
export abstract class OptionCardBaseComponent {
  readonly option = input.required<Option>();
  readonly optionGroup = input.required<OptionGroup>();
  /** All that is chosen of the product. */
  readonly selectedOptions = input<Option[]>([]);
  /** What lies below the option opens in a step of its own. */
  readonly isModifierFlow = input(false);

  readonly clickedOption = output<OptionClickEvent>();
  /** A choice of the group below the option. */
  readonly clickedSubOption = output<OptionClickEvent>();

  private readonly card: HTMLElement = inject(ElementRef).nativeElement;

  protected get counts(): OptionCount {
    return countOf(this.option(), this.optionGroup(), this.selectedOptions());
  }

  protected optionClicked(): void {
    const { count, isCounted, isShutOut } = this.counts;
    // Where nothing is counted, a new choice takes the place of an old one.
    if (!isShutOut || !isCounted) this.clickedOption.emit({ option: this.option(), quantity: count });
  }

  /** Less than the least takes the option away. */
  protected countChanged(count: number): void {
    if (count >= this.counts.least) {
      this.option().quantity = count;
      return;
    }
    this.optionClicked();
    // The pressed minus is gone.
    this.card.querySelector('button')?.focus();
  }

  protected subOptionClicked(option: Option): void {
    this.clickedSubOption.emit({ option, quantity: 1 });
  }
}
