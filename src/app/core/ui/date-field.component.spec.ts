/*
 * Drives the field through its real input and checks mostly what the form control receives, which
 * is eight digits without slashes, whatever separators were typed.
 */
import { inputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { DateFieldComponent } from './date-field.component';

function showField(stored = '') {
  const control = new FormControl(stored, { nonNullable: true });
  const fixture = TestBed.createComponent(DateFieldComponent, {
    bindings: [inputBinding('label', () => 'Birthday'), inputBinding('control', () => control)],
  });
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  // The caret stands at the end, as after typing, unless a test puts it elsewhere.
  const put = (value: string, caret = value.length) => {
    input.value = value;
    input.setSelectionRange(caret, caret);
    // Setting the value from code sends no event, so the form and the mask would not notice it.
    input.dispatchEvent(new InputEvent('input', { inputType: 'insertText' }));
  };
  return { control, input, put };
}

it.each([
  ['01051990', '01051990'],
  ['1/5/1990', '01051990'],
  ['12-5-1990', '12051990'],
  ['1/15/1990', '01151990'],
])('reads %j as %j, pasted or typed', (text, date) => {
  const { control, input, put } = showField();
  put(text);
  expect(control.value).toBe(date);
  put('');
  // Each key is added to what the mask has left in the input, not to the raw text.
  for (const key of text) put(input.value + key);
  expect(control.value).toBe(date);
});

it('shows the date as a vendor writes it, and lets the guest correct it', () => {
  const { control, input, put } = showField('1990-01-05');
  expect(input.value).toBe('01/05/1990');
  // The month is selected and typed anew.
  put('1/05/1990', 1);
  // The 2 goes where the mask left the caret. Had it jumped to the end, the month would not become
  // 12.
  const caret = input.selectionStart!;
  put(`${input.value.slice(0, caret)}2${input.value.slice(caret)}`, caret + 1);
  expect(control.value).toBe('12051990');
});
