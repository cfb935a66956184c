import { Injectable, inject } from '@angular/core';
import { PlatformService } from './platform.service';

/** What the phone itself shows around the app: its status bar and its keyboard. */
@Injectable({ providedIn: 'root' })
export class PhoneScreenService {
  private readonly isNative = inject(PlatformService).isNative;

  async fitToApp(): Promise<void> {
    if (!this.isNative) return;
    const [{ Keyboard, KeyboardResize }, { StatusBar, Style }] = await Promise.all([
      import('@capacitor/keyboard'),
      import('@capacitor/status-bar'),
    ]);
    // Android's keyboard has no modes.
    await Promise.allSettled([
      Keyboard.setResizeMode({ mode: KeyboardResize.Native }),
      StatusBar.setStyle({ style: Style.Dark }),
    ]);
  }
}
