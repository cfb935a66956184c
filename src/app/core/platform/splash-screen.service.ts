import { Injectable } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/** Part of the phone apps' projects. */
interface SplashScreenPlugin {
  /** In milliseconds. */
  hide(options: { fadeOutDuration: number }): Promise<void>;
  show(options: { autoHide: boolean }): Promise<void>;
}

const plugin = registerPlugin<SplashScreenPlugin>('SplashScreen');

/** The picture that the phone shows while the app starts. Browsers have none. */
@Injectable({ providedIn: 'root' })
export class SplashScreenService {
  private readonly isThere = hasPlugin('SplashScreen');

  async hide(): Promise<void> {
    if (this.isThere) await plugin.hide({ fadeOutDuration: 300 });
  }

  async show(): Promise<void> {
    if (this.isThere) await plugin.show({ autoHide: false });
  }
}
