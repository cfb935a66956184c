/*
 * Presses one button through a whole story and counts clicks and form submissions, since a
 * suppressed press must cause neither. The steps build on each other: the button remembers its
 * last press, and the mocked clock moves only where the test moves it.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BusyButtonComponent } from './busy-button.component';

@Component({
  imports: [BusyButtonComponent],
  template: `
    <form (submit)="$event.preventDefault(); submissions.set(submissions() + 1)">
      <input type="checkbox" />
      <button [appBusy]="isSaving()" (click)="presses.set(presses() + 1)">Save <b>all</b></button>
    </form>
  `,
})
class FormComponent {
  readonly isSaving = signal(false);
  readonly presses = signal(0);
  readonly submissions = signal(0);
}

it('counts a press once, and none while it is busy or right after its answer', async () => {
  const fixture = TestBed.createComponent(FormComponent);
  const form = fixture.componentInstance;
  // Focus, form submission and the component's listeners on the document need the button to be
  // part of the page.
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  const button: HTMLButtonElement = fixture.nativeElement.querySelector('button');
  const press = () => button.querySelector('b')!.click();
  const counts = () => [form.presses(), form.submissions()];
  const save = async (isSaving: boolean) => {
    form.isSaving.set(isSaving);
    await fixture.whenStable();
  };
  let time = 10_000;
  // The component subtracts performance.now() from event times, so both have to read the same
  // clock.
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => time);
  vi.spyOn(performance, 'now').mockImplementation(() => time);

  button.focus();
  press();
  press();
  expect(counts()).toEqual([1, 1]);
  // A refusal can come and be mended before the button was ever shown as busy.
  fixture.nativeElement.querySelector('input').click();
  press();
  press();
  expect(counts()).toEqual([2, 2]);

  await save(true);
  time += 1000;
  press();
  expect(counts()).toEqual([2, 2]);
  expect(button.getAttribute('aria-busy')).toBe('true');
  expect(button.textContent).toContain('Save all');
  expect(document.activeElement).toBe(button);

  await save(false);
  // The answer came at 11000 and counts as a press. This one at 11300 is too early, but restarts
  // the wait. The next at 11700 is exactly 400 later, which is enough.
  time += 300;
  press();
  expect(counts()).toEqual([2, 2]);
  time += 400;
  press();
  expect(counts()).toEqual([3, 3]);

  // Something else makes the button busy.
  fixture.nativeElement.querySelector('input').click();
  await save(true);
  press();
  await save(false);
  // The checkbox cleared the last press and a press while busy isn't remembered, so this one
  // counts at once.
  press();
  expect(counts()).toEqual([4, 4]);
});
