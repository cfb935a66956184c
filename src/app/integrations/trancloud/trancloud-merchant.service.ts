import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { ProviderError } from '@app/integrations/records/provider-error';
import { Observable, catchError, map, of, retry, throwError } from 'rxjs';

const keys = { merchantID: 'merchantID', tranDeviceID: 'tranDeviceID', locationID: 'merchantLocation' };

/** For whom this kiosk takes money. The device remembers it. */
@Injectable({ providedIn: 'root' })
export class TranCloudMerchantService {
  private readonly directus = inject(DirectusService);

  merchantID = localStorage.getItem(keys.merchantID) ?? '';
  tranDeviceID = localStorage.getItem(keys.tranDeviceID) ?? '';
  /** The restaurant whose these are. */
  private locationID = localStorage.getItem(keys.locationID);

  /** From now on no money goes to the restaurant before. While the CMS is away, what is known of this one counts. */
  setupTrancloudConfig(location: number): Observable<unknown> {
    const locationID = String(location);
    if (locationID !== this.locationID) this.remember(locationID);
    const isKnown = !!this.merchantID;
    return this.directus.getTrancloudConfig().pipe(
      retry({ count: isKnown ? 0 : 3, delay: 1000 }),
      catchError((failure) => (isKnown ? of(null) : throwError(() => failure))),
      map((config) => {
        // Another restaurant was chosen meanwhile.
        if (!config || locationID !== this.locationID) return;
        const merchantID = config.location_ecomm_mids?.[location];
        const tranDeviceID = config.location_ecomm_tids?.[location];
        if (!merchantID || !tranDeviceID) {
          this.remember(locationID);
          throw new ProviderError(`Datacap is not configured for restaurant ${locationID}.`);
        }
        this.remember(locationID, merchantID, tranDeviceID);
      }),
    );
  }

  private remember(locationID: string, merchantID = '', tranDeviceID = ''): void {
    Object.assign(this, { merchantID, tranDeviceID, locationID });
    localStorage.setItem(keys.merchantID, merchantID);
    localStorage.setItem(keys.tranDeviceID, tranDeviceID);
    localStorage.setItem(keys.locationID, locationID);
  }
}
