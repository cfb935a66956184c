import { HttpErrorResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';
import { remembered } from '@app/core/storage/remembered';
import { Refusal } from '@app/records/refusal';
import { Observable } from 'rxjs';
import { Headers, VendorHttpService, headerOf } from '../vendor-http.service';
import { refusalText } from './punchh-errors';

/**
 * Punchh has two APIs at the same address. In the online API the query or the body names the member, in the
 * mobile API a bearer token.
 */
@Injectable({ providedIn: 'root' })
export class PunchhHttpService extends VendorHttpService {
  protected readonly vendorName = 'punchh';

  sendMobile<T>(method: string, path: string, bearer?: string | null, body?: object): Observable<T> {
    return this.send(method, path, body, {
      'X-Punchh-API': 'mobile',
      ...(bearer && { Authorization: `Bearer ${bearer}` }),
    });
  }

  override send<T>(method: string, path: string, body?: object, more?: Headers): Observable<T> {
    return super.send<T>(method, path, body, {
      'accept-language': 'en',
      ...(method === 'POST' && headerOf('X-Captcha-Token', remembered.recaptchaToken)),
      ...more,
    });
  }

  protected override readRefusal({ status, error: answer }: HttpErrorResponse): Refusal | null {
    const text = refusalText(answer);
    return text ? { kind: status === 401 ? 'signed-out' : 'other', text } : null;
  }
}
