import { Injectable, inject } from '@angular/core';
import { Device } from '@capacitor/device';
import { remembered } from '@app/core/storage/remembered';
import { PlatformService } from './platform.service';

@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly platform = inject(PlatformService);

  /** Stays the same for as long as the app, or the browser's storage, is kept. */
  async getID(): Promise<string> {
    return this.platform.isNative ? (await Device.getId()).identifier : browserID();
  }

  /** Of the phone's system, such as "17.4.1". */
  async getOSVersion(): Promise<string> {
    return (await Device.getInfo()).osVersion;
  }
}

/** Lies where the plugin would keep it, without the download that the plugin needs for it. */
function browserID(): string {
  const id = remembered.deviceID.get() ?? randomID();
  remembered.deviceID.set(id);
  return id;
}

function randomID(): string {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
