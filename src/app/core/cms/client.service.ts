/*
 * Builds the brand's CMS client once its project key is known, and hands out that client from then
 * on.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@environments/environment';
import { Observable, map, of } from 'rxjs';
import { DirectusClient } from './directus-client';
import { KeyService } from './key.service';

@Injectable({ providedIn: 'root' })
export class ClientService {
  private readonly http = inject(HttpClient);
  private readonly keys = inject(KeyService);
  private client?: DirectusClient;

  /** The client of this brand, always the same one. */
  getClient(): Observable<DirectusClient> {
    if (this.client) {
      return of(this.client);
    }
    // Callers that come before the key each ask `KeyService`, but `??=` lets only the first answer
    // build a client.
    return this.keys
      .getProjectKey()
      .pipe(map((key) => (this.client ??= new DirectusClient(this.http, environment.domainAPI, key))));
  }
}
