import { Component, input } from '@angular/core';
import { NutritionInfo } from '@app/integrations/records/nutrition-info';

/** What is in a serving, as a short table. */
@Component({ selector: 'app-mobile-nutrition-card', template: '' })
export class MobileNutritionCardComponent {
  readonly nutritionInfo = input<NutritionInfo | null>();
}
