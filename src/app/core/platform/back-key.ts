import { App } from '@capacitor/app';

/** Android's Back button goes back as that of a browser does. At the start it leaves the app. */
export function followBackKey(isAtStart: () => boolean): void {
  App.addListener('backButton', () => {
    if (isAtStart()) App.minimizeApp();
    else history.back();
  });
}
