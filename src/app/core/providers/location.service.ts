import { Injectable, inject } from '@angular/core';
import { AppStore } from '@app/actions/app-store';
import { Location, isNamed } from '@app/records/location';
import { Observable, firstValueFrom, race } from 'rxjs';
import { ProviderSelector } from './provider-selector';

@Injectable({ providedIn: 'root' })
export class LocationService extends ProviderSelector<'location_provider'> {
  private readonly state = inject(AppStore);

  constructor() {
    super('location_provider');
  }

  /** `name` is the restaurant's id or slug. */
  find(name: string): Observable<Location> {
    return this.ask((provider) =>
      isNaN(Number(name)) ? provider.getLocationBySlug(name) : provider.getLocation(name),
    );
  }

  /**
   * Reads which handoffs the restaurant offers. The list of restaurants tells that, too, and counts if it is there
   * first, since `find` waits for the opening hours.
   */
  findOffer(name: string): Observable<Location> {
    const listed$ = this.state.whenSet(({ location }) =>
      location.staticLocations?.find((each) => isNamed(each, name)),
    );
    return race(listed$, this.find(name));
  }

  /** Answers null if the restaurant can't be read. */
  tryFindOffer(name: string): Promise<Location | null> {
    return firstValueFrom(this.findOffer(name), { defaultValue: null }).catch(() => null);
  }
}
