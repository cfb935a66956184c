import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { of } from 'rxjs';

/** Hands out the provider of the brand's vendor setup. */
@Injectable({ providedIn: 'root' })
export class VendorService {
  private readonly directus = inject(DirectusService);

  getService() {
    return of(this.directus);
  }
}
