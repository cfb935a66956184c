/*
 * Adds to the shared card logic what a card with a picture needs: whether its group has pictures
 * at all, and whether the chosen option still lacks something below it. The host classes follow
 * from the option's record and the isValid input.
 */
import { Component, input } from '@angular/core';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { StepperComponent } from '@app/core/ui/stepper.component';
import { ChildOptionSelectorComponent } from './child-option-selector.component';
import { OptionCardBaseComponent } from './option-card-base.component';

/** An option with its picture. */
@Component({
  selector: 'app-option-card',
  imports: [AmountPipe, ChildOptionSelectorComponent, FoodPictureDirective, StepperComponent],
  templateUrl: './option-card.component.html',
  styleUrls: ['./option-card.component.scss', '../../no-image.scss'],
  host: { '[class.chosen]': 'option().isSelected', '[class.incomplete]': 'isIncomplete' },
})
export class OptionCardComponent extends OptionCardBaseComponent {
  /** The required choices below the option are made. */
  readonly isValid = input(true);
  readonly showPricing = input(false);

  /** Without any picture in the group its cards are low. */
  protected get hasPictures(): boolean {
    // An empty address counts as no picture. One picture in the group is enough to give true for
    // its other cards too.
    return this.optionGroup().options.some(({ thumbnailImageURL }) => thumbnailImageURL);
  }

  /**
   * An option that isn't chosen is not marked incomplete, even if isValid is false. Since isValid
   * is true by default, a card without that binding isn't marked either.
   */
  protected get isIncomplete(): boolean {
    return this.option().isSelected && !this.isValid();
  }
}
