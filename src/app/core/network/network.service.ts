import { Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { hasPlugin } from '@app/core/platform/has-plugin';
import { BehaviorSubject, distinctUntilChanged } from 'rxjs';

/** Whether the device has a connection. */
@Injectable({ providedIn: 'root' })
export class NetworkService {
  private readonly status = new BehaviorSubject(true);
  private readonly current = toSignal(this.status, { requireSync: true });

  /** The current status first, then every change. */
  readonly networkStatus$ = this.status.pipe(distinctUntilChanged());

  get networkStatus(): boolean {
    return this.current();
  }

  /** Starts watching. */
  checkNetworkStatus(): void {
    if (hasPlugin('Network')) {
      this.followPhone();
    } else {
      const update = () => this.status.next(navigator.onLine);
      window.addEventListener('online', update);
      window.addEventListener('offline', update);
      // A site on this machine can be reached without a network.
      if (!location.hostname.endsWith('localhost')) update();
    }
  }

  private async followPhone(): Promise<void> {
    const { Network } = await import('@capacitor/network');
    const update = ({ connected }: { connected: boolean }) => this.status.next(connected);
    Network.addListener('networkStatusChange', update);
    update(await Network.getStatus());
  }
}
