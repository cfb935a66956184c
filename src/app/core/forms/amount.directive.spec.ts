/*
 * Types into a real field with the directive and a form control on it, and compares what both hold
 * during and after a composition. Each run sets Angular's composition mode: with false the form
 * control gets the text while it is being composed, with true only at the end.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { COMPOSITION_BUFFER_MODE, FormControl, ReactiveFormsModule } from '@angular/forms';
import { AmountDirective } from './amount.directive';

@Component({
  imports: [AmountDirective, ReactiveFormsModule],
  template: `<input appAmount [formControl]="amount" />`,
})
class AmountComponent {
  readonly amount = new FormControl('');
}

it.each([
  ['Android', false],
  ['other systems', true],
])('keeps the amount of a dictated text, once it is complete, on %s', (_, useValue) => {
  TestBed.configureTestingModule({ providers: [{ provide: COMPOSITION_BUFFER_MODE, useValue }] });
  const fixture = TestBed.createComponent(AmountComponent);
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  input.dispatchEvent(new CompositionEvent('compositionstart'));
  input.value = '5 dollars';
  input.dispatchEvent(new InputEvent('input', { isComposing: true }));
  expect(input.value).toBe('5 dollars');

  // This event has no `isComposing`, so the directive now tidies the text.
  input.dispatchEvent(new CompositionEvent('compositionend'));
  expect([input.value, fixture.componentInstance.amount.value]).toEqual(['5', '5']);

  // The control already held "5" before this key, yet the field must lose the "x" as well.
  input.value = '5x';
  input.dispatchEvent(new InputEvent('input'));
  expect([input.value, fixture.componentInstance.amount.value]).toEqual(['5', '5']);
});
