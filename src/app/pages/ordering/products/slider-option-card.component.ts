import { Component, input, output } from '@angular/core';
import { Category } from '@app/integrations/records/menu';
import { Option } from '@app/integrations/records/product';
import { flamesOf, heatLevels } from './heat-levels';

/** A wide card for one choice, with a slider for how hot it shall be. */
@Component({
  selector: 'app-slider-option-card',
  templateUrl: './slider-option-card.component.html',
  styleUrl: './slider-option-card.component.scss',
  host: { '[class.chosen]': 'isSelected' },
})
export class SliderOptionCardComponent {
  readonly option = input.required<Option | Category>();
  readonly isLoading = input(false);
  readonly clickedOption = output<void>();
  /** How hot the guest wants it. */
  readonly optionGroupClicked = output<Option>();

  protected readonly levels = heatLevels;
  protected readonly flamesOf = flamesOf;

  protected get isSelected(): boolean {
    const option = this.option();
    return 'isSelected' in option && option.isSelected;
  }

  /** The options that stand for the levels. */
  protected get heats(): Option[] {
    const option = this.option();
    return ('optionGroups' in option && option.optionGroups[0]?.options) || [];
  }

  protected get selectedItem(): number {
    return Math.max(
      this.heats.findIndex((heat) => heat.isSelected),
      0,
    );
  }

  protected optionClicked(): void {
    this.clickedOption.emit();
    // Whoever hears of the click has marked the choice by now.
    if (this.isSelected) this.setLevel(this.selectedItem);
  }

  protected setLevel(index: number): void {
    const heat = this.heats[index];
    if (heat && !heat.isSelected) this.optionGroupClicked.emit(heat);
  }
}
