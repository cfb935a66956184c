/*
 * Ties a checkbox to a form control that holds a string, without a forms directive. The box is
 * drawn from the control, and each change is written back to it.
 */
import { Component, input } from '@angular/core';
import { FormControl } from '@angular/forms';
import { drawWithLatest } from '@app/core/forms/draw-with';

/** A box that answers "true" or "false", like the vendors. */
@Component({
  selector: 'app-tick-box',
  template: `
    @let isMissing = control().touched && control().invalid;
    <label>
      <input
        #box
        type="checkbox"
        class="form-check-input"
        [id]="name()"
        [checked]="control().value === 'true'"
        [disabled]="control().disabled"
        [attr.aria-required]="required() || null"
        [attr.aria-invalid]="isMissing || null"
        [attr.aria-describedby]="isMissing ? name() + '-error' : null"
        (change)="answer(box.checked)"
        (blur)="control().markAsTouched()"
      />
      {{ label() }}
    </label>
    @if (isMissing) {
      <small [id]="name() + '-error'">{{ error() }}</small>
    }
  `,
  styles: `
    :host {
      align-self: center;
    }

    label {
      display: flex;
      gap: 8px;
    }

    input {
      flex: none;
    }

    [aria-invalid] {
      border-color: var(--ov-danger-text);
    }

    small {
      color: var(--ov-danger-text);
      font-weight: 600;
    }
  `,
})
export class TickBoxComponent {
  readonly control = input.required<FormControl<string>>();
  readonly name = input.required<string>();
  readonly label = input.required<string>();
  /**
   * Only tells assistive technology. The rule itself has to be a validator of the control, and
   * Validators.required wouldn't do, since it accepts the text "false".
   */
  readonly required = input(false);
  /** Shows once the guest has left a required box without a tick. */
  readonly error = input.required<string>();

  constructor() {
    // Gets the input itself and not its value, because a required input can't be read yet in the
    // constructor.
    drawWithLatest(this.control);
  }

  /**
   * Setting a value by code doesn't make a control dirty. That is done first, so whoever listens
   * to the value already finds it dirty.
   */
  protected answer(isTicked: boolean): void {
    this.control().markAsDirty();
    this.control().setValue(String(isTicked));
  }
}
