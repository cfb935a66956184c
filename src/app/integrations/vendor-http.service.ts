import { HttpClient, HttpErrorResponse, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { URLService } from '@app/core/cms/url.service';
import { expecting } from '@app/core/network/expecting';
import { Kept } from '@app/core/storage/kept';
import { Observable, catchError, map, switchMap, throwError } from 'rxjs';
import { Refusal, markRefusal } from '@app/records/refusal';

/** Sends requests to a vendor through the platform, which adds the brand's credentials. */
export abstract class VendorHttpService {
  /** The vendor's name in the platform's addresses. */
  protected abstract readonly vendorName: string;

  private readonly http = inject(HttpClient);
  private readonly urls = inject(URLService);

  /**
   * `field` names a field that the right answer must have. Without it the answer counts as a failure. Give it
   * for every answer that is remembered or shown.
   */
  get<T>(path: string, field?: keyof T, more?: Headers): Observable<T> {
    const answer = this.send<T>('GET', path, undefined, more);
    return field ? answer.pipe(expecting((record) => record?.[field] !== undefined)) : answer;
  }

  put<T>(path: string, body: object, more?: Headers): Observable<T> {
    return this.send('PUT', path, body, more);
  }

  post<T>(path: string, body: object = {}, more?: Headers): Observable<T> {
    return this.send('POST', path, body, more);
  }

  patch<T>(path: string, body: object): Observable<T> {
    return this.send('PATCH', path, body);
  }

  delete<T>(path: string): Observable<T> {
    return this.send('DELETE', path);
  }

  /** A vendor that needs more headers for every request adds them here. */
  protected send<T>(method: string, path: string, body?: object, more?: Headers): Observable<T> {
    return this.exchange<T>(method, path, { body, headers: more }).pipe(map((answer) => answer.body as T));
  }

  /** Answers the whole response, for vendors that also use its headers. */
  protected exchange<T>(method: string, path: string, { body, headers, withCredentials }: Message) {
    const all = { Accept: 'application/json', 'Content-Type': 'application/json', ...headers };
    return this.urls.getVendorBaseURL(this.vendorName).pipe(
      switchMap((baseURL): Observable<HttpResponse<T>> =>
        this.http.request<T>(method, baseURL + path, {
          body,
          headers: all,
          withCredentials,
          observe: 'response',
        }),
      ),
      catchError((failure: HttpErrorResponse) => {
        // Without an answer, the browser's own error is in its place.
        const refusal = failure.status ? this.readRefusal(failure) : null;
        return throwError(() => markRefusal(failure, refusal));
      }),
    );
  }

  /** A vendor's client overrides this if the app has to know the meaning of a refusal. */
  protected readRefusal(_failure: HttpErrorResponse): Refusal | null {
    return null;
  }
}

export type Headers = Record<string, string>;

interface Message {
  body?: object;
  headers?: Headers;
  withCredentials?: boolean;
}

/** A header with a remembered value; empty if there is none. */
export function headerOf(header: string, kept: Kept<string>): Headers {
  const value = kept.get();
  return value ? { [header]: value } : {};
}
