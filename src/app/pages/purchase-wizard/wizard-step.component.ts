/*
 * Draws the frame of a step, with number and title, and creates the step's own component inside
 * it. The class to create comes from the step's record, so the template can't name it; inputs and
 * outputs are bound in code instead. Values from the section go down through these bindings, and
 * reports of the step come up through them and are emitted again. Only the validity is also kept
 * here, to colour the number.
 */
import {
  Component,
  OnInit,
  ViewContainerRef,
  input,
  inputBinding,
  output,
  outputBinding,
  signal,
  viewChild,
} from '@angular/core';
import { FormGroup } from '@angular/forms';
import { WizardStep } from './wizard';

/** A numbered card with a step in it. */
@Component({
  selector: 'app-wizard-step',
  template: `
    <header>
      @if (step().title !== 'Thank you for your order') {
        <span class="number" [class.valid]="isValid()">{{ index() }}</span>
      }
      <h2>{{ step().title }}</h2>
    </header>
    <ng-container #content />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--ov-space-2);
      overflow: visible;
    }

    header {
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
      margin-bottom: var(--ov-space-2);
    }

    h2 {
      font-size: 1.25rem;
    }

    .number {
      display: grid;
      flex: none;
      place-items: center;
      width: 2rem;
      height: 2rem;
      border: 1px solid var(--ov-field-border-color);
      border-radius: 50%;
      background: #fff;
      color: #333;
      font-weight: 700;

      &.valid {
        border-color: transparent;
        background: var(--ion-color-success);
        color: var(--ion-color-success-contrast);
      }
    }
  `,
  host: { class: 'ov-card' },
})
export class WizardStepComponent implements OnInit {
  /**
   * Its component is read once, at the start. A different step passed later would change the title
   * but not the content.
   */
  readonly step = input.required<WizardStep>();
  /** The step's number, from 1. */
  readonly index = input.required<number>();
  readonly flowType = input('');
  readonly hideCartFunctionality = input(false);
  readonly sectionComplete = input(false);
  readonly itemTotal = input(0);

  readonly stepStatus = output<boolean>();
  readonly passData = output<FormGroup>();
  /**
   * The step's createCard output under another name; the value is still the quantity.
   */
  readonly createItem = output<number>();
  readonly sendItemTotal = output<number>();

  protected readonly isValid = signal(false);
  private readonly content = viewChild.required('content', { read: ViewContainerRef });

  /**
   * The required inputs can be read from here on, but not yet in the constructor. The signals
   * themselves are bound, not their current values, so later changes reach the created step too.
   */
  ngOnInit(): void {
    this.content().createComponent(this.step().component, {
      bindings: [
        inputBinding('flowType', this.flowType),
        inputBinding('hideCartFunctionality', this.hideCartFunctionality),
        inputBinding('sectionComplete', this.sectionComplete),
        inputBinding('itemTotal', this.itemTotal),
        outputBinding<boolean>('isValid', (isValid) => {
          this.isValid.set(isValid);
          this.stepStatus.emit(isValid);
        }),
        outputBinding<FormGroup>('passData', (form) => this.passData.emit(form)),
        outputBinding<number>('createCard', (quantity) => this.createItem.emit(quantity)),
        outputBinding<number>('sendItemTotal', (amount) => this.sendItemTotal.emit(amount)),
      ],
    });
  }
}
