import { Injectable } from '@angular/core';
import { SystemBarType, SystemBars, SystemBarsStyle } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/** The phone's own parts of the screen: its status bar and its keyboard. */
@Injectable({ providedIn: 'root' })
export class PhoneScreenService {
  async fitToApp(): Promise<void> {
    if (hasPlugin('SystemBars')) {
      // White letters, behind which the app is darkened.
      await SystemBars.setStyle({ style: SystemBarsStyle.Dark, bar: SystemBarType.StatusBar });
    }
    if (hasPlugin('Keyboard')) {
      const { Keyboard, KeyboardResize } = await import('@capacitor/keyboard');
      // Fails on Android, whose keyboard has no modes.
      await Keyboard.setResizeMode({ mode: KeyboardResize.Native }).catch(() => {});
    }
  }
}
