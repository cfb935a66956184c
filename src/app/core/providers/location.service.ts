import { Injectable } from '@angular/core';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LocationService extends ProviderSelector<'location_provider'> {
  constructor() {
    super('location_provider');
  }
}
