import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class AppRestartService {
  /** Loads the page again, and with it the whole app. */
  restart(): void {
    location.reload();
  }
}
