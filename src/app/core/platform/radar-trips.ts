/*
 * Ties a Radar trip to location tracking. `startTrip` sets the notification of the foreground
 * service, starts the trip and only then turns on continuous tracking, each step awaiting the one
 * before. `prepareTrips` registers the listeners that end tracking again, so it has to run for
 * tracking to stop by itself.
 */
import { CarTripRequest } from './car-trip-request';
import { RadarPlugin } from './radar-plugin';

/** Trips end by themselves: when the guest reaches the restaurant, or when Radar closes them. */
export function prepareTrips(radar: RadarPlugin, stopTracking: () => void): void {
  radar.requestLocationPermissions({ background: true });
  radar.addListener('events', ({ events, user }) => {
    const destination = user?.trip?.destinationGeofenceExternalId;
    // An event without a geofence equals a missing destination here, since both are undefined; the
    // check of `destination` below rules that out.
    const hasLeft = events.some(
      ({ type, geofence }) => type === 'user.exited_geofence' && geofence?.externalId === destination,
    );
    if (destination && hasLeft) stopTracking();
  });
  radar.addListener('location', ({ user }) => {
    // An update whose user has no trip ends tracking directly, without the callback.
    if (user && !user.trip) radar.stopTracking();
  });
}

/** Answers the trip's id. */
export async function startTrip(
  radar: RadarPlugin | null,
  { orderID, brandName, externalID, tagName, date }: CarTripRequest,
): Promise<string> {
  if (!radar) throw new Error('This phone app lacks Radar.');
  const { nativeShellConfig } = await import('../../../native-shell.config');
  await radar.setForegroundServiceOptions({
    options: {
      text: `${brandName} Order Tracking`,
      title: `${brandName} Pickup`,
      updatesOnly: false,
      importance: 2,
      activity: `${nativeShellConfig.appId}.MainActivity`,
    },
  });
  // A `date` of 12:00 is sent as an arrival at 12:10; without a `date` the field is left out.
  const { status, trip } = await radar.startTrip({
    options: {
      externalId: orderID,
      destinationGeofenceExternalId: externalID,
      destinationGeofenceTag: tagName,
      mode: 'car',
      ...(date && { scheduledArrivalAt: new Date(date.getTime() + 10 * 60_000) }),
    },
  });
  if (status !== 'SUCCESS' || !trip) throw new Error(`Radar answered "${status}".`);
  await radar.startTrackingContinuous();
  return trip.externalId;
}
