/*
 * Opens real sheets, dialogs, questions and popups over a page and checks what `readTopLayer` and
 * the listeners beside it leave behind. The first test follows the one layer that screen readers
 * may read, together with the focus. The second counts what is still open after each Escape.
 * Layers open and close with a delay, so the expectations are retried until they hold.
 */
import { Component } from '@angular/core';
import { NgbPopover } from '@ng-bootstrap/ng-bootstrap/popover';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { startApp } from '@testing/start-app';
import { DialogComponent } from './dialog.component';
import { DialogService } from './dialog.service';
import { QuestionService } from './question.service';
import { SheetService } from './sheet.service';

@Component({
  imports: [DialogComponent],
  template: '<app-dialog heading="Sure?"><button type="button">Next</button></app-dialog>',
})
class ContentComponent {}

@Component({
  imports: [DialogComponent, NgbPopover],
  template: '<app-dialog heading="List"><button type="button" ngbPopover="One">Open</button></app-dialog>',
})
class ListComponent {}

/**
 * With `body` as its container, the hint lies outside the sheet, so the tests can list it as a
 * window of its own.
 */
@Component({
  imports: [NgbTooltip],
  template: '<button type="button" ngbTooltip="Free" triggers="click" container="body">About</button>',
})
class SheetContentComponent {}

it('reads only what lies on top, in whatever order it opens and closes, and returns the focus', async () => {
  // The page is hidden by the id `root`, so the test adds such an element, with a button that can
  // open things.
  document.body.insertAdjacentHTML(
    'beforeend',
    '<div id="root"><main id="main-content" tabindex="-1"><button type="button">Next</button></main></div>',
  );
  const app = await startApp();
  const [dialogs, sheets] = [app.inject(DialogService), app.inject(SheetService)];
  const openDialog = () => dialogs.open(ContentComponent);
  const layers = () => [...document.querySelectorAll('#root, ion-modal, ngb-modal-window, ion-alert')];
  // Exactly one layer may be free of `aria-hidden`, on itself and around it; the bare page counts
  // as "div". Focus in a shadow root appears as its host in `activeElement`, and `contains` is
  // true for the element itself, so the inner frame of a sheet counts as well.
  const expectOnTop = (name: string) =>
    vi.waitFor(() => {
      const read = layers().filter((layer) => !layer.closest('[aria-hidden="true"]'));
      expect(read.map(({ localName }) => localName)).toEqual([name]);
      expect(read[0].contains(document.activeElement), `focus in ${name}`).toBe(true);
    });
  const opener = document.querySelector<HTMLElement>('#root button')!;
  opener.focus();

  await sheets.open(SheetContentComponent, { name: 'Details' });
  await expectOnTop('ion-modal');
  const dialog = await openDialog();
  await expectOnTop('ngb-modal-window');
  const ask = () => app.inject(QuestionService).ask({ message: 'Really?' });
  const question = await ask();
  await expectOnTop('ion-alert');
  await question.dismiss();
  await expectOnTop('ngb-modal-window');
  // The sheet goes away below the open dialog, which must keep both the readers and the focus.
  // When the dialog closes afterwards, nothing of the sheet is left to return to, so the page has
  // to take the focus.
  await sheets.close();
  await expectOnTop('ngb-modal-window');
  dialog.close();
  await expectOnTop('div');

  opener.focus();
  await openDialog();
  await expectOnTop('ngb-modal-window');
  // The focus is inside the first dialog when the second opens, and then both close at once. It
  // must not return to this button, which is going too, but to the one on the page.
  document.querySelector<HTMLElement>('ngb-modal-window button')!.focus();
  await openDialog();
  dialogs.closeAll();
  await expectOnTop('div');
  expect(document.activeElement).toBe(opener);

  // Now nothing on the page has the focus when the question comes, yet it must end up in the page.
  opener.blur();
  await (await ask()).dismiss();
  await expectOnTop('div');
});

it('closes what lies on top with Escape, and nothing else', async () => {
  const app = await startApp();
  const [dialogs, sheets] = [app.inject(DialogService), app.inject(SheetService)];
  const windows = 'ion-modal, ngb-modal-window, ngb-popover-window, ngb-tooltip-window';
  const open = () => [...document.querySelectorAll(windows)];
  const expectOpen = async (...names: string[]) => {
    await vi.waitFor(() => expect(open().map(({ localName }) => localName)).toEqual(names));
    // What Escape closes may need a moment for it.
    await new Promise((resolve) => setTimeout(resolve, 50));
    // The second look catches an Escape that closes one layer too many a little later.
    expect(open().map(({ localName }) => localName)).toEqual(names);
  };
  // Starts at the focused element and bubbles, so it passes the capturing listener on the document
  // as well as handlers further in.
  const escape = () =>
    document.activeElement!.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }),
    );

  const press = (button: string) => document.querySelector<HTMLElement>(button)!.click();

  // The first round has only the page below the dialog, the second a sheet, which has to survive
  // both presses. It stays open for the hint below.
  for (const below of [[], ['ion-modal']]) {
    if (below.length) await sheets.open(SheetContentComponent, { name: 'Details' });
    await dialogs.open(ListComponent);
    await expectOpen(...below, 'ngb-modal-window');
    press('[ngbPopover]');
    await expectOpen(...below, 'ngb-modal-window', 'ngb-popover-window');
    escape();
    await expectOpen(...below, 'ngb-modal-window');
    escape();
    await expectOpen(...below);
  }

  press('[ngbTooltip]');
  await expectOpen('ion-modal', 'ngb-tooltip-window');
  // The sheet is the highest layer here, but an open hint still goes first. The sheet's
  // `backdropDismiss` is off just for this press, and the wait in `expectOpen` is long enough for
  // it to come back before the next.
  escape();
  await expectOpen('ion-modal');
  escape();
  await expectOpen();
});
