/*
 * Picks a store for each call by its key and by the plugins that are there, then passes the call
 * on. The three stores share the shape of the Preferences plugin, so the public methods needn't
 * know which one answers. A key must lead to the same store each time, or its earlier value isn't
 * found.
 */
import { Injectable } from '@angular/core';
import { SecureStorage } from '@aparajita/capacitor-secure-storage';
import { Preferences } from '@capacitor/preferences';
import { hasPlugin } from '@app/core/platform/has-plugin';
import { PreferencesKey } from './preferences-key';
import { DevicePreferences } from './remembered';

/**
 * Keeps texts on the device: settings, and the vendors' tokens. Phones put them into their secure storage.
 */
@Injectable({ providedIn: 'root' })
export class PreferencesService {
  async get(key: keyof DevicePreferences): Promise<string | null> {
    return (await this.storeOf(key).get({ key })).value;
  }

  set<K extends keyof DevicePreferences>(key: K, value: DevicePreferences[K]): Promise<void> {
    return this.storeOf(key).set({ key, value });
  }

  remove(key: keyof DevicePreferences): Promise<void> {
    return this.storeOf(key).remove({ key });
  }

  private storeOf(key: string): PreferencesStore {
    // Both conditions must hold. NovadineCookies, for example, goes to the secure store with the
    // plugin, and to the next line's choice without it.
    if (secrets.has(key) && hasPlugin('SecureStorage')) return securePreferences;
    return hasPlugin('Preferences') ? Preferences : browserPreferences;
  }
}

type PreferencesStore = Pick<typeof Preferences, 'get' | 'set' | 'remove'>;

const secrets = new Set<string>([...Object.values(PreferencesKey), 'NovadineCookies']);

const securePreferences: PreferencesStore = {
  get: async ({ key }) => ({ value: await SecureStorage.getItem(key) }),
  set: ({ key, value }) => SecureStorage.setItem(key, value),
  remove: ({ key }) => SecureStorage.removeItem(key),
};

/**
 * The key projectKey becomes CapacitorStorage.projectKey, the name under which
 * known-before-start.ts reads it. The two must stay the same.
 */
const prefix = 'CapacitorStorage.';

/** Does the same as the plugin does on the web, without downloading it. */
const browserPreferences: PreferencesStore = {
  get: async ({ key }) => ({ value: localStorage.getItem(prefix + key) }),
  set: async ({ key, value }) => localStorage.setItem(prefix + key, value),
  remove: async ({ key }) => localStorage.removeItem(prefix + key),
};
