/*
 * Checks the marks beside the password rules, and the accessibility attributes of both inputs, for
 * pairs of passwords. The expected marks are one string: the first list, a space, then the second
 * list.
 */
import { TestBed } from '@angular/core/testing';
import { FormControl, Validators } from '@angular/forms';
import { passwordValidator } from '@app/core/forms/validators';
import { NewPasswordComponent } from './new-password.component';

const control = () =>
  new FormControl('', { nonNullable: true, validators: [Validators.required, passwordValidator] });

// The first three marks are length, uppercase and special character. A fourth appears in the first
// list while the two differ: 'Abcdefghij' with an empty repetition has ten characters and a
// capital but no special one, and no match, hence '✓✓✕✕ ✕'.
it.each([
  ['nothing yet', '', '', false, '○○○ ○', false],
  ['nothing, but both fields were left', '', '', true, '✕✕✕ ○', true],
  ['the first one, without a special character', 'Abcdefghij', '', false, '✓✓✕✕ ✕', true],
  ['two different ones', 'Abcdefghi!', 'Abcdefghi?', true, '✓✓✓✕ ✕', true],
  ['the same twice', 'Abcdefghi!', 'Abcdefghi!', true, '✓✓✓ ✓', false],
])('shows which rules %s meets', async (_, first, second, isLeft, marks, isInvalid) => {
  const fixture = TestBed.createComponent(NewPasswordComponent);
  const [password, repetition] = [control(), control()];
  fixture.componentRef.setInput('password', password);
  fixture.componentRef.setInput('repetition', repetition);
  fixture.componentRef.setInput('placeholders', ['Password', 'Again']);
  password.setValue(first);
  repetition.setValue(second);
  // Being touched is what turns the rules of an empty password from open to broken.
  if (isLeft) [password, repetition].forEach((each) => each.markAsTouched());
  await fixture.whenStable();

  const page: HTMLElement = fixture.nativeElement;
  // Looks up the whole class attribute, so a line with any further class would count as '○'.
  const mark = ({ className }: Element) => ({ met: '✓', broken: '✕' })[className] ?? '○';
  const lines = [...page.querySelectorAll('ul')].map((list) => [...list.children].map(mark).join(''));
  expect(lines.join(' ')).toBe(marks);
  const inputs = [...page.querySelectorAll('input')];
  expect(inputs.map(({ name }) => name)).toEqual(['password', 'confirmPassword']);
  expect(inputs.map((input) => input.hasAttribute('aria-invalid'))).toEqual([isInvalid, isInvalid]);
  // Compares the elements in order: the first input must point to the list of rules, the second to
  // the one about the match.
  expect(inputs.map((input) => page.querySelector(`#${input.getAttribute('aria-describedby')}`))).toEqual([
    ...page.querySelectorAll('ul'),
  ]);
});
