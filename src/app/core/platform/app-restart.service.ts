import { Injectable } from '@angular/core';
import { isSiteThere } from '@app/core/network/is-site-there';
import { hasOpenPayment } from '@app/core/payment/open-payment';
import { remembered } from '@app/core/storage/remembered';

const minute = 60_000;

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

  /**
   * For a part of the app that stays lost. If the site answers, a new release has replaced the files of this one,
   * so the app is loaded again, and this never resolves.
   */
  async restartIfOutdated(): Promise<void> {
    const page = location.pathname + location.search;
    if (wasLoadedAnew(page) || !(await isSiteThere()) || hasOpenPayment()) return;
    remembered.loadedAnew(page).set(Date.now());
    this.restart();
    await new Promise(() => {});
  }
}

/** If loading the page again didn't help, doing it once more wouldn't, either. So it has to wait a minute. */
export function wasLoadedAnew(page: string): boolean {
  return Date.now() - (remembered.loadedAnew(page).get() ?? 0) < minute;
}
