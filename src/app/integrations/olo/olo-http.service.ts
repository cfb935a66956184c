import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { URLService } from '@app/core/cms/url.service';
import { DeviceService } from '@app/core/platform/device.service';
import { Observable, forkJoin, switchMap } from 'rxjs';

/** Sends requests to Olo by way of the platform, which adds the brand's credentials. */
@Injectable({ providedIn: 'root' })
export class OloHttpService {
  private readonly http = inject(HttpClient);
  private readonly urls = inject(URLService);
  private readonly device = inject(DeviceService);

  get<T>(path: string): Observable<T> {
    return this.send('GET', path);
  }

  put<T>(path: string, body: object): Observable<T> {
    return this.send('PUT', path, body);
  }

  post<T>(path: string, body: object = {}): Observable<T> {
    return this.send('POST', path, body, fromSession('X-Captcha-Token', 'recaptchaToken'));
  }

  patch<T>(path: string, body: object): Observable<T> {
    return this.send('PATCH', path, body);
  }

  delete<T>(path: string): Observable<T> {
    return this.send('DELETE', path);
  }

  private send<T>(method: string, path: string, body?: object, more?: Headers): Observable<T> {
    return forkJoin([this.urls.getVendorBaseURL('olo'), this.device.getID()]).pipe(
      switchMap(([baseURL, deviceID]) => {
        const headers = {
          Accept: 'application/json',
          'Content-Type': 'application/json',
          'X-Device-Id': deviceID,
          ...fromSession('X-Olo-Mode', 'olo-mode'),
          ...more,
        };
        return this.http.request<T>(method, baseURL + path, { body, headers });
      }),
    );
  }
}

type Headers = Record<string, string>;

function fromSession(header: string, key: string): Headers {
  const value = sessionStorage.getItem(key);
  return value ? { [header]: value } : {};
}
