/*
 * Checks the kiosk's configuration dialog with a Datacap pin pad: choosing a kiosk, the busy state
 * of the pad's buttons, and restarting. The dialog is created directly instead of through the
 * dialog service. Results are read from browser storage, the store and the toasts, mostly after a
 * wait, as the pad answers later.
 */
import { TestBed } from '@angular/core/testing';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { answerNext } from '@testing/answer-next';
import { choosePinPad } from '@testing/pin-pad';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { KioskConfigurationComponent } from './kiosk-configuration.component';
import { PinPadService } from './pin-pad.service';

async function openConfiguration() {
  // The component injects NgbActiveModal, which ng-bootstrap supplies only to dialogs it opens
  // itself, so the test has to provide it.
  const app = await startApp({ providers: [NgbActiveModal] });
  await choosePinPad(app, 'datacap');
  const dialog = TestBed.createComponent(KioskConfigurationComponent);
  /** Presses a button of the last kiosk, which has Datacap's pin pad. */
  const press = (label: string) => {
    // Every kiosk's row may have a button with this label, so the matches are reversed to get the
    // last one.
    const [button] = [...dialog.nativeElement.querySelectorAll(`[aria-label^="${label}"]`)].reverse();
    button.click();
  };
  // The rows appear once the configurations are read. The fixture doesn't detect changes by
  // itself, so each try does it.
  await vi.waitFor(() => {
    dialog.detectChanges();
    expect(dialog.nativeElement.querySelector('li')).not.toBeNull();
  });
  return { app, dialog, press };
}

it('sets the pin pad up, also when the dialog is closed at once', async () => {
  const { app, dialog, press } = await openConfiguration();
  press('Use the configuration');
  // The location is written just before the pad is asked, so the dialog is destroyed while the
  // setup may still be running. The merchant's ID must arrive all the same.
  await vi.waitFor(() => expect(localStorage.getItem('kiosklocation')).toBe('101'));
  dialog.destroy();
  await vi.waitFor(() => expect(localStorage.getItem('merchantID')).toBe('BRINWORTH101'));
  expect(sessionStorage.getItem('kiosknumber')).toBe('3');
  expect(app.store.snapshot.app.kioskConfig).toMatchObject({ kiosk_id: 3 });
});

it('shows what the pin pad is busy with until it has answered', async () => {
  const { app, dialog, press } = await openConfiguration();
  press('Use the configuration');
  await vi.waitFor(() => expect(localStorage.getItem('merchantID')).toBe('BRINWORTH101'));
  // Change detection has to run first, or the buttons would still show the state before the last
  // press.
  const busy = () => {
    dialog.detectChanges();
    return [...dialog.nativeElement.querySelectorAll('[aria-busy]')].map((button) => button.ariaLabel);
  };
  press('Connect pin pad');
  press('Reset pin pad');
  expect(busy()).toEqual(['Connect pin pad', 'Reset pin pad']);
  // The reset ends first and takes only its own entry out of the running actions, so the connect
  // button stays busy.
  await vi.waitFor(() => expect(busy()).toEqual(['Connect pin pad']));
  await vi.waitFor(() => expect(busy()).toEqual([]));
  expect(toasts()).toEqual(['Pin pad reset', 'Pin pad connected']);

  const RStream = { CmdStatus: 'Error', TextResponse: 'Pin pad not reachable' };
  // The HTTP status is 200, so the failure has to be recognised from the answer's body.
  await answerNext({ call: 'POST .*/ProcessEMVTransaction', status: 200, body: { RStream } });
  press('Cancel transaction');
  expect(busy()).toEqual(['Cancel transaction']);
  await vi.waitFor(() => expect(busy()).toEqual([]));
  expect(toasts().at(-1)).toBe('Pin pad not reachable');

  // Without a provider the request ends with no value, which becomes the message about the missing
  // card reader.
  await choosePinPad(app, 'datacap', { pin_pad_provider: null });
  press('Connect pin pad');
  await vi.waitFor(() => expect(toasts().at(-1)).toBe('This kiosk has no card reader.'));
  expect(busy()).toEqual([]);
});

it('restarts the kiosk and leaves the pin pad to what it is doing', async () => {
  const { app, dialog } = await openConfiguration();
  const restarted = vi.fn();
  dialog.componentInstance.restartKiosk.subscribe(restarted);
  // Restarting must not interrupt the pad, so the spy has to stay without calls.
  const clear = vi.spyOn(app.inject(PinPadService), 'clear');
  dialog.nativeElement.querySelector('footer button').click();
  await vi.waitFor(() => expect(restarted).toHaveBeenCalled());
  expect(clear).not.toHaveBeenCalled();
});
