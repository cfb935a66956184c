import { Injectable, inject } from '@angular/core';
import { DeviceService } from '@app/core/platform/device.service';
import { Observable, defer, switchMap } from 'rxjs';
import { VendorHttpService, fromSession } from '../vendor-http.service';

@Injectable({ providedIn: 'root' })
export class OloHttpService extends VendorHttpService {
  protected readonly vendorName = 'olo';

  private readonly device = inject(DeviceService);

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    return defer(() => this.device.getID()).pipe(
      switchMap((deviceID) =>
        super.send<T>(method, path, body, {
          'X-Device-Id': deviceID,
          ...fromSession('X-Olo-Mode', 'olo-mode'),
          ...(method === 'POST' && fromSession('X-Captcha-Token', 'recaptchaToken')),
        }),
      ),
    );
  }
}
