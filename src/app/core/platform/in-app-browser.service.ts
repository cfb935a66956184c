import { Injectable, inject } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { PlatformService } from './platform.service';

/** Shows other sites without leaving the app: over it on phones, in a new tab on the web. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly platform = inject(PlatformService);

  open(url: string): void {
    // Phone numbers and e-mail addresses are opened by the device itself.
    if (!url.startsWith('http')) location.href = url;
    else if (this.platform.isNative) Browser.open({ url });
    else window.open(url, '_blank', 'noopener');
  }
}
