import { Injectable } from '@angular/core';
import { SystemBars, type SystemBarType, type SystemBarsStyle } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

// Capacitor's own names for these values would be in every guest's first download.
const whiteLetters = { style: 'DARK' as SystemBarsStyle, bar: 'StatusBar' as SystemBarType };

/** The phone's own parts of the screen: its status bar and its keyboard. */
@Injectable({ providedIn: 'root' })
export class PhoneScreenService {
  async fitToApp(): Promise<void> {
    // The app is darkened behind them.
    if (hasPlugin('SystemBars')) await SystemBars.setStyle(whiteLetters);
    if (hasPlugin('Keyboard')) {
      const { Keyboard, KeyboardResize } = await import('@capacitor/keyboard');
      // Fails on Android, whose keyboard has no modes.
      await Keyboard.setResizeMode({ mode: KeyboardResize.Native }).catch(() => {});
    }
  }
}
