import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { cached } from '@app/core/cms/response-cache';
import { URLService } from '@app/core/cms/url.service';
import { expecting } from '@app/core/network/expecting';
import { remembered } from '@app/core/storage/remembered';
import { currentTime } from '@app/core/time/current-time';
import { Refusal } from '@app/records/refusal';
import { Observable, catchError, defer, map, of, switchMap, tap } from 'rxjs';
import { toExpiry } from '../to-date';
import { VendorHttpService } from '../vendor-http.service';

interface TokenAnswer {
  access_token: string;
  /** When the token expires, as a text with date and time; in UTC if it names no zone. */
  '.expires': string;
}

/** Every request needs the token that itwercs gives to the app, not to its guest. */
@Injectable({ providedIn: 'root' })
export class ItwercsHttpService extends VendorHttpService {
  protected readonly vendorName = 'itwercs';

  private readonly client = inject(HttpClient);
  private readonly addresses = inject(URLService);

  /** Requests that need a new token at the same time share it. */
  private readonly renewToken = cached(
    () =>
      this.addresses.getVendorBaseURL(this.vendorName).pipe(
        switchMap((baseURL) => this.client.get<TokenAnswer>(`${baseURL}/token`)),
        expecting((answer) => !!answer?.access_token),
        tap((answer) => {
          remembered.itwercsToken.set(answer.access_token);
          remembered.itwercsTokenExpiry.set(answer['.expires']);
        }),
        map((answer) => answer.access_token),
      ),
    { maxCount: 0 },
  );

  constructor() {
    super();
    // The first request then needn't wait so long.
    this.getToken().subscribe();
  }

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    return this.getToken().pipe(
      switchMap((token) =>
        super.send<T>(method, path, body, token ? { Authorization: `Bearer ${token}` } : {}),
      ),
    );
  }

  protected override readRefusal({ error: answer }: HttpErrorResponse): Refusal | null {
    return typeof answer?.Message === 'string' ? { kind: 'other', text: answer.Message } : null;
  }

  /** Without a token the request is sent all the same, and its refusal tells the caller. */
  private getToken(): Observable<string | null> {
    return defer(() => {
      const token = remembered.itwercsToken.get();
      const isValid = toExpiry(remembered.itwercsTokenExpiry.get() ?? '') >= currentTime();
      return token && isValid ? of(token) : this.renewToken();
    }).pipe(catchError(() => of(null)));
  }
}
