/*
 * Runs the form validators on single values and compares the keys of the errors, not their
 * messages. Most tables pair an input with whether it passes, while the password table lists the
 * broken rules. The matching rule is given a whole group, since it compares two fields. The age
 * test passes its own clock, so its result doesn't depend on the day it runs.
 */
import { FormControl, FormGroup, ValidatorFn } from '@angular/forms';
import { isOldEnough, latestBirthday } from './birthday';
import {
  birthdayValidator,
  nameValidator,
  notBefore,
  notBlank,
  passwordMatchValidator,
  passwordValidator,
  phoneValidator,
} from './validators';

/**
 * A validator returns null for an accepted value, which becomes an empty list here. Keys keep the
 * order of the rules, so the password table has to list them in that order too.
 */
const faults = (validator: ValidatorFn, value: string | null) =>
  Object.keys(validator(new FormControl(value)) ?? {});

// A single blank passes, because the pattern only excludes certain characters. Refusing blanks is
// left to `notBlank`.
it.each<[string, boolean]>([
  ['', true],
  [' ', true],
  ["Siobhán O'Neill-Smith, Jr.", true],
  ['李小龍', true],
  ['^', true],
  ['Ana2', false],
  ...[...'_!¡?¿÷/+=@#$%ˆ&*(){}|~<>;:[]'].map((character) => [`A${character}`, false] as [string, boolean]),
])('the name %j: %s', (name, isValid) => {
  expect(faults(nameValidator, name)).toEqual(isValid ? [] : ['pattern']);
});

it.each([
  ['', true],
  [null, true],
  [' \u00a0', false],
  [' 5', true],
])('the required text %j: %s', (text, isValid) => {
  expect(faults(notBlank, text)).toEqual(isValid ? [] : ['required']);
});

// Dates are compared as text, which works because the year comes first and is padded. "0026-12-30"
// fails at its first character, and the earliest date itself passes.
it.each([
  ['', true],
  ['2026-12-25', true],
  ['2026-12-24', false],
  ['0026-12-30', false],
])('the date %j, not before Christmas: %s', (date, isValid) => {
  expect(faults(notBefore('2026-12-25'), date)).toEqual(isValid ? [] : ['min']);
});

// Only A to Z count as uppercase, so "É" doesn't help. "Abcdefgh!" has 9 characters and fails,
// "Abcdefghi!" has 10 and passes.
it.each([
  ['', []],
  ['Abc!', ['minLength']],
  ['abcdefghijk!', ['uppercase']],
  ['Ébcdefghij!', ['uppercase']],
  ['Abcdefghij', ['specialChar']],
  ['abc', ['minLength', 'uppercase', 'specialChar']],
  ['Abcdefgh!', ['minLength']],
  ['Abcdefghi!', []],
])('the password %j breaks %j', (password, broken) => {
  expect(faults(passwordValidator, password)).toEqual(broken);
});

it.each([
  ['', '', null],
  [null, '', null],
  ['Secret', '', { mismatch: true }],
  ['Secret', 'secret', { mismatch: true }],
  ['Secret', 'Secret', null],
])('the passwords %j and %j: %j', (password, password2, errors) => {
  const group = new FormGroup({ password: new FormControl(password), password2: new FormControl(password2) });
  expect(passwordMatchValidator('password', 'password2')(group)).toEqual(errors);
});

// Eleven digits pass only if the first is a 1, so "61455501000" is refused.
it.each([
  ['', true],
  ['6145550100', true],
  ['(614) 555-0100', true],
  ['+1 614 555 0100', true],
  ['614555010', false],
  ['61455501000', false],
])('the phone number %j: %s', (number, isValid) => {
  expect(faults(phoneValidator, number)).toEqual(isValid ? [] : ['pattern']);
});

it.each([
  ['', true],
  ['02292012', true],
  ['12/31/1999', true],
  ['0229201', false],
  ['02292013', false],
  ['13012001', false],
  ['01322001', false],
  ['01010000', false],
])('the birthday %j: %s', (birthday, isValid) => {
  expect(faults(birthdayValidator, birthday)).toEqual(isValid ? [] : ['birthday']);
});

it('allows accounts only for guests who turned 13 before today', () => {
  const now = new Date(2026, 2, 14, 9, 30);
  expect(isOldEnough(new Date(2013, 2, 13), now)).toBe(true);
  expect(isOldEnough(new Date(2013, 2, 14), now)).toBe(false);
  // 2011 has no 29 February. The expected day is the 27th, with the time of day kept.
  expect(latestBirthday(new Date(2024, 1, 29, 8))).toEqual(new Date(2011, 1, 27, 8));
});
