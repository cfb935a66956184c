import { Injectable, inject } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { outsideAddress } from '@app/core/utility/internal-link';
import { hasPlugin } from './has-plugin';

/** Shows other sites without leaving the app: over it on phones, in a new tab on the web. */
@Injectable({ providedIn: 'root' })
export class InAppBrowserService {
  private readonly mode = inject(ModeService);

  /**
   * Opens sites, phone numbers and e-mail addresses, and nothing else, such as a script. Kiosks stay with the app,
   * since their guests couldn't come back.
   */
  open(link: string): void {
    const url = outsideAddress(link);
    if (!url || this.mode.mode === 'kiosk') return;
    // Phone numbers and e-mail addresses are opened by the device itself.
    if (!/^http/i.test(url)) location.href = url;
    else if (hasPlugin('Browser')) openOverApp(url);
    else window.open(url, '_blank', 'noopener');
  }
}

async function openOverApp(url: string): Promise<void> {
  const { Browser } = await import('@capacitor/browser');
  await Browser.open({ url });
}
