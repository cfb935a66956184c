import { Injectable } from '@angular/core';
import { HttpErrorResponse } from '@angular/common/http';
import { remembered } from '@app/core/storage/remembered';
import { Refusal } from '@app/records/refusal';
import { Observable } from 'rxjs';
import { VendorHttpService, headerOf } from '../vendor-http.service';

@Injectable({ providedIn: 'root' })
export class TastyIgniterHttpService extends VendorHttpService {
  protected readonly vendorName = 'tastyigniter';

  /** The mode stays what it was at the first request. */
  private readonly mode = headerOf('X-Olo-Mode', remembered.oloMode);

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    return super.send(method, path, body, this.mode);
  }

  protected override readRefusal({ status, error: answer }: HttpErrorResponse): Refusal | null {
    const isRefused = status >= 400 && status < 500 && typeof answer?.message === 'string';
    return isRefused ? { kind: 'other', text: answer.message } : null;
  }
}
