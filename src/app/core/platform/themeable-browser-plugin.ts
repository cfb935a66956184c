import { InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/**
 * The phone apps' projects lack this plugin until somebody adds it. It shows another site over the app, under a toolbar
 * with buttons of ours.
 */
export interface ThemeableBrowserPlugin {
  open(options: ThemeableBrowserOptions): Promise<void>;
  close(): Promise<void>;
  /** Every custom button has an event of its own. */
  addListener(event: string, listener: (event: { message?: string }) => void): Promise<unknown>;
}

export interface ThemeableBrowserOptions {
  url: string;
  target: '_blank';
  statusbar: { color: string };
  toolbar: { height: number; color: string };
  title: { color: string; showPageTitle: boolean; staticText: string; size: number };
  customButtons: ThemeableBrowserButton[];
  browserProgress: { showProgress: boolean; progressColor: string };
  disableAnimation: boolean;
  backButtonCanClose: boolean;
  allowsBackForwardNavigationGestures: boolean;
}

interface ThemeableBrowserButton {
  /** The name of a picture in the phone apps' projects. */
  image: string;
  imagePressed: string;
  align: 'left' | 'right';
  event: string;
}

const plugin = registerPlugin<ThemeableBrowserPlugin>('ThemeableBrowser');

/**
 * Null without the plugin. Provided as a function: plugins are proxies that have every method, so Angular would call
 * `ngOnDestroy` on them.
 */
export const themeableBrowserPlugin = new InjectionToken('Themeable browser plugin', {
  factory: () => () => (hasPlugin('ThemeableBrowser') ? plugin : null),
});
