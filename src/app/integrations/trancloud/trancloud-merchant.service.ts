import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { ProviderError } from '@app/integrations/records/provider-error';
import { Observable, map, retry, tap } from 'rxjs';

/** For whom this kiosk takes money. The device remembers it. */
@Injectable({ providedIn: 'root' })
export class TranCloudMerchantService {
  private readonly directus = inject(DirectusService);

  merchantID = localStorage.getItem('merchantID') ?? '';
  tranDeviceID = localStorage.getItem('tranDeviceID') ?? '';

  /** Another restaurant's money must not go to the one before, so a failure leaves the kiosk without a merchant. */
  setupTrancloudConfig(locationID: number): Observable<unknown> {
    return this.directus.getTrancloudConfig().pipe(
      retry({ count: 3, delay: 1000 }),
      map((config) => {
        const merchantID = config?.location_ecomm_mids?.[locationID];
        const tranDeviceID = config?.location_ecomm_tids?.[locationID];
        if (!merchantID || !tranDeviceID) {
          throw new ProviderError(`Datacap is not configured for restaurant ${locationID}.`);
        }
        this.remember(merchantID, tranDeviceID);
      }),
      tap({ error: () => this.remember('', '') }),
    );
  }

  private remember(merchantID: string, tranDeviceID: string): void {
    Object.assign(this, { merchantID, tranDeviceID });
    localStorage.setItem('merchantID', merchantID);
    localStorage.setItem('tranDeviceID', tranDeviceID);
  }
}
