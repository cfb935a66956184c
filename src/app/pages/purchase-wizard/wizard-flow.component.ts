/*
 * Offers the ways through the wizard as radio buttons, each with a name and, where one is known,
 * an explanation. The choice isn't kept here: a click emits the key, and the parent answers by
 * passing the chosen key back in.
 */
import { Component, input, output } from '@angular/core';
import { WizardFlowOption } from './wizard';

/**
 * Looked up by the key of an option. An option whose key isn't listed here is still offered, only
 * without the small text.
 */
const explanations: Record<string, string> = {
  EGIFT: 'E-mail a digital eGift card to a recipient to your choice.',
  GIFT_CARD: "Purchase a Gift Card to send a physical card to a recipient's mailbox.",
};

/** The guest chooses what to buy. */
@Component({
  selector: 'app-wizard-flow',
  template: `
    <fieldset class="ov-card">
      <legend><h2>Select an Option</h2></legend>
      @for (flow of setFlowTypes(); track flow.key) {
        <label>
          <input
            type="radio"
            name="flow"
            class="form-check-input"
            [checked]="flow.key === flowType()"
            (click)="changeFlow.emit(flow.key)"
          />
          <span>
            <strong>{{ flow.name }}</strong>
            @if (explanations[flow.key]; as explanation) {
              <small>{{ explanation }}</small>
            }
          </span>
        </label>
      }
    </fieldset>
  `,
  styles: `
    fieldset {
      padding: var(--ov-space-2);
    }

    legend {
      float: left;
      margin-bottom: var(--ov-space-1);
    }

    h2 {
      font-size: 1.25rem;
    }

    label {
      display: flex;
      clear: both;
      gap: var(--ov-space-1);
      padding-block: var(--ov-space-1);
      cursor: pointer;
    }

    input {
      flex: none;
    }

    small {
      display: block;
      color: var(--ov-text-soft);
    }
  `,
})
export class WizardFlowComponent {
  readonly setFlowTypes = input.required<WizardFlowOption[]>();
  /** Key of the chosen one. */
  readonly flowType = input('');
  /**
   * Emits the key on every click, also when the option is chosen already.
   */
  readonly changeFlow = output<string>();

  /**
   * Templates only see members of the class, so the constant is repeated here.
   */
  protected readonly explanations = explanations;
}
