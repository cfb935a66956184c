import { Injectable, inject } from '@angular/core';
import { DirectusService } from '@app/core/cms/directus.service';
import { Observable, of } from 'rxjs';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LoyaltyService extends ProviderSelector<'loyalty_provider'> {
  private readonly cms = inject(DirectusService);

  constructor() {
    super('loyalty_provider');
  }

  /** Whether members check in at the restaurant instead of showing their card. */
  offersCheckIn(): Observable<boolean> {
    return this.facts().offersCheckIn?.(this.cms) ?? of(false);
  }
}
