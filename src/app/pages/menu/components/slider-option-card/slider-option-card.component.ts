import { Component, input, output } from '@angular/core';
import { Category } from '@app/integrations/records/menu';
import { Option } from '@app/integrations/records/product';

/** A wide card for one choice, with a slider for how hot it shall be. */
@Component({ selector: 'app-slider-option-card', template: '' })
export class SliderOptionCardComponent {
  readonly option = input.required<Option | Category>();
  readonly isCategory = input(false);
  readonly isLoading = input(false);

  readonly clickedOption = output<void>();
  readonly optionGroupClicked = output<Option>();
}
