import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/** Part of Capacitor itself. Its own `SystemBars` would be in every guest's first download. */
interface SystemBarsPlugin {
  setStyle(options: { style: 'DARK'; bar: 'StatusBar' }): Promise<void>;
}

const systemBars = registerPlugin<SystemBarsPlugin>('SystemBars');

/** The phone's own parts of the screen: its status bar and its keyboard. */
@Injectable({ providedIn: 'root' })
export class PhoneScreenService {
  async fitToApp(): Promise<void> {
    // White letters, behind which the app is darkened.
    if (hasPlugin('SystemBars')) await systemBars.setStyle({ style: 'DARK', bar: 'StatusBar' });
    if (hasPlugin('Keyboard')) {
      const { Keyboard, KeyboardResize } = await import('@capacitor/keyboard');
      // Fails on Android, whose keyboard has no modes.
      await Keyboard.setResizeMode({ mode: KeyboardResize.Native }).catch(() => {});
    }
  }
}
