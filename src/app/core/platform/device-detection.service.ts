import { Injectable, inject } from '@angular/core';
import { Device } from '@capacitor/device';
import { browserName, browserVersion, isSupportedDevice, isSupportedUserAgent } from './browser-detection';
import { BrowserName } from './browser-name';
import { PlatformService } from './platform.service';

/** Knows which browser this is, and whether the app supports it and the device. */
@Injectable({ providedIn: 'root' })
export class DeviceDetectionService {
  private readonly platform = inject(PlatformService);

  getBrowser(): BrowserName {
    return browserName(navigator.userAgent);
  }

  getBrowserVersion(): string {
    return browserVersion(navigator.userAgent);
  }

  async isSupportedBrowser(): Promise<boolean> {
    if (!this.platform.isNative) return isSupportedUserAgent(navigator.userAgent);
    return isSupportedDevice(await Device.getInfo());
  }
}
