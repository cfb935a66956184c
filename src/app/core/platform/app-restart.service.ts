import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class AppRestartService {
  /** Reloads the page, and with it the whole app. */
  restart(): void {
    location.reload();
  }

  /** The address bar doesn't show the address before this page has ended. */
  restartAt(address: string): void {
    location.replace(address);
  }
}
