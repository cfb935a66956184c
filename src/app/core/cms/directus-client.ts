/*
 * Builds the CMS's addresses from its base URL, the brand's project and a path, and sends the
 * requests with Angular's `HttpClient`.
 */
import { HttpClient } from '@angular/common/http';
import { Observable } from 'rxjs';

export type DirectusParams = Record<string, string | number | boolean>;

/** The CMS wraps its answers in this. */
export interface DirectusAnswer<T> {
  /**
   * Null if a read of a single record found none, so `T` has to allow for it there.
   */
  data: T;
}

/** Sends requests to the CMS of one brand. */
export class DirectusClient {
  constructor(
    private readonly http: HttpClient,
    readonly url: string,
    readonly project: string,
  ) {}

  getItems<T>(collection: string, params: DirectusParams): Observable<DirectusAnswer<T>> {
    return this.http.get<DirectusAnswer<T>>(`${this.url}/${this.project}/items/${collection}`, { params });
  }

  post<T>(path: string, body: object, headers: Record<string, string> = {}): Observable<T> {
    // Goes into the address, not into the body.
    const params = { activity_skip: 1 };
    return this.http.post<T>(`${this.url}/${this.project}/${path}`, body, { params, headers });
  }
}
