/*
 * Puts the vendor's base URL in front of a path and sends the request with HttpClient. The public
 * methods differ only in the HTTP verb and the body, and all end in send().
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { URLService } from '@app/core/cms/url.service';
import { Observable, switchMap } from 'rxjs';

/** Sends requests to Flybuy by way of the platform, which adds the brand's credentials. */
@Injectable({ providedIn: 'root' })
export class FlybuyHttpService {
  private readonly http = inject(HttpClient);
  private readonly urls = inject(URLService);

  get<T>(path: string): Observable<T> {
    return this.send('GET', path);
  }

  post<T>(path: string, body: object): Observable<T> {
    return this.send('POST', path, body);
  }

  put<T>(path: string, body: object): Observable<T> {
    return this.send('PUT', path, body);
  }

  patch<T>(path: string, body: object): Observable<T> {
    return this.send('PATCH', path, body);
  }

  delete<T>(path: string): Observable<T> {
    return this.send('DELETE', path);
  }

  private send<T>(method: string, path: string, body?: object): Observable<T> {
    // The base URL arrives as an Observable, so the request waits for it. The path is appended as
    // it is, which is why callers start it with a slash, as in '/orders'. Without a body,
    // HttpClient gets undefined and sends none.
    return this.urls
      .getVendorBaseURL('flybuy')
      .pipe(switchMap((baseURL) => this.http.request<T>(method, baseURL + path, { body })));
  }
}
