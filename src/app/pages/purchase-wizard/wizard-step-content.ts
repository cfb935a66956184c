import { Directive, input, output } from '@angular/core';
import { FormGroup } from '@angular/forms';

/** The base of every step. The wizard creates the step, sets its inputs and listens to its outputs. */
@Directive()
export abstract class WizardStepContent {
  readonly flowType = input('');
  /** True if only one card can be bought. */
  readonly hideCartFunctionality = input(false);
  /** True while every step of the section is valid. */
  readonly sectionComplete = input(false);
  /** The amount that a step of the section reported last, in dollars. */
  readonly itemTotal = input(0);

  readonly isValid = output<boolean>();
  readonly passData = output<FormGroup>();
  /** How many of the configured card the guest adds to the cart. */
  readonly createCard = output<number>();
  readonly sendItemTotal = output<number>();
}
