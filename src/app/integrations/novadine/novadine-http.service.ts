import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { PreferencesService } from '@app/core/storage/preferences.service';
import { Refusal } from '@app/records/refusal';
import { Observable, defer, switchMap } from 'rxjs';
import { VendorHttpService } from '../vendor-http.service';
import { readRefusal } from './novadine-refusals';

type Cookies = Record<string, string>;

const cookiesHeader = 'X-Novadine-Cookies';
const cookiesKey = 'NovadineCookies';

/**
 * NovaDine recognizes its customers by cookies. The platform stands in between, so it passes them on in a
 * header, and the app keeps them.
 */
@Injectable({ providedIn: 'root' })
export class NovadineHttpService extends VendorHttpService {
  protected readonly vendorName = 'novadine';

  private readonly preferences = inject(PreferencesService);
  private merging: Promise<unknown> = Promise.resolve();

  protected override send<T>(method: string, path: string, body?: object): Observable<T> {
    return defer(() => this.preferences.get(cookiesKey)).pipe(
      switchMap((kept) => {
        const headers: Cookies = kept ? { [cookiesHeader]: btoa(kept) } : {};
        return this.exchange<T>(method, path, { body, headers, withCredentials: true });
      }),
      switchMap(async (answer) => {
        const received = answer.headers.get(cookiesHeader);
        if (received) await this.keep(JSON.parse(atob(received)));
        return answer.body as T;
      }),
    );
  }

  /** A 404 is the platform's, which then can't reach NovaDine. */
  protected override readRefusal({ status, error: answer }: HttpErrorResponse): Refusal | null {
    const isNovadines = status < 500 && status !== 404 && typeof answer?.error === 'string';
    return isNovadines ? readRefusal(answer.error) : null;
  }

  /** One answer after another, so that none removes the cookies of another. */
  private keep(received: Cookies): Promise<unknown> {
    const merged = this.merging.then(async () => {
      const kept = JSON.parse((await this.preferences.get(cookiesKey)) ?? '{}');
      await this.preferences.set(cookiesKey, JSON.stringify({ ...kept, ...received }));
    });
    this.merging = merged.catch(() => {});
    return merged;
  }
}
