/*
 * Sends the requests to Personica. Before each one it gets the settings from Directus, builds the
 * headers from them, and lets the general vendor service do the rest. It also decides which
 * failures count as Personica's own refusal.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { PersonicaConfiguration } from '@app/records/cms/personica-configuration';
import { Refusal } from '@app/records/refusal';
import { Observable, switchMap } from 'rxjs';
import { Headers, VendorHttpService } from '../vendor-http.service';

@Injectable({ providedIn: 'root' })
export class PersonicaHttpService extends VendorHttpService {
  protected readonly vendorName = 'personica';

  private readonly directus = inject(DirectusService);

  protected override send<T>(method: string, path: string, body?: object, more?: Headers): Observable<T> {
    return this.directus
      .getPersonicaSettings()
      .pipe(switchMap((settings) => super.send<T>(method, path, body, getHeaders(settings, more))));
  }

  /** A 404 is the platform's, which then can't reach Personica. */
  protected override readRefusal({ status, error: answer }: HttpErrorResponse): Refusal | null {
    // The body of a failure may be anything, so only a text in `message` counts. A 400 with such a
    // text becomes a refusal, while a 502 with an HTML page gives null.
    const isPersonicas = status !== 404 && typeof answer?.message === 'string';
    return isPersonicas ? { kind: 'other', text: answer.message } : null;
  }
}

/** Personica expects all of them with every request, even those that are empty. */
function getHeaders(settings: PersonicaConfiguration | null, more?: Headers): Headers {
  // Each ID goes out under two names. `more` is spread last, so that a caller's token replaces the
  // empty one.
  const client_id = settings?.client_id ?? '';
  const tenant_id = settings?.tenant_id ?? '';
  return {
    Application: '',
    access_token: '',
    REDIS: '',
    grant_type: 'refresh_token',
    client_id,
    clientId: client_id,
    tenant_id,
    tenantId: tenant_id,
    ...more,
  };
}
