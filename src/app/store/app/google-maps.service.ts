import { Injectable, inject } from '@angular/core';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { environment } from '@environments/environment';

/** Loads the maps vendor's script. Maps and address fields wait for it. */
@Injectable({ providedIn: 'root' })
export class GoogleMapsService {
  private readonly scripts = inject(ScriptLoaderService);
  private readonly ready = new Promise((resolve) => Object.assign(window, { googleMapsReady: resolve }));

  /**
   * Uses the platform's own maps if the brand has no key. Answers false if there are no maps, and fails if
   * the script can't be loaded.
   */
  async load(key: string | null): Promise<boolean> {
    const script = key ? environment.googleMapsScript : environment.platformMapsScript;
    if (!script) return false;

    const query = new URLSearchParams({ libraries: 'geometry,places', callback: 'googleMapsReady' });
    if (key) {
      environment.API_KEY_FOR_BROWSER_RELEASE = key;
      query.set('key', key);
    }
    await this.scripts.load(`${script}?${query}`);
    await this.ready;
    return true;
  }
}
