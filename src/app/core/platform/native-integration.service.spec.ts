import { TestBed } from '@angular/core/testing';
import { ToastService } from '@app/core/messages/toast.service';
import { Store, provideStore } from '@ngxs/store';
import { CarTripRequest } from './car-trip-request';
import { NativeIntegrationService } from './native-integration.service';
import { PlatformService } from './platform.service';
import { RadarEvents, radarPlugin } from './radar-plugin';

describe('a car trip', () => {
  const request = {
    orderID: '4711',
    brandName: 'Riverside',
    externalID: 'R7',
    date: new Date(0),
  } as CarTripRequest;

  afterEach(() => vi.restoreAllMocks());

  function start({ isNative = true, hasPlugin = true, status = 'SUCCESS' } = {}) {
    const calls: string[] = [];
    // Set once the code under test adds its listener for 'events', so `leave` works only after
    // that.
    let receive!: (batch: RadarEvents) => void;
    const answer = { status, trip: { externalId: 'trip 1' } };
    const plugin = new Proxy(
      {},
      {
        // Any method name yields a function that notes the name before its first wait, so calls
        // are visible in `calls` at once, without awaiting them.
        get: (_, name: string) => async (event: string, listener: typeof receive) => {
          if (event === 'events') receive = listener;
          calls.push(name);
          return answer;
        },
      },
    );
    TestBed.configureTestingModule({
      providers: [
        provideStore([]),
        { provide: PlatformService, useValue: { isNative } },
        { provide: radarPlugin, useValue: () => (isNative && hasPlugin ? plugin : null) },
      ],
    });
    // The service prepares for trips only when the store names a provider that follows guests.
    TestBed.inject(Store).reset({ app: { vendorSetup: { customer_tracking_provider: 'radar' } } });
    const service = TestBed.inject(NativeIntegrationService);
    const leave = (fence: string) =>
      receive({
        events: [{ type: 'user.exited_geofence', geofence: { externalId: fence } }],
        user: { trip: { destinationGeofenceExternalId: 'R7' } },
      });
    return { service, calls, leave };
  }

  it('ends when the guest leaves the restaurant', async () => {
    const { service, calls, leave } = start();

    expect(await service.startCarTrip(request)).toBe('trip 1');
    expect(calls.at(-1)).toBe('startTrackingContinuous');

    // The trip's destination is R7, so leaving another fence must not end it.
    leave('elsewhere');
    expect(calls).not.toContain('completeTrip');
    leave('R7');
    expect(calls.slice(-2)).toEqual(['completeTrip', 'stopTracking']);
  });

  it.each([
    ['the guest doesn’t allow it', { status: 'ERROR_PERMISSIONS' }],
    ['the phone app lacks Radar', { hasPlugin: false }],
  ])('goes by the order’s number when %s', async (_reason, phone) => {
    // The service logs the failure before it falls back to the order's number. `afterEach`
    // restores the console.
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const { service } = start(phone);

    expect(await service.startCarTrip(request)).toBe('4711');
    expect(TestBed.inject(ToastService).toasts()).toMatchObject([
      { textOrTpl: expect.stringContaining('check in from your order confirmation') },
    ]);
  });

  it('isn’t tracked on the web', async () => {
    const { service, calls } = start({ isNative: false });
    expect(await service.startCarTrip(request)).toBe('4711');
    expect(calls).toEqual([]);
  });
});
