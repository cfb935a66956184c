/*
 * Tests how a field and its input work together: the label, the descriptions for screen readers,
 * the moment when an error shows, and the notice about a full text. The form component holds one
 * field for each case. Most tests get it from `openForm` and type through `fill`, while the first
 * one reads the accessible description after each change. The page is attached to the document,
 * because focus and lookups by id need that.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { FieldComponent, InputDirective } from './field.component';
import { SpeechService } from './speech.service';

@Component({
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-field
      label="Email"
      hint="For the receipt"
      [error]="refusal()"
      [errors]="{ required: 'Email required', email: 'Invalid email' }"
    >
      <input appInput [formControl]="email" />
    </app-field>
    <app-field label="Card Number"><iframe title="Card number"></iframe></app-field>
    <app-field label="City"><input appInput [formControl]="city" /></app-field>
    <app-field label="Notes"><input appInput maxlength="25" [formControl]="notes" /></app-field>
  `,
})
class FormComponent {
  /**
   * Stands for an error from outside the form control, which shows when no validator's message
   * applies.
   */
  readonly refusal = signal<string | null>(null);
  readonly email = new FormControl('', [Validators.required, Validators.email]);
  /**
   * Takes over its value on blur, so an input event alone leaves the control empty.
   */
  readonly city = new FormControl('', { updateOn: 'blur' });
  /**
   * The limit of 25 in the template is above the 20 characters up to which a full field gives no
   * notice.
   */
  readonly notes = new FormControl('');
}

function openForm() {
  const fixture = TestBed.createComponent(FormComponent);
  const page: HTMLElement = fixture.nativeElement;
  document.body.append(page);
  fixture.detectChanges();
  const [email, city, notes] = page.querySelectorAll('input');
  /** What a browser does that fills in a form. */
  const fill = async (input: HTMLInputElement, value: string) => {
    // A value set by script isn't cut off at maxlength, so a test can also exceed the limit.
    input.value = value;
    for (const type of ['input', 'change']) input.dispatchEvent(new Event(type, { bubbles: true }));
    await fixture.whenStable();
  };
  return { page, email, city, notes, fill, form: fixture.componentInstance };
}

it('ties label, hint and error to the input', async () => {
  const fixture = TestBed.createComponent(FormComponent);
  const { email, refusal } = fixture.componentInstance;
  document.body.append(fixture.nativeElement);
  const input: HTMLInputElement = fixture.nativeElement.querySelector('input');
  /** The description that a screen reader reads out for the input. */
  const told = async () => {
    // Setting a control's value from the test changes no signal, so the view is marked to be
    // checked again.
    fixture.changeDetectorRef.markForCheck();
    await fixture.whenStable();
    const ids = input.getAttribute('aria-describedby')?.split(' ') ?? [];
    const texts = ids.map((id) => document.getElementById(id)!.textContent!.trim());
    // The first entry tells whether the input is marked invalid, the others are the texts in the
    // order of their ids: hint, then error.
    return [input.getAttribute('aria-invalid') === 'true', ...texts];
  };

  // The empty email already fails `required`, but no error shows before the control is touched.
  expect(await told()).toEqual([false, 'For the receipt']);
  expect(input.labels![0].textContent).toBe('Email');
  // The card field contains no `appInput`, so it becomes a group that is named by its label.
  const group = fixture.nativeElement.querySelector('[role="group"]');
  expect(document.getElementById(group.getAttribute('aria-labelledby'))!.textContent).toBe('Card Number');

  input.dispatchEvent(new Event('blur'));
  expect(await told()).toEqual([true, 'For the receipt', 'Email required']);
  // The email validator accepts an empty value, so its message takes over only now that there is a
  // text.
  email.setValue('ana');
  expect(await told()).toEqual([true, 'For the receipt', 'Invalid email']);
  email.setValue('ana@example.com');
  expect(await told()).toEqual([false, 'For the receipt']);
  refusal.set('There is an account with this address');
  expect(await told()).toEqual([true, 'For the receipt', 'There is an account with this address']);
});

it('takes a field that the browser fills in for one that the guest has left', async () => {
  const { page, email, city, fill, form } = openForm();
  const leave = vi.fn();
  email.addEventListener('blur', leave);
  await fill(email, 'ana');
  expect(page.textContent).toContain('Invalid email');
  // Browsers report a change also right before a blur, and what that one sends must not go out twice.
  expect(leave).not.toHaveBeenCalled();

  // The guest let the browser fill in the form from here, and is still in the field.
  city.focus();
  // The change event makes the directive dispatch a blur event, which commits the value. A
  // dispatched event doesn't move the real focus.
  await fill(city, 'Columbus');
  expect(form.city.value).toBe('Columbus');
  expect(document.activeElement).toBe(city);
});

it('finds no fault with a field while the guest is in it', async () => {
  const { page, email, fill } = openForm();
  email.focus();
  // The input is the active element, so its change event doesn't mark the control as touched.
  await fill(email, 'ana');
  expect(page.textContent).not.toContain('Invalid email');
});

it('says when no more fits into a text', async () => {
  const { page, notes, fill } = openForm();
  const full = 'This field is full (25 characters).';
  // One character below the limit there is no notice; at 25 the length reaches maxlength and it
  // appears.
  await fill(notes, 'x'.repeat(24));
  expect(page.textContent).not.toContain(full);
  await fill(notes, 'x'.repeat(25));
  // This field has neither a hint nor an error, so the attribute holds a single id and can be
  // looked up whole.
  expect(document.getElementById(notes.getAttribute('aria-describedby')!)!.textContent).toContain(full);
  await vi.waitFor(() => expect(document.querySelector('[role="status"]')!.textContent).toContain(full));

  // A keyboard that composes words goes on reporting letters that no longer fit.
  const say = vi.spyOn(TestBed.inject(SpeechService), 'say');
  // At 40 characters the field is still full, as it was at 25, and only the change from not full
  // to full is spoken.
  await fill(notes, 'x'.repeat(40));
  expect(say).not.toHaveBeenCalled();
});
