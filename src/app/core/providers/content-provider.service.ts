import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { of } from 'rxjs';

/** Hands out the provider of the brand's settings and content. */
@Injectable({ providedIn: 'root' })
export class ContentProviderService {
  private readonly directus = inject(DirectusService);

  getService() {
    return of(this.directus);
  }
}
