import { Injectable, inject } from '@angular/core';
import { PlatformService } from './platform.service';

/** The phone's own parts of the screen: its status bar and its keyboard. */
@Injectable({ providedIn: 'root' })
export class PhoneScreenService {
  private readonly isNative = inject(PlatformService).isNative;

  async fitToApp(): Promise<void> {
    if (!this.isNative) return;
    const [{ Keyboard, KeyboardResize }, { StatusBar, Style }] = await Promise.all([
      import('@capacitor/keyboard'),
      import('@capacitor/status-bar'),
    ]);
    // Fails on Android, whose keyboard has no modes.
    await Promise.allSettled([
      Keyboard.setResizeMode({ mode: KeyboardResize.Native }),
      StatusBar.setStyle({ style: Style.Dark }),
    ]);
  }
}
