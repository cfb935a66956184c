import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { Observable } from 'rxjs';
import { VendorHttpService, headerOf } from '../vendor-http.service';
import { readRefusal } from './paytronix-errors';

@Injectable({ providedIn: 'root' })
export class PaytronixHttpService extends VendorHttpService {
  protected readonly vendorName = 'paytronix';

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    return super.send<T>(method, path, body, {
      ...headerOf('X-Paytronix-Mode', remembered.oloMode),
      ...((method === 'POST' || method === 'PUT') && headerOf('X-Captcha-Token', remembered.recaptchaToken)),
    });
  }

  protected override readRefusal({ error: answer }: HttpErrorResponse) {
    return readRefusal(answer);
  }
}
