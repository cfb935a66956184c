import { Injectable, inject } from '@angular/core';
import { Coordinates } from '@app/integrations/records/coordinates';
import { Observable, catchError, defer, fromEvent, map, of, startWith, switchMap } from 'rxjs';
import { PlatformService } from './platform.service';

export type LocationPermission = PermissionState | 'prompt-with-rationale';

/** Where the device is. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly isNative = inject(PlatformService).isNative;

  /** Whether the guest lets the app know. Fails where the device can't tell. */
  async checkPermission(): Promise<LocationPermission> {
    if (!this.isNative) return (await queryPermission()).state;
    const { Geolocation } = await import('@capacitor/geolocation');
    return (await Geolocation.checkPermissions()).location;
  }

  /** The permission now and, on the web, every change of it; "unknown" where the device can't tell. */
  followPermission(): Observable<LocationPermission | 'unknown'> {
    const permission$: Observable<LocationPermission> = this.isNative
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

  /** Asks for the permission where that is open. */
  async getCurrentPosition(options?: PositionOptions): Promise<Coordinates> {
    const { latitude, longitude } = (await this.readPosition(options)).coords;
    return { latitude, longitude };
  }

  private async readPosition(options?: PositionOptions) {
    if (!this.isNative) {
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
