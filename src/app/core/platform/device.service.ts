import { Injectable } from '@angular/core';
import { Device, DeviceInfo } from '@capacitor/device';
import { remembered } from '@app/core/storage/remembered';
import { hasPlugin } from './has-plugin';

type DeviceDetails = Pick<DeviceInfo, 'operatingSystem' | 'osVersion' | 'manufacturer' | 'model'>;

@Injectable({ providedIn: 'root' })
export class DeviceService {
  /** Stays the same until the app is removed or the browser's storage is cleared. */
  async getID(): Promise<string> {
    return hasPlugin('Device') ? (await Device.getId()).identifier : browserID();
  }

  /** The version of the phone's system, such as "17.4.1". */
  async getOSVersion(): Promise<string> {
    return (await this.getDetails()).osVersion ?? '';
  }

  /** The system's name, such as "ios", its version, and who made which phone, as far as the device tells. */
  async getDetails(): Promise<Partial<DeviceDetails>> {
    return Device.getInfo().catch(() => ({}));
  }

  /** The phone app's id, such as "com.example.app", and its version. Both are empty in browsers. */
  async getApp(): Promise<{ id: string; version: string }> {
    if (!hasPlugin('App')) return { id: '', version: '' };
    const { App } = await import('@capacitor/app');
    return App.getInfo();
  }
}

/** Reads the id from where the plugin keeps it, without downloading the plugin. */
function browserID(): string {
  const id = remembered.deviceID.get() ?? randomID();
  remembered.deviceID.set(id);
  return id;
}

function randomID(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
