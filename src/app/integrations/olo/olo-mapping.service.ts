import { Injectable } from '@angular/core';
import { cmsLocationToLocation, restaurantToLocation } from './olo-location-mapping';

/** Turns Olo's records into the app's own and back, topic by topic. */
@Injectable({ providedIn: 'root' })
export class OloMappingService {
  readonly restaurantToLocation = restaurantToLocation;
  readonly cmsLocationToLocation = cmsLocationToLocation;
}
