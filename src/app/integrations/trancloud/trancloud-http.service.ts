/*
 * Posts JSON to the card reader service with a login from the environment. Address and login are
 * read at each subscription, so a missing setting arrives as an error of the observable and not as
 * an exception at the call.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { ProviderError } from '@app/records/provider-error';
import { environment } from '@environments/environment';
import { Observable, defer } from 'rxjs';

/** Kiosks call Datacap's service directly, not through the platform. */
@Injectable({ providedIn: 'root' })
export class TranCloudHttpService {
  private readonly http = inject(HttpClient);

  post<T>(path: string, body: object): Observable<T> {
    return defer(() => {
      const { address } = environment.tranCloud;
      return this.http.post<T>(address + path, body, { headers: this.getHeaders() });
    });
  }

  private getHeaders() {
    const { address, login, testLogin } = environment.tranCloud;
    const { user, password } = location.hostname.includes('localhost') ? testLogin : login;
    // Stops before a request exists, so the message for the guest comes without any traffic.
    if (!address || !user || !password) {
      throw new ProviderError('This card reader is not configured. Please pay at the counter.');
    }
    return {
      Accept: 'application/json',
      'Content-Type': 'application/json',
      Authorization: `Basic ${btoa(`${user}:${password}`)}`,
    };
  }
}
