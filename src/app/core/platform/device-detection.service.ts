/*
 * Joins the pure detection functions to the running device by handing them the user agent or the
 * plugin's device data.
 */
import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';
import { browserName, browserVersion, isSupportedDevice, isSupportedUserAgent } from './browser-detection';
import { BrowserName } from './browser-name';
import { hasPlugin } from './has-plugin';

/** Knows which browser this is, and whether the app supports it and the device. */
@Injectable({ providedIn: 'root' })
export class DeviceDetectionService {
  getBrowser(): BrowserName {
    return browserName(navigator.userAgent);
  }

  getBrowserVersion(): string {
    return browserVersion(navigator.userAgent);
  }

  async isSupportedBrowser(): Promise<boolean> {
    // Without the Device plugin, as in browsers, the user agent decides; with it, only the
    // system's version counts.
    if (!hasPlugin('Device')) return isSupportedUserAgent(navigator.userAgent);
    return isSupportedDevice(await Device.getInfo());
  }
}
