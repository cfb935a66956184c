/*
 * Offers two separate ways to a wallet. For Apple, the pass is downloaded and handed to the native
 * plugin as text, or its address is opened in a browser where the plugin can't be used. For
 * Google, the script is loaded first, then a callback is put on the global object and the button
 * is drawn into the caller's container.
 */
import { Injectable, inject } from '@angular/core';
import { timelyFetch } from '@app/core/network/timely-fetch';
import { GooglePassData } from '@app/records/google-pass-data';
import { registerPlugin } from '@capacitor/core';
import { environment } from '@environments/environment';
import { hasPlugin } from './has-plugin';
import { InAppBrowserService } from './in-app-browser.service';
import { PlatformService } from './platform.service';
import { ScriptLoaderService } from './script-loader.service';

/** The iOS app's project lacks it until somebody adds it. */
interface PassToWalletPlugin {
  addToWallet(pass: { base64: string }): Promise<unknown>;
}

interface GoogleButtons {
  savetoandroidpay: { render(container: HTMLElement, options: Record<string, string>): void };
}

declare global {
  var gapi: GoogleButtons | undefined;
  /** Google's button calls it by its name. */
  var googlePassSaved: (() => void) | undefined;
}

const plugin = registerPlugin<PassToWalletPlugin>('CapacitorPassToWallet');

/** Saves the member's loyalty card in the wallet of Apple or Google. */
@Injectable({ providedIn: 'root' })
export class WalletPassService {
  private readonly platform = inject(PlatformService);
  private readonly browser = inject(InAppBrowserService);
  private readonly scripts = inject(ScriptLoaderService);

  async addToAppleWallet(url: string): Promise<void> {
    if (this.platform.name !== 'ios' || !hasPlugin('CapacitorPassToWallet')) {
      this.browser.open(url);
      return;
    }
    const response = await timelyFetch(url);
    // A response that isn't ok adds no pass, and the promise still resolves.
    if (response.ok) await plugin.addToWallet({ base64: await toDataURL(await response.blob()) });
  }

  /** Draws Google's own button, since passes can't be saved in another way. */
  async drawGoogleButton(
    container: HTMLElement,
    { jwt, theme, size }: GooglePassData,
    saved: () => void,
  ): Promise<void> {
    // `gapi` comes from this script, so nothing can be drawn before it has run.
    await this.scripts.load(environment.googleWalletScript);
    // The button gets the callback as a name, not as a function, so it has to be global. There is
    // one slot: drawing a second button replaces the callback of the first.
    globalThis.googlePassSaved = saved;
    gapi?.savetoandroidpay.render(container, { jwt, theme, height: size, onsuccess: 'googlePassSaved' });
  }
}

/**
 * The result keeps its prefix: a text/plain file that holds "A" becomes
 * "data:text/plain;base64,QQ==".
 */
function toDataURL(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
