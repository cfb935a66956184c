import { Injectable, inject } from '@angular/core';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { environment } from '@environments/environment';

/** Loads the maps vendor's script, which maps and address fields wait for. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsService {
  private readonly scripts = inject(ScriptLoaderService);
  private readonly ready = new Promise((resolve) => Object.assign(window, { googleMapsReady: resolve }));

  /** False when there is no key or the script can't be had. */
  async load(key: string | null): Promise<boolean> {
    if (!key) return false;

    environment.API_KEY_FOR_BROWSER_RELEASE = key;
    const query = new URLSearchParams({ key, libraries: 'geometry,places', callback: 'googleMapsReady' });
    try {
      await this.scripts.load(`${environment.googleMapsScript}?${query}`);
      await this.ready;
      return true;
    } catch {
      return false;
    }
  }
}
