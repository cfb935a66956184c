/*
 * Wraps the mobile nutrition card in a padded frame and hands its own input straight through, so
 * the facts are laid out in one place for both.
 */
import { Component, input } from '@angular/core';
import { NutritionInfo } from '@app/records/nutrition-info';
import { MobileNutritionCardComponent } from '@app/pages/ordering/customize/parts/mobile-nutrition-card.component';

/** The nutrition facts of a serving, with a frame. */
@Component({
  selector: 'app-desktop-nutrition-card',
  imports: [MobileNutritionCardComponent],
  template: `<app-mobile-nutrition-card class="ov-card" [nutritionInfo]="nutritionInfo()" />`,
  styles: `
    .ov-card {
      padding: var(--ov-space-2);
    }
  `,
})
export class DesktopNutritionCardComponent {
  /**
   * Required, so a template that uses this card without binding it fails to compile.
   */
  readonly nutritionInfo = input.required<NutritionInfo>();
}
