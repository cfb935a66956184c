import { Component, input, output } from '@angular/core';
import { CapitalizePipe } from '@app/core/pipes/text.pipes';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { SliderDirective } from '@app/core/ui/slider.directive';
import { StepperComponent } from '@app/core/ui/stepper.component';
import { Option, OptionGroup } from '@app/records/product';
import { OptionCount, countOf } from '@app/pages/ordering/customize/rules/limits';
import { ButtonGroupSelectorComponent } from '@app/pages/ordering/customize/options/button-group-selector.component';
import { HalfAndHalfSelectorComponent } from '@app/pages/ordering/customize/options/half-and-half-selector.component';
import { Side, SideButtonComponent } from '@app/pages/ordering/customize/options/side-button.component';
import { needsChoice } from '@app/pages/ordering/customize/rules/completion';
import { priceWithChoices } from '@app/pages/ordering/customize/rules/price';
import { choicesBelow } from '@app/pages/ordering/customize/rules/shown-groups';
import { OptionSubGroup, SubOption } from '@app/pages/ordering/customize/rules/option-sub-groups';
import { OptionClickEvent } from '@app/pages/ordering/customize/rules/option-click';
import { OptionRowComponent } from '@app/pages/ordering/customize/options/option-row.component';
import { StatusBadgeComponent } from '@app/pages/ordering/customize/options/status-badge.component';

export interface OptionEvent {
  option: Option;
  optionGroup: OptionGroup;
  /** Set if the option is a variant of an ingredient. */
  subOptionGroup?: OptionSubGroup;
}

const sides: Record<string, Side> = { 'Left Half': 'left', 'Whole Pie': 'whole', 'Right Half': 'right' };

/** An option in the customize product block, or an ingredient that is sold as several options. */
@Component({
  selector: 'app-ingredient-card',
  imports: [
    AmountPipe,
    ButtonGroupSelectorComponent,
    CapitalizePipe,
    HalfAndHalfSelectorComponent,
    OptionRowComponent,
    SideButtonComponent,
    SliderDirective,
    StatusBadgeComponent,
    StepperComponent,
  ],
  templateUrl: './ingredient-card.component.html',
  styleUrl: './ingredient-card.component.scss',
})
export class IngredientCardComponent {
  /** Either this or `optionSubGroup` is set. */
  readonly option = input<Readonly<Option>>();
  readonly optionSubGroup = input<OptionSubGroup>();
  readonly optionGroup = input.required<OptionGroup>();
  /** All chosen options of the product. */
  readonly selectedOptions = input<Option[]>([]);
  /** The vendor charges an option once, however often it is taken. */
  readonly chargesOptionsOnce = input(false);

  readonly optionClick = output<OptionEvent>();
  /** The guest takes the chosen option more or less often. */
  readonly countedOption = output<OptionClickEvent>();
  /** The guest wants to see the groups below the option. */
  readonly editStarted = output<OptionEvent>();
  /** The option needs choices below it, so it is chosen and its groups open. */
  readonly selectOptionAndEdit = output<OptionEvent>();

  protected get multiselect(): boolean {
    return this.optionGroup().maxAllowed !== 1;
  }

  // An option

  /** The group below the option, if it is shown on this card: the halves of a topping, or a small group. */
  protected get buttonGroup(): OptionGroup | null {
    const [group, ...others] = this.option()?.optionGroups ?? [];
    if (!group || others.length) return null;
    const { displayType, hideOnEdit, maxChoiceQuantity, options } = group;
    if (displayType === 'half-and-half') return group;
    // Amounts are chosen on the next level.
    const isCounted = (maxChoiceQuantity ?? 0) > 1;
    const isSmall = options.length <= 3 && !isCounted && !options.some(({ hasChildren }) => hasChildren);
    return isSmall && (!hideOnEdit || displayType === 'button-group') ? group : null;
  }

  /** The option whose groups open as the next level. For a topping this is the chosen half. */
  private get levelOption(): Option | undefined {
    const option = this.option()!;
    if (!this.buttonGroup) return option;
    return this.buttonGroup.options.find(({ isSelected }) => option.isSelected && isSelected);
  }

  protected get hasLevel(): boolean {
    return !!this.levelOption && choicesBelow(this.levelOption).length > 0;
  }

  protected get choicesNeeded(): boolean {
    return this.hasLevel && needsChoices(this.option()!);
  }

  protected get isComplete(): boolean {
    return !this.option()!.optionGroups.some(needsChoice);
  }

  protected get addedCents(): number {
    return priceWithChoices(this.option()!, this.optionGroup(), this.chargesOptionsOnce());
  }

  protected get hasSlider(): boolean {
    const { minTotalQuantity, maxTotalQuantity } = this.optionGroup();
    return !!minTotalQuantity && !!maxTotalQuantity && !this.option()!.isInverted;
  }

  protected get counts(): OptionCount {
    return countOf(this.option()!, this.optionGroup(), this.selectedOptions());
  }

  /** Limits the quantity to what the group's other choices allow. */
  protected setCount(count: number): number {
    const { least, most } = this.counts;
    const quantity = Math.max(Math.min(count, most), least);
    this.countedOption.emit({ option: this.option()!, quantity });
    return quantity;
  }

  protected optionClicked(): void {
    const event = { option: this.option()!, optionGroup: this.optionGroup() };
    if (this.choicesNeeded) this.selectOptionAndEdit.emit(event);
    else this.optionClick.emit(event);
  }

  protected editClicked(): void {
    this.editStarted.emit({
      option: this.levelOption!,
      optionGroup: this.buttonGroup ?? this.optionGroup(),
    });
  }

  // An ingredient with variants

  protected get selectedSubOption(): SubOption | undefined {
    return this.optionSubGroup()?.subOptions.find(({ option }) => option.isSelected);
  }

  /** The variants that are drawn as sides, from left to right. */
  protected get sides(): { side: Side; subOption: SubOption }[] {
    const { type, subOptions } = this.optionSubGroup()!;
    if (type === 'button-group') return [];
    return Object.entries(sides).flatMap(([name, side]) =>
      subOptions.filter((subOption) => subOption.name === name).map((subOption) => ({ side, subOption })),
    );
  }

  protected get otherSubOptions(): SubOption[] {
    const { type, subOptions } = this.optionSubGroup()!;
    return type === 'button-group' ? subOptions : subOptions.filter(({ name }) => !(name in sides));
  }

  protected subOptionClicked({ option }: SubOption): void {
    this.optionClick.emit({
      option,
      optionGroup: this.optionGroup(),
      subOptionGroup: this.optionSubGroup(),
    });
  }

  /**
   * A press opens or closes the variants. In a group with several choices it removes a chosen ingredient
   * instead.
   */
  protected subGroupClicked(event: Event): void {
    if (!this.multiselect || !this.selectedSubOption) return;
    event.preventDefault();
    this.subOptionClicked(this.selectedSubOption);
  }
}

/** Also true if the choices are already made. */
function needsChoices({ optionGroups }: Option): boolean {
  return optionGroups.some(
    ({ mandatorySelection, minRequired, options }) =>
      mandatorySelection || minRequired > 0 || options.some(needsChoices),
  );
}
