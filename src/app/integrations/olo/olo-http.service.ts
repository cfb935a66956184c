/*
 * Adds headers for the device and for remembered values to Olo's requests before the base class
 * sends them. The device's ID comes first, since the headers can't be built without it.
 */
import { Injectable, inject } from '@angular/core';
import { DeviceService } from '@app/core/platform/device.service';
import { remembered } from '@app/core/storage/remembered';
import { Observable, defer, switchMap } from 'rxjs';
import { VendorHttpService, headerOf } from '../vendor-http.service';
import { readRefusal } from './olo-refusals';

@Injectable({ providedIn: 'root' })
export class OloHttpService extends VendorHttpService {
  protected readonly vendorName = 'olo';

  private readonly device = inject(DeviceService);

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    // With defer, each subscription, a retry included, asks for the ID and reads the remembered
    // values anew. The captcha header is tried on POST alone, because spreading false adds
    // nothing.
    return defer(() => this.device.getID()).pipe(
      switchMap((deviceID) =>
        super.send<T>(method, path, body, {
          'X-Device-Id': deviceID,
          ...headerOf('X-Olo-Mode', remembered.oloMode),
          ...(method === 'POST' && headerOf('X-Captcha-Token', remembered.recaptchaToken)),
        }),
      ),
    );
  }

  protected override readonly readRefusal = readRefusal;
}
