import { Injectable, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';
import { PlatformService } from './platform.service';

/** Part of the Android app's project. */
interface AppUpdatePlugin {
  getAppUpdateInfo(): Promise<{ updateAvailability: number; immediateUpdateAllowed?: boolean }>;
  performImmediateUpdate(): Promise<unknown>;
}

const updateAvailable = 2;

/** In milliseconds. On a bad connection the store may never answer, and the splash screen stays meanwhile. */
const patience = 3000;

const plugin = registerPlugin<AppUpdatePlugin>('AppUpdate');

/** Installs new releases of the phone app itself. Only Android allows this. */
@Injectable({ providedIn: 'root' })
export class StoreUpdateService {
  private readonly platform = inject(PlatformService);

  /** Installs a new release at once if the store allows it. Resolves when that is over. */
  async installAtOnce(): Promise<void> {
    if (this.platform.name !== 'android' || !hasPlugin('AppUpdate')) return;
    const { updateAvailability, immediateUpdateAllowed } = await Promise.race([
      plugin.getAppUpdateInfo(),
      new Promise<never>((_, fail) => setTimeout(() => fail(new Error('No answer')), patience)),
    ]);
    if (updateAvailability === updateAvailable && immediateUpdateAllowed) {
      await plugin.performImmediateUpdate();
    }
  }
}
