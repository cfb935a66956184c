/*
 * Sends Paytronix calls through the shared vendor service, with headers taken from remembered
 * values. A failure that isOwnRefusal recognises is emitted as a normal answer, so callers must
 * look for refusals among the answers, too; other failures stay errors.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { Observable, catchError, of, throwError } from 'rxjs';
import { VendorHttpService, headerOf } from '../vendor-http.service';
import { isOwnRefusal, readRefusal } from './paytronix-errors';

@Injectable({ providedIn: 'root' })
export class PaytronixHttpService extends VendorHttpService {
  protected readonly vendorName = 'paytronix';

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    // For methods other than POST and PUT the && yields false, and spreading false adds no header.
    return super
      .send<T>(method, path, body, {
        ...headerOf('X-Paytronix-Mode', remembered.oloMode),
        ...((method === 'POST' || method === 'PUT') &&
          headerOf('X-Captcha-Token', remembered.recaptchaToken)),
      })
      .pipe(
        // Such a refusal is as certain as one that comes as a success.
        catchError((failure) => (isOwnRefusal(failure) ? of(failure.error) : throwError(() => failure))),
      );
  }

  protected override readRefusal({ error: answer }: HttpErrorResponse) {
    return readRefusal(answer);
  }
}
