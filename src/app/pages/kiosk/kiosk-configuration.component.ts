/*
 * Lists the kiosk configurations from the CMS, stores the chosen one and sends commands to its pin
 * pad. Choosing writes to the store and to remembered storage before the pad is set up, while the
 * test buttons go through one shared runner that tracks busy actions and reports the outcome as a
 * toast. Both reach the pad through the same helper, but only the test commands end with the
 * dialog. Restarting resets the kiosk first, then closes and notifies the opener.
 */
import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import { CardTerminalService } from '@app/core/providers/card-terminal.service';
import { PinPadDeviceService } from '@app/core/providers/pin-pad-device.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { ProviderError } from '@app/records/provider-error';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { SetKioskConfig } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import {
  EMPTY,
  Observable,
  catchError,
  finalize,
  switchMap,
  take,
  throwError,
  throwIfEmpty,
  timeout,
} from 'rxjs';
import { KioskService } from './kiosk.service';
import { patience } from './pin-pad.service';

/**
 * These are names of methods on the pin pad provider, which lets the runner call the pad by the
 * action's name.
 */
type PadAction = 'connectToReader' | 'resetPinPad' | 'cancelTransaction';

/** The dialog in which the restaurant's staff choose which kiosk this is, and test its pin pad. */
@Component({
  selector: 'app-kiosk-configuration',
  imports: [BusyButtonComponent, DialogComponent],
  templateUrl: './kiosk-configuration.component.html',
  styleUrl: './kiosk-configuration.component.scss',
})
export class KioskConfigurationComponent {
  /** The start page may already be open, and has to start again with the new configuration. */
  readonly restartKiosk = output<void>();

  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly kiosk = inject(KioskService);
  private readonly cardTerminal = inject(CardTerminalService);
  private readonly device = inject(PinPadDeviceService);
  private readonly modal = inject(NgbActiveModal);
  private readonly destroyRef = inject(DestroyRef);

  /** Null until they are read. */
  protected readonly kioskConfigs = toSignal(
    inject(DirectusService)
      .getKioskConfigs()
      .pipe(catchError(() => EMPTY)),
    { initialValue: null },
  );
  protected readonly current = this.store.selectSignal(({ app }) => app.kioskConfig);
  protected readonly settings = this.store.selectSignal(({ app }) => app.mainSettings);
  protected readonly version = appPackageManifest.version;
  /**
   * A list instead of a flag, because several actions can run at once and each button shows its
   * own state.
   */
  protected readonly running = signal<PadAction[]>([]);

  protected readonly actions: { action: PadAction; name: string; icon: string; done: string }[] = [
    {
      action: 'connectToReader',
      name: 'Connect pin pad',
      icon: 'bi-cloud-arrow-down',
      done: 'Pin pad connected',
    },
    { action: 'resetPinPad', name: 'Reset pin pad', icon: 'bi-arrow-clockwise', done: 'Pin pad reset' },
    {
      action: 'cancelTransaction',
      name: 'Cancel transaction',
      icon: 'bi-bag-x',
      done: 'Transaction canceled',
    },
  ];

  /**
   * The store comes first and is awaited: if that fails, nothing is remembered and the pad isn't
   * asked.
   */
  protected async configureKioskClicked(config: KioskConfig): Promise<void> {
    await this.store.run(new SetKioskConfig(config));
    remembered.kioskNumber.set(`${config.kiosk_id}`);
    remembered.kioskLocation.set(`${config.location_id}`);
    // This request isn't tied to the dialog's life, so the setup goes on after closing. Without a
    // card reader it ends silently, since a kiosk can be configured without one.
    this.askPad((pad) => pad.setupKioskConfig(config)).subscribe({
      error: (failure) => this.toast.danger(failureText(failure)),
    });
  }

  protected run({ action, done }: { action: PadAction; done: string }): void {
    // The action is added before the request starts, so that an answer that comes at once still
    // finds its entry to remove.
    this.running.update((running) => [...running, action]);
    // The first value counts as success and ends the request. The time limit includes the search
    // for the pad. The busy entry goes on success, failure and closing alike. The stop at closing
    // must stay below the check for an empty result: above it, closing the dialog would look like
    // a missing card reader and raise an error.
    this.askPad((pad) => pad[action]())
      .pipe(
        take(1),
        timeout({
          first: patience,
          with: () => throwError(() => new ProviderError('The card reader doesn’t answer.')),
        }),
        throwIfEmpty(() => new ProviderError('This kiosk has no card reader.')),
        finalize(() => this.running.update((running) => running.filter((other) => other !== action))),
        // Closing the dialog ends the search for a reader that can't be found.
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => this.toast.success(done),
        error: (failure) => this.toast.danger(failureText(failure)),
      });
  }

  /** The pad belongs to this kiosk's configuration, even if the button of another row is pressed. */
  protected isThisPad({ device_address }: KioskConfig): boolean {
    return device_address === this.device.pinPadMACAddress;
  }

  /** If the pin pad doesn't answer, it may be busy with an earlier press, so the dialog stays open. */
  protected async resetKioskClicked(): Promise<void> {
    // If starting over fails, the next two lines are skipped, so the dialog stays open and the
    // opener isn't told to restart. The option keeps the reader from being cleared, which could
    // break off a command under test.
    await this.kiosk.startOver({ clearsReader: false });
    this.modal.close();
    this.restartKiosk.emit();
  }

  /**
   * Completes without a value if there is no pad, and leaves it to the caller whether that is an
   * error. If another pad is emitted, switchMap drops the request to the former one.
   */
  private askPad(request: (pad: PinPadProvider) => Observable<unknown>): Observable<unknown> {
    return this.cardTerminal.getService().pipe(switchMap((pad) => (pad ? request(pad) : EMPTY)));
  }
}
