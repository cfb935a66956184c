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

  /**
   * The reasons are in a list of errors, as JSON:API has it, or in a single message. With a 404, that is the
   * platform's, which then can't reach TastyIgniter.
   */
  protected override readRefusal({ status, error: answer }: HttpErrorResponse): Refusal | null {
    if (status >= 500) return null;
    const errors: JsonApiError[] = Array.isArray(answer?.errors) ? answer.errors : [];
    const reasons = errors.map((error) => error?.detail || error?.title);
    const text = reasons.filter(Boolean).join(' ') || (status !== 404 && answer?.message);
    return typeof text === 'string' && text ? { kind: 'other', text } : null;
  }
}

interface JsonApiError {
  title?: string;
  detail?: string;
}
