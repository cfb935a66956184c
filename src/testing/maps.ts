import { Provider } from '@angular/core';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { InitializeGoogleMaps } from '@app/actions/app.actions';
import { maps } from '@sample-backend/maps/script/google-maps';
import { firstValueFrom } from 'rxjs';
import { TestApp } from './start-app';

/** For `startApp`: outside scripts load at once, and the maps vendor's is replaced by a stand-in. */
export const sampleMaps: Provider = {
  provide: ScriptLoaderService,
  useValue: {
    load: async () => {
      Object.assign(window, { google: { maps } });
      (window as unknown as { googleMapsReady(): void }).googleMapsReady();
    },
  },
};

export function loadMaps({ store }: TestApp): Promise<unknown> {
  return firstValueFrom(store.dispatch(new InitializeGoogleMaps('key')));
}
