import { Injectable } from '@angular/core';
import { Coordinates } from '@app/records/coordinates';
import { Observable, catchError, defer, fromEvent, map, of, startWith, switchMap } from 'rxjs';
import { hasPlugin } from './has-plugin';

export type LocationPermission = PermissionState | 'prompt-with-rationale';

/** Finds the device's position. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly hasPlugin = hasPlugin('Geolocation');

  /** Tells whether the app may use the position. Fails if the device can't tell. */
  async checkPermission(): Promise<LocationPermission> {
    if (!this.hasPlugin) return (await queryPermission()).state;
    const { Geolocation } = await import('@capacitor/geolocation');
    return (await Geolocation.checkPermissions()).location;
  }

  /** Emits the permission now and, on the web, whenever it changes; "unknown" if the device can't tell. */
  followPermission(): Observable<LocationPermission | 'unknown'> {
    const permission$: Observable<LocationPermission> = this.hasPlugin
      ? defer(() => this.checkPermission())
      : defer(queryPermission).pipe(
          switchMap((status) =>
            fromEvent(status, 'change').pipe(
              startWith(null),
              map(() => status.state),
            ),
          ),
        );
    return permission$.pipe(catchError(() => of('unknown' as const)));
  }

  /** Asks the guest for permission if they haven't decided yet. */
  async getCurrentPosition(options?: PositionOptions): Promise<Coordinates> {
    const { latitude, longitude } = (await this.readPosition(options)).coords;
    return { latitude, longitude };
  }

  private async readPosition(options?: PositionOptions) {
    if (!this.hasPlugin) {
      return new Promise<GeolocationPosition>((resolve, reject) =>
        navigator.geolocation.getCurrentPosition(resolve, reject, options),
      );
    }
    const { Geolocation } = await import('@capacitor/geolocation');
    return Geolocation.getCurrentPosition(options);
  }
}

function queryPermission(): Promise<PermissionStatus> {
  return navigator.permissions.query({ name: 'geolocation' });
}
