import { FormControl, FormRecord, Validators } from '@angular/forms';
import { notBlank } from '@app/core/forms/validators';
import { toSlug } from '@app/core/utility/slug';
import { CustomField } from '@app/records/custom-field';

/** What a guest answers to a restaurant's questions. For a checkbox that is "Yes" or nothing. */
export type Answers = FormRecord<FormControl<string>>;

/** The answer to a question about the car or the table. Questions with the same slug share it. */
export function answerTo({ label }: CustomField, answers: Answers): FormControl<string> {
  return answers.controls[toSlug(label)];
}

/** An unticked box is an answer, too. */
export function needsText({ required, type }: CustomField): boolean {
  return required && type !== 'checkbox';
}

/** The guest's answer as typed. Blanks alone are none. */
export function givenAnswer({ value }: FormControl<string>): string {
  return value.trim() && value;
}

/** What the restaurant is told if the guest has given no answer. */
export function emptyAnswer({ type }: CustomField): string {
  return type === 'checkbox' ? 'No' : '';
}

/** Adds a field with its first answer. If the guest has already answered the same elsewhere, that stays. */
export function addAnswer(answers: Answers, name: string, first: string, isRequired: boolean): void {
  if (!answers.contains(name)) {
    // A reset has to empty the field.
    const control = new FormControl('', { nonNullable: true });
    control.setValue(first);
    answers.addControl(name, control);
  }
  const control = answers.controls[name];
  if (control.hasValidator(Validators.required) === isRequired) return;
  control.setValidators(isRequired ? [Validators.required, notBlank] : null);
  control.updateValueAndValidity();
}
