import { Component, input, output } from '@angular/core';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { SliderDirective } from '@app/core/ui/slider.directive';
import { Category } from '@app/records/menu';
import { Option } from '@app/records/product';
import { flamesOf, heatLevels, heatsOf } from './heat-levels';

/** A wide card for one option, with a slider for its heat. */
@Component({
  selector: 'app-slider-option-card',
  imports: [FoodPictureDirective, SliderDirective],
  templateUrl: './slider-option-card.component.html',
  styleUrl: './slider-option-card.component.scss',
  host: { '[class.chosen]': 'isSelected' },
})
export class SliderOptionCardComponent {
  readonly option = input.required<Readonly<Option | Category>>();
  readonly isLoading = input(false);
  readonly clickedOption = output<void>();
  /** The heat that the guest has chosen. */
  readonly optionGroupClicked = output<Option>();
  /** A heat that the slider no longer shows. */
  readonly heatRemoved = output<Option>();

  protected readonly levels = heatLevels;
  protected readonly flamesOf = flamesOf;

  protected get isSelected(): boolean {
    const option = this.option();
    return 'isSelected' in option && option.isSelected;
  }

  /** The options for the levels of heat. The restaurant may offer only the first ones. */
  protected get heats(): Option[] {
    return this.allHeats.slice(0, heatLevels.length);
  }

  protected get selectedItem(): number {
    return Math.max(
      this.heats.findIndex((heat) => heat.isSelected),
      0,
    );
  }

  protected optionClicked(): void {
    this.clickedOption.emit();
    // The component around the card has marked the choice by now.
    if (this.isSelected) this.setLevel(this.selectedItem);
  }

  /** The sauce has one heat, even if the restaurant allows several. */
  protected setLevel(index: number): void {
    const heat = this.heats[index];
    this.allHeats
      .filter((other) => other.isSelected && other !== heat)
      .forEach((other) => this.heatRemoved.emit(other));
    if (heat && !heat.isSelected) this.optionGroupClicked.emit(heat);
  }

  private get allHeats(): Option[] {
    const option = this.option();
    return ('optionGroups' in option && heatsOf(option)?.options) || [];
  }
}
