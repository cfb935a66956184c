/*
 * Runs the app with a real router and history, and checks where each press of the Back button
 * leads. Each test starts on /more with /user/login before it, opens dialogs or pages, and
 * compares the router's address and the number of visible dialogs after a press. One press may set
 * off several steps in the history, as the service goes on by itself past entries that have
 * nothing to show.
 */
import { Component, signal } from '@angular/core';
import { Router } from '@angular/router';
import { DialogOptions, DialogService } from '@app/core/ui/dialog.service';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { QuestionService } from '@app/core/ui/question.service';
import { BackButtonService } from './back-button.service';
import { AlertController } from '@ionic/angular/alert-controller';
import { run } from '@testing/orders';
import { TestApp, startApp } from '@testing/start-app';

/**
 * Clicking the icon only counts and leaves the dialog open, so a test can tell a pressed icon from
 * a closed dialog.
 */
@Component({ template: '<button aria-label="Close" (click)="closeClicked()"></button>' })
class QuestionComponent {
  static readonly clicks = signal(0);
  protected readonly closeClicked = () => QuestionComponent.clicks.update((clicks) => clicks + 1);
}

let app: TestApp;

beforeEach(async () => {
  // Drops the step and height that an earlier test may have left in the history entry.
  history.replaceState(null, '');
  app = await startApp();
  // Without this listener the router would not follow history.back().
  app.inject(Router).setUpLocationChangeListener();
  await app.inject(Router).navigateByUrl('/user/login');
  await app.inject(Router).navigateByUrl('/more');
});

const openDialog = (options?: DialogOptions) => app.inject(DialogService).open(QuestionComponent, options);

/** Presses the Back button, and waits until the app has followed it. */
async function goBack(expected: string): Promise<void> {
  history.back();
  // history.back() works asynchronously. Where the expected text already holds before the press,
  // as with a dialog that stays, the check would otherwise pass too early.
  await new Promise((resolve) => setTimeout(resolve, 50));
  await vi.waitFor(() => {
    const dialogs = document.querySelectorAll('.modal.show').length;
    expect(`${app.inject(Router).url} with ${dialogs}`).toBe(expected);
  });
}

// The dialogs add entries of height 1 and 2. Going back to height 1 closes the upper one and to
// height 0 the lower one; only the third press reaches another page.
it('closes one dialog after the other, then leaves the page', async () => {
  await openDialog();
  await openDialog();
  await goBack('/more with 1');
  await goBack('/more with 0');
  await goBack('/user/login with 0');
});

it('adds no history entry before the first tap, as Safari would skip it with its page', async () => {
  const activation = { hasBeenActive: false };
  // The property has to be configurable, or it could not be deleted at the end.
  Object.defineProperty(navigator, 'userActivation', { configurable: true, value: activation });
  const tap = () => {
    activation.hasBeenActive = true;
    // Stops the click at the body. The service still hears it, because it listens on the window in
    // the capture phase, which comes first.
    document.body.addEventListener('click', (event) => event.stopPropagation(), { once: true });
    document.body.click();
  };
  try {
    // Closing the last dialog takes back the waiting listener, so the tap that follows must not
    // add an entry.
    (await openDialog()).close();
    await vi.waitFor(() => expect(document.querySelector('.modal')).toBeNull());
    tap();
    expect(history.state.height).toBeUndefined();

    activation.hasBeenActive = false;
    await openDialog();
    await openDialog();
    expect(history.state.height).toBeUndefined();
    // Both dialogs wait with the same listener, and this one tap adds an entry for each of them.
    tap();
    await goBack('/more with 1');
    await goBack('/more with 0');
    await goBack('/user/login with 0');
  } finally {
    Reflect.deleteProperty(navigator, 'userActivation');
  }
});

it('skips the history entries of dialogs that were closed in another way, or led to another page', async () => {
  (await openDialog()).close();
  // The second dialog reuses the entry that the first one left at height 1. The press then lands
  // at height 0, finds nothing to close and goes on to the page before.
  (await openDialog()).close();
  await goBack('/user/login with 0');

  await app.inject(Router).navigateByUrl('/more');
  const dialog = await openDialog();
  await app.inject(Router).navigateByUrl('/locations');
  dialog.close();
  // This lands on the entry that the closed dialog left on /more, which looks like the page
  // itself. The next press skips the page's own entry.
  await goBack('/more with 0');
  await goBack('/user/login with 0');
});

it('presses the close icon of a forced dialog', async () => {
  const dialog = await openDialog({ backdrop: 'static', keyboard: false });
  // The press clicks the icon and nothing else, so the dialog is still there.
  await goBack('/more with 1');
  await vi.waitFor(() => expect(QuestionComponent.clicks()).toBe(1));
  dialog.close();
});

it('leaves the page together with a question without which it can not be used', async () => {
  // Unlike the forced dialog above, this one is dismissed without its icon, and the same press
  // goes one entry further back.
  const dialog = await openDialog({ backdrop: 'static', keyboard: false, leavesOnBack: true });
  await goBack('/user/login with 0');
  dialog.close();
});

it('leaves a dialog open that has to stay, however often it is pressed', async () => {
  const dialog = await openDialog({ staysOnBack: true });
  await goBack('/more with 1');
  // The service goes forward again to restore the dialog's entry. A second press before that would
  // start from height 0 and leave the page.
  await vi.waitFor(() => expect(history.state.height).toBe(1));
  await goBack('/more with 1');
  dialog.close();
  await goBack('/user/login with 0');
});

it('skips pages that no longer open, and the shown page if it comes up again', async () => {
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  for (const page of ['/profile/edit', '/profile', '/more']) await app.inject(Router).navigateByUrl(page);
  await run(app, new LogOut());
  // One press has to pass both profile pages, and then the earlier /more, which has the same
  // address as the shown page.
  await goBack('/user/login with 0');
});

it('skips a page that was replaced below its dialog, also later', async () => {
  await app.inject(Router).navigateByUrl('/locations');
  const dialog = await openDialog();
  // The new page takes over the dialog's entry, while the entry of /locations remains below it.
  // The last press has to skip that one on its way to /more.
  await app.inject(Router).navigateByUrl('/about', { replaceUrl: true });
  dialog.close();
  await app.inject(Router).navigateByUrl('/harvest');
  await goBack('/about with 0');
  await goBack('/more with 0');
});

it('skips a page that opens at once, and leads forward again past it', async () => {
  const router = app.inject(Router);
  // Opens a page and replaces it while a dialog lies over it, so the entry of the first page stays
  // in the history below its replacement.
  const cancel = async (page: string, instead: string) => {
    await router.navigateByUrl(page);
    const dialog = await openDialog();
    await router.navigateByUrl(instead, { replaceUrl: true });
    dialog.close();
  };
  await cancel('/user/login', '/more');
  await router.navigateByUrl('/about');
  await goBack('/more with 0');
  // This press skips two entries: the one left of the cancelled page, and the earlier /more, which
  // would look like no change.
  await goBack('/user/login with 0');
  // Some forward presses show /more again, so their number is left open. The limit of 10 ends the
  // loop if /about is never reached.
  for (let presses = 0; presses < 10 && router.url !== '/about'; presses++) {
    history.forward();
    await new Promise((resolve) => setTimeout(resolve, 100));
    await vi.waitFor(() => expect(['/more', '/about']).toContain(router.url));
  }
  await vi.waitFor(() => expect(router.url).toBe('/about'));
});

it('leaves a page that was opened twice with one press', async () => {
  (await openDialog()).close();
  // The reload has the same address and takes over the entry that the dialog left. The page's
  // first entry below it then has to be skipped.
  await app.inject(Router).navigateByUrl('/more', { onSameUrlNavigation: 'reload' });
  await goBack('/user/login with 0');
});

it('closes a question of the phone, also if another page has opened below it', async () => {
  let end = () => {};
  const dismissed = new Promise<void>((resolve) => (end = resolve));
  // Stands in for the phone's own dialog: dismissing it resolves the promise that reports its end.
  const question = { present: async () => {}, onDidDismiss: () => dismissed, dismiss: vi.fn(() => end()) };
  vi.spyOn(app.inject(AlertController), 'create').mockResolvedValue(question as never);
  await app.inject(QuestionService).ask({ message: 'Would you like that?' });
  await app.inject(Router).navigateByUrl('/locations');
  await goBack('/locations with 0');
  // This question is no element in the document, so the count of dialogs can't show that it was
  // closed.
  await vi.waitFor(() => expect(question.dismiss).toHaveBeenCalledOnce());
  await goBack('/more with 0');
});

it('knows when there is nothing before', async () => {
  const service = app.inject(BackButtonService);
  await goBack('/user/login with 0');
  // The start page has step 0 and this one step 1, so there is still a page to go back to.
  expect(service.isAtStart).toBe(false);
  await goBack('/ with 0');
  expect(service.isAtStart).toBe(true);
  // The open dialog alone makes the difference here, as the step remains 0.
  const dialog = await openDialog();
  expect(service.isAtStart).toBe(false);
  dialog.close();
  await vi.waitFor(() => expect(service.isAtStart).toBe(true));
});
