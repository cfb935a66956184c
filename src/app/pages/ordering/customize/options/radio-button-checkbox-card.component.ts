/*
 * Shows an option as a row and takes its behaviour from the base class that it extends. Its own
 * part is to narrow `inlineGroup`: a group stays inline if it is a button group or half-and-half,
 * and is null otherwise.
 */
import { Component } from '@angular/core';
import { CapitalizePipe } from '@app/core/pipes/text.pipes';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { FoodPictureDirective } from '@app/core/ui/food-picture.directive';
import { StepperComponent } from '@app/core/ui/stepper.component';
import { OptionGroup } from '@app/records/product';
import { ChildOptionSelectorComponent } from './child-option-selector.component';
import { OptionCardBaseComponent } from './option-card-base.component';
import { OptionRowComponent } from './option-row.component';

/** An option as a row of a list. */
@Component({
  selector: 'app-radio-button-checkbox-card',
  imports: [
    AmountPipe,
    CapitalizePipe,
    ChildOptionSelectorComponent,
    FoodPictureDirective,
    OptionRowComponent,
    StepperComponent,
  ],
  templateUrl: './radio-button-checkbox-card.component.html',
  styleUrl: './radio-button-checkbox-card.component.scss',
})
export class RadioButtonCheckboxCardComponent extends OptionCardBaseComponent {
  /** Any other group is a list of its own. */
  protected override get inlineGroup(): OptionGroup | null {
    // The base getter can give null, too, which the optional chaining turns into null again, so
    // callers have just one empty case.
    const group = super.inlineGroup;
    return group?.displayType === 'button-group' || group?.displayType === 'half-and-half' ? group : null;
  }
}
