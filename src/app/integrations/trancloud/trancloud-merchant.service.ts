import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { ProviderError } from '@app/records/provider-error';
import { Observable, catchError, map, of, retry, throwError } from 'rxjs';

/** The account that gets this kiosk's payments. The device remembers it. */
@Injectable({ providedIn: 'root' })
export class TranCloudMerchantService {
  private readonly directus = inject(DirectusService);

  merchantID = remembered.merchantID.get() ?? '';
  tranDeviceID = remembered.merchantDeviceID.get() ?? '';
  /** The restaurant to which the account belongs. */
  private locationID = remembered.merchantLocation.get();

  /**
   * From now on the former restaurant gets no more money. If the CMS can't be reached, the remembered account
   * of this one is used.
   */
  setupTrancloudConfig(location: number): Observable<unknown> {
    const locationID = String(location);
    if (locationID !== this.locationID) this.remember(locationID);
    const isKnown = !!this.merchantID;
    return this.directus.getTrancloudConfig().pipe(
      retry({ count: isKnown ? 0 : 3, delay: 1000 }),
      catchError((failure) => (isKnown ? of(null) : throwError(() => failure))),
      map((config) => {
        // Another restaurant has been chosen in the meantime.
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
    remembered.merchantID.set(merchantID);
    remembered.merchantDeviceID.set(tranDeviceID);
    remembered.merchantLocation.set(locationID);
  }
}
