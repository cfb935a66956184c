/*
 * Sends requests to Spendgo with a scrambled Authorization header and turns the scrambled answers
 * back into objects. The public methods differ only in what they hand to send, which first obtains
 * the base URL and the device id. That id is the key for both directions, so the header naming the
 * device and the scrambling must use the same one. The request body itself goes out as it is.
 */
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { URLService } from '@app/core/cms/url.service';
import { DeviceService } from '@app/core/platform/device.service';
import { remembered } from '@app/core/storage/remembered';
import { markRefusal } from '@app/records/refusal';
import { Observable, catchError, forkJoin, map, switchMap, throwError } from 'rxjs';
import { Headers, headerOf } from '../vendor-http.service';
import { scramble, unscramble } from './spendgo-scrambling';

type Token = string | null;

/** Each request carries its own token, and each answer comes scrambled, so this is a client of its own. */
@Injectable({ providedIn: 'root' })
export class SpendgoHttpService {
  private readonly http = inject(HttpClient);
  private readonly urls = inject(URLService);
  private readonly device = inject(DeviceService);

  get<T>(path: string, token?: Token): Observable<T> {
    return this.send('GET', path, token);
  }

  post<T>(path: string, body: object, token?: Token): Observable<T> {
    // The reCAPTCHA token is picked up anew for each POST; the other methods don't send it.
    return this.send('POST', path, token, body, headerOf('X-Captcha-Token', remembered.recaptchaToken));
  }

  put<T>(path: string, body: object, token?: Token): Observable<T> {
    return this.send('PUT', path, token, body);
  }

  patch<T>(path: string, body: object, token?: Token): Observable<T> {
    return this.send('PATCH', path, token, body);
  }

  delete<T>(path: string, token?: Token): Observable<T> {
    return this.send('DELETE', path, token);
  }

  private send<T>(
    method: string,
    path: string,
    token: Token = null,
    body?: object,
    more?: Headers,
  ): Observable<T> {
    return forkJoin([this.urls.getVendorBaseURL('spendgo'), this.device.getID()]).pipe(
      switchMap(([baseURL, deviceID]) => {
        const headers = {
          Accept: 'application/json',
          'Content-Type': 'application/json',
          Authorization: scramble(`Bearer ${token ?? ''}`, deviceID),
          'X-Device-ID': deviceID,
          ...more,
        };
        // Asks for text because a scrambled answer isn't JSON, and Angular would fail to parse it.
        // The catchError stands before the map, so it sees failed requests only; an unreadable
        // successful answer throws its own error from read.
        return this.http.request(method, baseURL + path, { body, headers, responseType: 'text' }).pipe(
          catchError((failure) => throwError(() => readFailure(failure, deviceID))),
          map((answer): T => read(answer, deviceID)),
        );
      }),
    );
  }
}

function read<T>(answer: string, deviceID: string): T {
  return JSON.parse(unscramble(answer, deviceID));
}

/** An answer that isn't scrambled comes from a server in between. It isn't a refusal, whatever its status. */
function readFailure(failure: HttpErrorResponse, deviceID: string): Error {
  // Status 0 means that no answer arrived, so there is nothing to unscramble.
  if (!failure.status) return failure;
  try {
    const { status, statusText, headers } = failure;
    const url = failure.url ?? undefined;
    const error = read<{ message?: string; details?: string } | null>(failure.error, deviceID);
    // An empty message falls through to the details. If both are missing, no refusal text is
    // given.
    const text = error?.message || error?.details;
    // Built anew because the original failure holds the scrambled text as its error, while this
    // one holds the readable object.
    return markRefusal(
      new HttpErrorResponse({ error, status, statusText, headers, url }),
      text ? { kind: 'other', text } : null,
    );
  } catch (cause) {
    // Carries no status, so a 401 from a gateway can't pass for an expired Spendgo session.
    return new Error('This is no answer of Spendgo.', { cause });
  }
}
