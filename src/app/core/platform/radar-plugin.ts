import { InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/** The part of Radar's plugin that the app uses. The vendor gives it to its customers. */
export interface RadarPlugin {
  setUserId(options: { userId: string | null }): Promise<void>;
  requestLocationPermissions(options: { background: boolean }): Promise<unknown>;
  trackOnce(): Promise<unknown>;
  startTrackingContinuous(): Promise<void>;
  stopTracking(): Promise<void>;
  setForegroundServiceOptions(options: { options: ForegroundServiceOptions }): Promise<void>;
  startTrip(options: { options: TripOptions }): Promise<{ status: string; trip?: { externalId: string } }>;
  completeTrip(): Promise<unknown>;
  addListener(event: 'events', listener: (batch: RadarEvents) => void): Promise<unknown>;
  addListener(event: 'location', listener: (update: { user?: RadarUser }) => void): Promise<unknown>;
}

export interface RadarEvents {
  events: { type: string; geofence?: { externalId?: string } }[];
  user?: RadarUser;
}

export interface RadarUser {
  trip?: { destinationGeofenceExternalId?: string } | null;
}

/** The notice that Android shows while an app tracks the phone. */
export interface ForegroundServiceOptions {
  text: string;
  title: string;
  updatesOnly: boolean;
  importance: number;
  activity: string;
}

export interface TripOptions {
  externalId: string;
  destinationGeofenceExternalId: string;
  destinationGeofenceTag: string;
  mode: 'car';
  scheduledArrivalAt?: Date;
}

const plugin = registerPlugin<RadarPlugin>('Radar');

/**
 * Null without the plugin. Provided as a function: plugins are proxies that have every method, so Angular would call
 * `ngOnDestroy` on them.
 */
export const radarPlugin = new InjectionToken('Radar plugin', {
  factory: () => () => (hasPlugin('Radar') ? plugin : null),
});
