import { Injectable, inject } from '@angular/core';
import { PreferencesService } from '@app/core/platform/preferences.service';
import { environment } from '@environments/environment';
import { ReplaySubject, from } from 'rxjs';
import { cached } from './response-cache';

/** Finds out which brand this is: its project key leads every address of the brand. */
@Injectable({ providedIn: 'root' })
export class KeyService {
  private readonly preferences = inject(PreferencesService);
  private readonly found = new ReplaySubject<string>(1);

  readonly projectKey$ = this.found.asObservable();
  /** Empty until known. */
  projectKey = '';

  readonly getProjectKey = cached(() => from(this.findProjectKey()));

  private async findProjectKey(): Promise<string> {
    const stored = await this.preferences.get('projectKey');
    const key = stored || (await lookUpProjectKey());
    this.projectKey = key;
    this.found.next(key);
    if (!stored) {
      await this.preferences.set('projectKey', key);
    }
    return key;
  }
}

async function lookUpProjectKey(): Promise<string> {
  // Not through HttpClient: the global loader doesn't count this request.
  const response = await fetch(
    `${environment.domainAPI}/orvanta/custom/orvanta/get-project-key?domain=${location.hostname}`,
    { headers: { 'X-Requested-With': 'XMLHttpRequest' } },
  );
  if (!response.ok) {
    throw new Error(`The project key look-up failed with status ${response.status}.`);
  }
  const { data } = await response.json();
  if (!data?.project_key) {
    throw new Error('The project key look-up found no key.');
  }
  return data.project_key;
}
