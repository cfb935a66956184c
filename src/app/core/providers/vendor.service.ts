import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { of } from 'rxjs';

/** Where the brand's vendor setup comes from. */
@Injectable({ providedIn: 'root' })
export class VendorService {
  private readonly directus = inject(DirectusService);

  getService() {
    return of(this.directus);
  }
}
