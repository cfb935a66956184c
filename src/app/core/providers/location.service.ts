import { Injectable } from '@angular/core';
import { Location } from '@app/integrations/records/location';
import { Observable } from 'rxjs';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LocationService extends ProviderSelector<'location_provider'> {
  constructor() {
    super('location_provider');
  }

  /** `name` is the restaurant's id or slug. */
  find(name: string): Observable<Location> {
    return this.ask((provider) =>
      isNaN(Number(name)) ? provider.getLocationBySlug(name) : provider.getLocation(name),
    );
  }
}
