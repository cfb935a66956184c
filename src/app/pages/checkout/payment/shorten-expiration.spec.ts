/*
 * Checks `shortenExpiration` together with the mask directive in a real input, because the two
 * change the text one after the other. Each sample is first put in whole, as by pasting, then
 * typed key by key, and must end the same both ways.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { MaskDirective } from '@app/core/forms/mask.directive';
import { shortenExpiration } from './shorten-expiration';

@Component({
  imports: [MaskDirective, ReactiveFormsModule],
  template: `<input appMask="00/00" [beforeMask]="shorten" [keepsMask]="true" [formControl]="control" />`,
})
class ExpirationComponent {
  readonly shorten = shortenExpiration;
  readonly control = new FormControl('');
}

it.each([
  ['12/27', '12/27'],
  ['1227', '12/27'],
  ['12/2027', '12/27'],
  ['12 / 2027', '12/27'],
  ['122027', '12/27'],
  ['1/27', '01/27'],
  ['1/2027', '01/27'],
  ['10/20', '10/20'],
])('reads %j as %j, pasted or typed', (text, expiration) => {
  const fixture = TestBed.createComponent(ExpirationComponent);
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  const { control } = fixture.componentInstance;
  // Setting `value` from code fires no event, so the directive and the form control only hear of
  // it through this one.
  const put = (value: string, inputType?: string) => {
    input.value = value;
    input.dispatchEvent(new InputEvent('input', { inputType }));
  };
  put(text);
  expect([input.value, control.value]).toEqual([expiration, expiration]);

  put('');
  for (const data of text) {
    const key = { inputType: 'insertText', data, cancelable: true };
    // `dispatchEvent` returns false if a listener cancelled the key. A browser would then insert
    // nothing, so neither does the test.
    if (input.dispatchEvent(new InputEvent('beforeinput', key))) put(input.value + data, key.inputType);
  }
  expect(control.value).toBe(expiration);

  // The zero of the month can be deleted, too.
  put(input.value.slice(1), 'deleteContentBackward');
  // "12/27" without its first character is "2/27". If the zero were put back at once, it would be
  // "02/27", five characters long.
  expect(input.value).toHaveLength(4);
});
