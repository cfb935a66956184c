import { Injectable, inject } from '@angular/core';
import { DialogService } from '@app/core/ui/dialog.service';

const options = { size: 'lg', windowClass: 'kiosk-modal' } as const;

const loadStartOver = () =>
  import('./kiosk-start-over-modal.component').then((file) => file.KioskStartOverModalComponent);

/** Dialogs that several screens of a kiosk open. */
@Injectable({ providedIn: 'root' })
export class KioskDialogsService {
  private readonly dialogs = inject(DialogService);

  /** Downloads what a guest may need while the connection is lost. */
  prepare() {
    return this.dialogs.prepare(loadStartOver);
  }

  openStartOver() {
    return this.dialogs.open(loadStartOver(), options);
  }

  /** For the restaurant's staff. */
  openConfiguration(restartKiosk: () => void = () => {}) {
    return this.dialogs.open(
      import('./kiosk-configuration.component').then((file) => file.KioskConfigurationComponent),
      { ...options, on: { restartKiosk } },
    );
  }
}
