/*
 * Opens a dialog through `DialogService` and follows its values both ways: the test's signals feed
 * the content's inputs, while the content's model and output report back to a signal and a spy.
 * Each test starts with `open()`, which waits until the heading is drawn and then hands out the
 * dialog, those signals and a way to press buttons.
 */
import { Component, inject, input, model, output, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { DialogComponent } from './dialog.component';
import { DialogService } from './dialog.service';

@Component({
  imports: [DialogComponent],
  template: `
    <app-dialog [heading]="question()" (closeClick)="left.emit(tip())">
      <p>{{ total() }}</p>
      <footer>
        <button type="button" (click)="tip.set(tip() + 1)">More</button>
        <button type="button" (click)="modal.close(tip())">Done</button>
      </footer>
    </app-dialog>
  `,
})
class TipComponent {
  readonly question = input.required<string>();
  readonly total = input(0);
  readonly tip = model(0);
  readonly left = output<number>();
  protected readonly modal = inject(NgbActiveModal);
}

async function open() {
  const [total, tip, left] = [signal(10), signal(2), vi.fn()];
  const opened = await TestBed.inject(DialogService).open(TipComponent, {
    inputs: { question: 'Add a tip?', total, tip },
    on: { left },
  });
  // While the dialog or its heading is missing the callback throws, and `waitFor` tries again.
  const dialog = await vi.waitFor(() => {
    const found = document.querySelector('[role="dialog"]')!;
    expect(found.querySelector('h2')!.textContent).toBe('Add a tip?');
    return found;
  });
  // The label counts as well as the text, so that a button showing only an icon can be found.
  const press = (name: string) =>
    [...dialog.querySelectorAll('button')]
      .find(({ textContent, ariaLabel }) => [textContent, ariaLabel].includes(name))!
      .click();
  return { opened, dialog, press, total, tip, left };
}

it('keeps a dialog’s inputs up to date and receives its outputs', async () => {
  const { opened, dialog, press, total, tip, left } = await open();
  total.set(12);
  await vi.waitFor(() => expect(dialog.querySelector('p')!.textContent).toBe('12'));

  press('More');
  // The model writes 2 + 1 straight into the test's signal, so there is nothing to wait for.
  expect(tip()).toBe(3);
  tip.set(7);
  // The 7 reaches the model only with change detection. Without this step the next press would
  // still count from 3 and give 4.
  await TestBed.tick();
  press('More');
  expect(tip()).toBe(8);

  press('Close');
  expect(left).toHaveBeenCalledExactlyOnceWith(8);
  expect(await opened.result).toBe('Close click');
});

it('gives the focus to the heading, which names the dialog', async () => {
  const { opened, dialog, press } = await open();
  const heading = dialog.querySelector('h2')!;
  await vi.waitFor(() => expect(document.activeElement).toBe(heading));
  expect(dialog.getAttribute('aria-labelledby')).toBe(heading.id);
  press('Done');
  // Nobody pressed More here, so the dialog closes with the tip it was opened with.
  expect(await opened.result).toBe(2);
});
