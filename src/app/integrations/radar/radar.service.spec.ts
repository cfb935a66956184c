/*
 * Tests RadarService against a fake plugin, with the real services between the two. A helper sets
 * up the device, and each test then connects an order before it starts tracking, as the service
 * requires. What reaches startTrip shows how an order becomes a trip.
 */
import { TestBed } from '@angular/core/testing';
import { PlatformService } from '@app/core/platform/platform.service';
import { RadarPlugin, radarPlugin } from '@app/core/platform/radar-plugin';
import { Order } from '@app/records/order';
import { provideStore } from '@ngxs/store';
import { firstValueFrom } from 'rxjs';
import { RadarService } from './radar.service';

const order = {
  customerFacingID: '4711',
  orderReadyTimestamp: new Date('2026-03-14T18:45:00Z'),
  location: { externalRef: 'R7', name: 'Riverside' },
} as Order;

/**
 * Without arguments this is a phone app that has the plugin. The device must be settled before the
 * service is injected, because the service reads once, when it is created, whether it can follow.
 */
function start({ isNative = true, hasPlugin = true } = {}) {
  // Echoes the options as the trip, and its recorded calls let the tests inspect them.
  const startTrip = vi.fn<RadarPlugin['startTrip']>(async ({ options }) => ({
    status: 'SUCCESS',
    trip: options,
  }));
  const plugin = { startTrip, setForegroundServiceOptions: vi.fn(), startTrackingContinuous: vi.fn() };
  localStorage.setItem('CapacitorStorage.projectKey', 'brinworth');
  TestBed.configureTestingModule({
    providers: [
      provideStore([]),
      { provide: PlatformService, useValue: { isNative } },
      { provide: radarPlugin, useValue: () => (hasPlugin ? plugin : null) },
    ],
  });
  return { radar: TestBed.inject(RadarService), startTrip };
}

it('follows the guest’s car to the restaurant', async () => {
  const { radar, startTrip } = start();

  expect(await firstValueFrom(radar.connectOrder(order))).toBe(true);
  expect(await firstValueFrom(radar.startOrderTracking())).toBe('4711');

  // The arrival is ten minutes after the order's ready time, 18:55 for 18:45. RadarService passes
  // the time on unchanged, so the shift happens behind startCarTrip.
  expect(startTrip.mock.lastCall?.[0].options).toEqual({
    externalId: '4711',
    destinationGeofenceExternalId: 'R7',
    destinationGeofenceTag: 'Restaurants',
    mode: 'car',
    scheduledArrivalAt: new Date('2026-03-14T18:55:00Z'),
  });
  expect(await firstValueFrom(radar.notifyOfArrival())).toBe(order);

  // The kitchen waits for the guest.
  await firstValueFrom(radar.connectOrder({ ...order, orderReadyTimestamp: null }));
  expect(await firstValueFrom(radar.startOrderTracking())).toBe('4711');
  // An order without a ready time must leave the key out altogether.
  expect(startTrip.mock.lastCall?.[0].options).not.toHaveProperty('scheduledArrivalAt');
});

it.each([
  ['on the web', { isNative: false }],
  ['in a phone app without the plugin', { hasPlugin: false }],
])('follows nobody %s', async (_case, device) => {
  // Connecting an order works on these devices too; only the trip is left out.
  const { radar, startTrip } = start(device);
  await firstValueFrom(radar.connectOrder(order));
  expect(await firstValueFrom(radar.startOrderTracking())).toBe('web');
  expect(startTrip).not.toHaveBeenCalled();
});
