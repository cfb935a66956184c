/*
 * Forwards calls to the `Radar` object on the window. It is looked up anew for each call, so a
 * script that arrives late is still used, and without one the calls do nothing.
 */
import { Injectable, inject } from '@angular/core';
import { OutsideCodeService } from './outside-code.service';

interface RadarWebClient {
  setUserId(userID: string | null): void;
  trackOnce(): Promise<{ location: unknown; events: unknown; user: unknown }>;
}

/** Radar on the web. Works only if the brand has put Radar's script into the page. */
@Injectable({ providedIn: 'root' })
export class RadarWebIntegrationService {
  private readonly outside = inject(OutsideCodeService);

  setRadarUserID(userID: string | null): void {
    this.outside.run(() => this.client?.setUserId(userID));
  }

  requestLocationPermissionsOnce(): void {
    // The empty handler takes a rejection, such as a refused permission, so that it doesn't
    // surface as an unhandled one.
    this.client?.trackOnce().then(
      ({ location, events, user }) => console.log(location, events, user),
      () => {},
    );
  }

  private get client(): RadarWebClient | undefined {
    return (window as { Radar?: RadarWebClient }).Radar;
  }
}
