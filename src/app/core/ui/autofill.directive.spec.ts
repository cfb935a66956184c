/*
 * Imitates autofill by setting the input's value and sending a change event without an input
 * event. Angular's own accessor for text inputs ignores that, so the control gets the address only
 * where the directive passes it on.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { PlatformService } from '@app/core/platform/platform.service';
import { AutofillDirective } from './autofill.directive';

@Component({
  imports: [AutofillDirective, ReactiveFormsModule],
  template: `<input appAutofill [formControl]="email" />`,
})
class SignInComponent {
  readonly email = new FormControl('');
}

it.each([
  ['ios', 'ana@example.com'],
  ['web', ''],
])('on %s a saved e-mail address reaches the form as %j', (name, value) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [{ provide: PlatformService, useValue: { name } }] });
  const fixture = TestBed.createComponent(SignInComponent);
  fixture.detectChanges();
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  // The directive starts to listen after 100 ms, so an earlier change event would be missed on iOS
  // as well.
  vi.advanceTimersByTime(100);

  input.value = 'ana@example.com';
  input.dispatchEvent(new Event('change'));

  expect(fixture.componentInstance.email.value).toBe(value);
  vi.useRealTimers();
});
