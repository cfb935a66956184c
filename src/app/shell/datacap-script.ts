import { inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { AppStore } from '@app/store/catalogue/app-store';
import { environment } from '@environments/environment';
import { filter, switchMap } from 'rxjs';

/** The checkout's card form of brands with Datacap needs Datacap's script, which turns cards into tokens. */
export function loadDatacapScript(): void {
  const directus = inject(DirectusService);
  const scripts = inject(ScriptLoaderService);
  inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      filter((vendors) => vendors.payment_processing_provider === 'datacap'),
      switchMap(() => directus.getDatacapSettings()),
      switchMap((settings) =>
        scripts.load(settings?.sandbox_mode ? environment.datacapTestScript : environment.datacapScript),
      ),
    )
    .subscribe();
}
