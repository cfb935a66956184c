/*
 * Checks the masking first as a plain function, then through the directive in a component whose
 * mask can change while the field is in use. The component tests set the field's value and caret
 * by hand and then dispatch the event, because the directive reads both from the element. They
 * compare the field, which shows the separators, with the control, which gets only letters and
 * digits.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { applyMask } from './mask';
import { MaskDirective } from './mask.directive';

// Separators are added only together with a character that follows them: "614" gives "(614"
// without the closing bracket, and "6145" gives "(614)5". A lone "+1" gives nothing, since "N"
// doesn't take a 1 and the masking stops at the first place that stays empty.
it.each([
  ['', '(N00)000-0000', ''],
  ['614', '(N00)000-0000', '(614'],
  ['6145', '(N00)000-0000', '(614)5'],
  ['+1', '(N00)000-0000', ''],
  ['1 (614) 555-0100', '(N00)000-0000', '(614)555-0100'],
  ['+1 614 555 0100', 'N00-000-0000', '614-555-0100'],
  ['4242 4242-4242x42429', '0000-0000-0000-0000', '4242-4242-4242-4242'],
  ['1', '00/00', '1'],
  ['1229', '00/00', '12/29'],
  ['k1a 0b1', 'AAA AAA', 'k1a 0b1'],
  ['12345', '0009', '1234'],
])('%j in the mask %j is %j', (text, mask, masked) => {
  expect(applyMask(text, mask)).toBe(masked);
});

@Component({
  imports: [MaskDirective, ReactiveFormsModule],
  template: `<input [appMask]="mask()" [formControl]="control" />`,
})
class CardComponent {
  readonly mask = signal('0000-0000');
  readonly control = new FormControl('12345');
}

it('shows the mask, hands on what was typed into it and leaves the caret where it was', () => {
  const fixture = TestBed.createComponent(CardComponent);
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  expect(input.value).toBe('1234-5');

  // The guest typed a 9 between the 2 and the 3.
  input.value = '12934-5';
  // The caret stands behind three digits. Writing "1293-45" into the field moves it to the end, so
  // the directive has to count those digits again in the new text.
  input.setSelectionRange(3, 3);
  input.dispatchEvent(new Event('input'));
  expect([input.value, input.selectionStart]).toEqual(['1293-45', 3]);
  expect(fixture.componentInstance.control.value).toBe('129345');

  // Pasted text may be longer than the mask, but a key that would push out a digit is refused.
  expect(input.maxLength).toBe(-1);
  // `dispatchEvent` returns false if a listener prevented the default, which works only with a
  // cancelable event. "1293-45" has 7 of 9 characters and takes another key; "1293-4567" is full.
  const type = (value: string) => {
    input.value = value;
    const event = new InputEvent('beforeinput', { inputType: 'insertText', cancelable: true });
    return input.dispatchEvent(event);
  };
  expect([type('1293-45'), type('1293-4567')]).toEqual([true, false]);
  input.value = '1293-45';

  fixture.componentInstance.mask.set('000-000');
  fixture.detectChanges();
  expect(input.value).toBe('129-345');
});

it('finds a place in another mask for what the former one had to leave out', () => {
  const fixture = TestBed.createComponent(CardComponent);
  const { mask, control } = fixture.componentInstance;
  mask.set('000');
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  // The mask "000" takes only 1, 0 and 1 from this, but the directive holds on to the whole text,
  // from which "AAA AAA" can later restore the letters.
  input.value = 'k1a 0b1';
  input.dispatchEvent(new Event('input'));
  expect([input.value, control.value]).toEqual(['101', '101']);

  mask.set('AAA AAA');
  fixture.detectChanges();
  expect([input.value, control.value]).toEqual(['k1a 0b1', 'k1a0b1']);

  // The guest corrects the first letter; the caret stays there.
  input.value = 'm1a 0b1';
  input.setSelectionRange(1, 1);
  input.dispatchEvent(new Event('input'));
  mask.set('AA AAAA');
  fixture.detectChanges();
  expect([input.value, input.selectionStart]).toEqual(['m1 a0b1', 1]);
});

it('changes no word that the keyboard is still composing, but hands it on', () => {
  const fixture = TestBed.createComponent(CardComponent);
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  const { control, mask } = fixture.componentInstance;
  input.value = '4242 42 please';
  // During the composition the control gets the digits that fit, while the field keeps its text.
  // Even the new mask may not rewrite it until `compositionend`.
  input.dispatchEvent(new InputEvent('input', { inputType: 'insertCompositionText', isComposing: true }));
  mask.set('000-00000');
  fixture.detectChanges();
  expect([input.value, control.value]).toEqual(['4242 42 please', '424242']);

  input.dispatchEvent(new CompositionEvent('compositionend'));
  expect([input.value, control.value]).toEqual(['424-242', '424242']);
});
