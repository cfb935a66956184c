import { Injectable } from '@angular/core';

@Injectable({ providedIn: 'root' })
export class AppRestartService {
  /** Reloads the page, and with it the whole app. */
  restart(): void {
    location.reload();
  }
}
