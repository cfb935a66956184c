import { inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { DatacapTokenService } from '@app/core/platform/datacap-token.service';
import { AppStore } from '@app/actions/app-store';
import { filter, switchMap } from 'rxjs';

/** The checkout's card form of brands with Datacap needs Datacap's script, which turns cards into tokens. */
export function loadDatacapScript(): void {
  const directus = inject(DirectusService);
  const tokens = inject(DatacapTokenService);
  inject(AppStore)
    .whenSet(({ app }) => app.vendorSetup)
    .pipe(
      filter((vendors) => vendors.payment_processing_provider === 'datacap'),
      switchMap(() => directus.getDatacapSettings()),
      switchMap((settings) => tokens.load(!!settings?.sandbox_mode)),
    )
    .subscribe();
}
