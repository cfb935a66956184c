import { Component, input, model, output } from '@angular/core';
import { OptionGroup, Product } from '@app/records/product';
import { AddBarComponent } from '@app/pages/ordering/customize/parts/add-bar.component';
import { choicesBelow } from '@app/pages/ordering/customize/rules/shown-groups';
import { OptionEvent } from './ingredient-card.component';

/**
 * The buttons at the end of the customize product block: add the product, or leave the level below an option.
 */
@Component({
  selector: 'app-modify-footer',
  imports: [AddBarComponent],
  templateUrl: './modify-footer.component.html',
  styleUrl: './modify-footer.component.scss',
})
export class ModifyFooterComponent {
  readonly product = input.required<Product>();
  readonly quantity = model.required<number>();
  readonly canAdd = input(false);
  /** The product is being added. */
  readonly isBusy = input(false);
  /** The group that contains the open option; undefined at the top level. */
  readonly parentOptionGroup = input<OptionGroup>();
  /** The option above that group; undefined if the group belongs to the product. */
  readonly parentStack = input<OptionEvent>();

  readonly continueClick = output<void>();
  readonly cancelClick = output<void>();
  /** The level below this option replaces the current one. */
  readonly goToGroup = output<OptionEvent>();

  /** The guest goes through several groups that each take several choices. */
  protected get hasSteps(): boolean {
    return !!this.parentOptionGroup() && this.parentOptionGroup()?.maxAllowed !== 1;
  }

  protected get previousStep(): OptionGroup | undefined {
    return this.steps[this.currentStepIndex - 1];
  }

  protected get nextStep(): OptionGroup | undefined {
    return this.steps[this.currentStepIndex + 1];
  }

  protected goToNextParentGroup(): void {
    const parent = this.parentStack();
    if (this.nextStep) this.goTo(this.nextStep);
    else if (parent) this.goToGroup.emit(parent);
    else this.continueClick.emit();
  }

  protected goToPreviousParentGroup(): void {
    if (this.previousStep) this.goTo(this.previousStep);
    else this.cancelClick.emit();
  }

  private get steps(): OptionGroup[] {
    const parent = this.parentStack();
    return parent ? choicesBelow(parent.option) : [];
  }

  private get currentStepIndex(): number {
    return this.steps.indexOf(this.parentOptionGroup()!);
  }

  private goTo(optionGroup: OptionGroup): void {
    this.goToGroup.emit({ option: optionGroup.options[0], optionGroup });
  }
}
