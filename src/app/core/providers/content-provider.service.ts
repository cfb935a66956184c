import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { of } from 'rxjs';

/** Where the brand's settings and content come from. */
@Injectable({ providedIn: 'root' })
export class ContentProviderService {
  private readonly directus = inject(DirectusService);

  getService() {
    return of(this.directus);
  }
}
