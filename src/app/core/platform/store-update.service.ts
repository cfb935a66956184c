import { Injectable, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

/** Comes with the Android app's project. */
interface AppUpdatePlugin {
  getAppUpdateInfo(): Promise<{ updateAvailability: number; immediateUpdateAllowed?: boolean }>;
  performImmediateUpdate(): Promise<unknown>;
}

const updateAvailable = 2;

const plugin = registerPlugin<AppUpdatePlugin>('AppUpdate');

/** New releases of the phone app itself. Only Android lets an app ask for them. */
@Injectable({ providedIn: 'root' })
export class StoreUpdateService {
  private readonly platform = inject(PlatformService);

  /** Has the store install a new release where it may do so at once; is back when that is over. */
  async installAtOnce(): Promise<void> {
    if (this.platform.name !== 'android') return;
    const { updateAvailability, immediateUpdateAllowed } = await plugin.getAppUpdateInfo();
    if (updateAvailability === updateAvailable && immediateUpdateAllowed) {
      await plugin.performImmediateUpdate();
    }
  }
}
