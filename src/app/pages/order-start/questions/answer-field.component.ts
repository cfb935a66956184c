/*
 * Shows one question and keeps its answer in a form control that is handed in from outside. The
 * question's type picks the branch of the template. The text input is bound to the control by
 * Angular's forms, while the checkbox reads the control's value itself and writes back through
 * `answer`.
 */
import { Component, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { drawWithLatest } from '@app/core/forms/draw-with';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { CustomField } from '@app/records/custom-field';

/** The field for a question of the restaurant: a text, or a checkbox that answers "Yes". */
@Component({
  selector: 'app-answer-field',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    @let label = question().label;
    @if (question().type === 'checkbox') {
      <label>
        <input
          #box
          type="checkbox"
          class="form-check-input"
          [checked]="control().value === 'Yes'"
          [attr.aria-invalid]="(control().touched && control().invalid) || null"
          (change)="answer(box.checked)"
        />
        {{ label }}
      </label>
    } @else {
      <app-field
        [label]="label + (question().required ? '*' : '')"
        [errors]="{ required: label + ' required.' }"
      >
        <input appInput autocomplete="off" [placeholder]="label" [formControl]="control()" />
      </app-field>
    }
  `,
  styles: `
    label {
      display: flex;
      gap: 8px;
    }

    [aria-invalid] {
      border-color: var(--ov-danger-text);
    }
  `,
})
export class AnswerFieldComponent {
  readonly question = input.required<CustomField>();
  readonly control = input.required<FormControl<string>>();

  constructor() {
    // The signal is passed on unread, since a required input has no value yet while the
    // constructor runs.
    drawWithLatest(this.control);
  }

  protected answer(isTicked: boolean): void {
    // Setting a value from code leaves a control pristine, unlike typing into the bound text
    // input.
    this.control().markAsDirty();
    // Unticking stores an empty text, for which `emptyAnswer` gives "No".
    this.control().setValue(isTicked ? 'Yes' : '');
  }
}
