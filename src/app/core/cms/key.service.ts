import { Injectable, inject } from '@angular/core';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { timelyFetch } from '@app/core/network/timely-fetch';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';
import { ReplaySubject, from } from 'rxjs';
import { projectKeyAddress, projectKeyHeaders, takeFirstAnswer } from './first-requests';
import { cached } from './response-cache';

/** Finds out which brand this is. Its project key is the first part of all its addresses at the platform. */
@Injectable({ providedIn: 'root' })
export class KeyService {
  private readonly preferences = inject(PreferencesService);
  private readonly found = new ReplaySubject<string>(1);

  readonly projectKey$ = this.found.asObservable();
  /** Empty until it is known. */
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
    // The index page can't read a phone's preferences, so it finds the key here.
    remembered.projectKey.set(key);
    return key;
  }
}

async function lookUpProjectKey(): Promise<string> {
  const address = projectKeyAddress(environment.domainAPI);
  const { data } = (await takeFirstAnswer(address)) ?? (await askPlatform(address));
  if (!data?.project_key) {
    throw new Error('The project key look-up found no key.');
  }
  return data.project_key;
}

/** Doesn't use HttpClient, so that the global loader ignores this request. */
async function askPlatform(address: string) {
  const response = await timelyFetch(address, { headers: projectKeyHeaders });
  if (!response.ok) {
    throw new Error(`The project key look-up failed with status ${response.status}.`);
  }
  return response.json();
}
