import { AbstractControl, FormControl, ValidationErrors, ValidatorFn, Validators } from '@angular/forms';
import { readBirthday } from './birthday';

// Like Angular's own validators, these accept an empty text. Add `Validators.required` to refuse it.

/** Stands beside `Validators.required`, which takes blanks for a text. The error's key is the same. */
export function notBlank({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return value && !value.trim() ? { required: true } : null;
}

/** For a text that must be given: `firstName: requiredText(nameValidator)`. */
export function requiredText(...rules: ValidatorFn[]): FormControl<string> {
  return new FormControl('', { nonNullable: true, validators: [Validators.required, notBlank, ...rules] });
}

/** First and last names, in any alphabet. The error's key is `pattern`. */
export const nameValidator = Validators.pattern(/^[^\d_!¡?¿÷/+=@#$%ˆ&*(){}|~<>;:[\]]+$/);

/** Ten digits, however they are written, with or without the country's 1. The error's key is `pattern`. */
export const phoneValidator = Validators.pattern(/^\D*(1\D*)?(\d\D*){10}$/);

/**
 * For fields of the type `date`, since their `min` only limits what the browser's picker offers. The error's key
 * is `min`.
 */
export function notBefore(earliest: string): ValidatorFn {
  return ({ value }) => (!value || value >= earliest ? null : { min: true });
}

const passwordRules = {
  minLength: { pattern: /^.{10,}$/s, message: 'Password must be at least 10 characters long' },
  uppercase: { pattern: /[A-Z]/, message: 'Password must contain at least one uppercase letter' },
  specialChar: {
    pattern: /[!@#$%^&*(),.?":{}|<>]/,
    message: 'Password must contain at least one special character',
  },
};

/** Names every rule that a new password breaks: `minLength`, `uppercase`, `specialChar`. */
export function passwordValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  if (!value) return null;
  const broken = Object.entries(passwordRules).filter(([, { pattern }]) => !pattern.test(value));
  return broken.length ? Object.fromEntries(broken.map(([key, { message }]) => [key, message])) : null;
}

/** For the group with a password and its repetition. The error `mismatch` is set while they differ. */
export function passwordMatchValidator(password: string, repetition: string): ValidatorFn {
  return (group) =>
    (group.get(password)?.value || '') === (group.get(repetition)?.value || '') ? null : { mismatch: true };
}

/**
 * Requires a complete date that exists, as MMDDYYYY or MM/DD/YYYY. `isOldEnough()` checks the guest's age.
 */
export function birthdayValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return !value || readBirthday(value) ? null : { birthday: true };
}
