import { Injectable, InjectionToken, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

/** Part of the phone apps' projects. */
export interface UpdaterPlugin {
  current(): Promise<{ bundle: { version: string } }>;
  getLatest(): Promise<LatestBundle>;
  download(bundle: LatestBundle): Promise<StoredBundle | null>;
  set(bundle: StoredBundle): Promise<void>;
  notifyAppReady(): Promise<unknown>;
}

interface LatestBundle {
  version: string;
  url?: string;
  /** With these the plugin checks that it has got the published bundle. */
  checksum?: string;
  sessionKey?: string;
}

interface StoredBundle {
  id: string;
}

const plugin = registerPlugin<UpdaterPlugin>('CapacitorUpdater');

/** Provided as a function: plugins are proxies that have every method, so Angular would call `ngOnDestroy` on them. */
export const updaterPlugin = new InjectionToken('Live-update plugin', { factory: () => () => plugin });

/** Installs newer versions of the web app inside the phone app. */
@Injectable({ providedIn: 'root' })
export class LiveUpdateService {
  private readonly isNative = inject(PlatformService).isNative;
  private readonly plugin = inject(updaterPlugin)();

  /** Tells whether the published version differs from the running one. It can also be an older one. */
  async isOtherVersionPublished(): Promise<boolean> {
    if (!this.isNative) return false;
    const { bundle } = await this.plugin.current();
    const latest = await this.getLatest().catch(() => null);
    return !!latest && latest.version !== bundle.version;
  }

  getLatest(): Promise<LatestBundle> {
    return this.plugin.getLatest();
  }

  /** Null if the device didn't keep the download. */
  async download({ url, version, checksum, sessionKey }: LatestBundle): Promise<StoredBundle | null> {
    if (!url?.startsWith('https://')) throw new Error('Updates come over secure connections only.');
    return this.plugin.download({ url, version, checksum, sessionKey });
  }

  /** Restarts the app in that version. */
  switchTo({ id }: StoredBundle): Promise<void> {
    return this.plugin.set({ id });
  }

  /** Must be called after each start in a new version, or the device returns to the one before. */
  async confirmRunningVersion(): Promise<void> {
    if (this.isNative) await this.plugin.notifyAppReady();
  }
}
