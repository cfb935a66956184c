import { AbstractControl, ValidationErrors, ValidatorFn, Validators } from '@angular/forms';
import { readBirthday } from './birthday';

// Like Angular's own, all of these let an empty text pass: that is for `Validators.required`.

/** First and last names, in any alphabet. The error's key is `pattern`. */
export const nameValidator = Validators.pattern(/^[^\d_!¡?¿÷/+=@#$%ˆ&*(){}|~<>;:[\]]+$/);

/** Ten digits, however they are written, with or without the country's 1. The error's key is `pattern`. */
export const phoneValidator = Validators.pattern(/^\D*(1\D*)?(\d\D*){10}$/);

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

/** For the group of a password and its repetition: `mismatch` while they differ. */
export function passwordMatchValidator(password: string, repetition: string): ValidatorFn {
  return (group) =>
    (group.get(password)?.value || '') === (group.get(repetition)?.value || '') ? null : { mismatch: true };
}

/** A whole date that exists, as MMDDYYYY or MM/DD/YYYY. How old the guest is, `isOldEnough()` says. */
export function birthdayValidator({ value }: AbstractControl<string | null>): ValidationErrors | null {
  return !value || readBirthday(value) ? null : { birthday: true };
}
