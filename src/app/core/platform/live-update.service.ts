import { Injectable, InjectionToken, inject } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { PlatformService } from './platform.service';

/** Comes with the phone apps' projects. */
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
  /** By these the plugin tells that the bundle is the one that was published. */
  checksum?: string;
  sessionKey?: string;
}

interface StoredBundle {
  id: string;
}

const plugin = registerPlugin<UpdaterPlugin>('CapacitorUpdater');

/** Provided as a function: plugins are proxies that have every method, so Angular would call `ngOnDestroy` on them. */
export const updaterPlugin = new InjectionToken('Live-update plugin', { factory: () => () => plugin });

/** Newer versions of the web app inside the phone app. */
@Injectable({ providedIn: 'root' })
export class LiveUpdateService {
  private readonly isNative = inject(PlatformService).isNative;
  private readonly plugin = inject(updaterPlugin)();

  /** Whether another version than the running one is published, be it newer or older. */
  async isOtherVersionPublished(): Promise<boolean> {
    if (!this.isNative) return false;
    const { bundle } = await this.plugin.current();
    const latest = await this.getLatest().catch(() => null);
    return !!latest && latest.version !== bundle.version;
  }

  getLatest(): Promise<LatestBundle> {
    return this.plugin.getLatest();
  }

  /** Null when the device didn't keep it. */
  async download({ url, version, checksum, sessionKey }: LatestBundle): Promise<StoredBundle | null> {
    if (!url?.startsWith('https://')) throw new Error('Updates come over secure connections only.');
    return this.plugin.download({ url, version, checksum, sessionKey });
  }

  /** The app starts anew, in that version. */
  switchTo({ id }: StoredBundle): Promise<void> {
    return this.plugin.set({ id });
  }

  /** Without this the device goes back to the version before. */
  async confirmRunningVersion(): Promise<void> {
    if (this.isNative) await this.plugin.notifyAppReady();
  }
}
