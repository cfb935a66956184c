import { App } from '@capacitor/app';
import { hasPlugin } from './has-plugin';

/** Android's Back button goes back as that of a browser does. At the start it leaves the app. */
export function followBackKey(isAtStart: () => boolean): void {
  if (!hasPlugin('App')) return;
  App.addListener('backButton', () => {
    if (isAtStart()) App.minimizeApp();
    else history.back();
  });
}
