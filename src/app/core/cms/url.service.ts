import { Injectable, inject } from '@angular/core';
import { environment } from '@environments/environment';
import { Observable, map } from 'rxjs';
import { KeyService } from './key.service';

@Injectable({ providedIn: 'root' })
export class URLService {
  private readonly keys = inject(KeyService);

  /** The platform's address for requests to this vendor, without a trailing slash. */
  getVendorBaseURL(vendor: string): Observable<string> {
    return this.keys
      .getProjectKey()
      .pipe(map((key) => `${environment.domainAPI}/${key}/custom/orvanta/vendor/${vendor}`));
  }
}
