/*
 * Drives the restaurant search in a started app with sample maps and a device whose answers the
 * test controls, then compares the finder's signals, the store and localStorage. Each test calls
 * start(), which returns the app, the device, the finder and a reader for the first listed
 * restaurant. Stored values that the finder needs from the beginning, and failing answers, are set
 * up before that call. Searches go on after the finder's methods have returned, so many tests wait
 * for a signal or the list to settle first.
 */
import { GeolocationService } from '@app/core/platform/geolocation.service';
import { LocationService } from '@app/core/providers/location.service';
import { ToastService } from '@app/core/messages/toast.service';
import { Coordinates } from '@app/records/coordinates';
import { SetAddressSearch } from '@app/actions/location.actions';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { loadMaps, sampleMaps } from '@testing/maps';
import { home, oldMarket, riverside, run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';
import { LocationFinderService } from './location-finder.service';

/**
 * The sample restaurants nearest to this point begin with Brinworth Riverside, those around
 * Cleveland with Brinworth Lakeside. The first name in the list therefore tells which search has
 * won.
 */
const columbus = { latitude: 39.9612, longitude: -82.9988 };
const cleveland = { latitude: 41.4993, longitude: -81.6944 };

/** A device that answers only when the test tells it to. */
class Device {
  /**
   * Requests that are still open, oldest first.
   */
  private readonly requests: { resolve(position: Coordinates): void; reject(): void }[] = [];
  /** Fails, so that the app doesn't ask by itself. */
  checkPermission = () => Promise.reject();
  getCurrentPosition = () =>
    new Promise<Coordinates>((resolve, reject) => this.requests.push({ resolve, reject }));

  /**
   * Settles the newest open request, and waits for one if the finder hasn't asked yet. Null stands
   * for a refusal. The request is taken off the list, so a second call waits for the next one.
   */
  async answer(position: Coordinates | null) {
    const request = await vi.waitUntil(() => this.requests.pop());
    if (position) request.resolve(position);
    else request.reject();
  }
}

async function start() {
  const device = new Device();
  const app = await startApp({ providers: [{ provide: GeolocationService, useValue: device }, sampleMaps] });
  await loadMaps(app);
  const finder = app.inject(LocationFinderService);
  // Undefined until the store has restaurants, so tests can also wait for it.
  const listed = () => app.store.snapshot.location.pickupLocations?.[0]?.name;
  return { app, device, finder, listed };
}

it('finds the position of an address that came without, and lists restaurants from the top', async () => {
  const { finder, listed } = await start();
  // An old scroll position, without which the 0 expected below would prove nothing.
  finder.listTop$.next(700);

  await finder.searchTextChanged({ formattedAddress: 'Cleveland', addressComponents: null });
  // The method resolves when the address has its point and the lookup has begun, not when the
  // restaurants are there.
  expect(finder.isLoading()).toBe(true);
  expect(finder.listTop$.value).toBe(0);
  await vi.waitUntil(() => !finder.isLoading());

  expect(finder.userCoords()).toEqual(cleveland);
  // The point that was found is also written into the address, which had no components.
  expect(finder.addressSearch()?.addressComponents).toMatchObject(cleveland);
  expect(listed()).toBe('Brinworth Lakeside');
});

it('looks around the address that was asked for last', async () => {
  const { device, finder, listed } = await start();

  // None of these three is awaited, so they overlap. Typing drops the request for the position,
  // and the second address replaces the first while that is still being geocoded. The device's
  // late answer, Columbus, must then change nothing.
  finder.getUserLocation();
  finder.searchTextChanged({ formattedAddress: 'Columbus', addressComponents: null });
  finder.searchTextChanged({ formattedAddress: 'Cleveland', addressComponents: null });
  await device.answer(columbus);
  await vi.waitUntil(() => listed() && !finder.isLoading());

  expect(listed()).toBe('Brinworth Lakeside');
  expect(finder.userCoords()).toEqual(cleveland);
});

it('looks around the device, and forgets a refusal', async () => {
  // Has to be stored before the start, because the finder reads it once when it is created.
  localStorage.setItem('authorizedGeoLocation', '0');
  const { device, finder, listed } = await start();
  expect(finder.geolocationAllowed$.value).toBe(false);

  finder.getUserLocation();
  await device.answer(columbus);
  await vi.waitUntil(() => listed() && !finder.isLoading());

  expect(listed()).toBe('Brinworth Riverside');
  expect(finder.gettingGeolocation()).toBe(false);
  expect(finder.geolocationAllowed$.value).toBe(true);
});

it('says what to do when the device refuses twice', async () => {
  const { device, finder } = await start();

  const search = finder.getUserLocation();
  await device.answer(null);
  // In a browser the finder answers the first refusal with a second request that has no options.
  // Only when that fails too does the search give up.
  await device.answer(null);
  await search;

  expect(finder.infoMessage()).toBe(
    "Your browser's geolocation has not been enabled. Please search manually above by City & State or Zip Code.",
  );
  expect(finder.gettingGeolocation()).toBe(false);
  // The set has a single member only if the published value and the stored one agree.
  expect(new Set([finder.geolocationAllowed$.value, finder.checkAuthorizedGeoLocation()])).toEqual(
    new Set([false]),
  );
});

it('is ready for the next search after a failed one', async () => {
  // Neither the vendor nor the brand answers.
  await answerNext({ call: 'olo/restaurants|items/locations', count: 99 });
  const { app, device, finder } = await start();

  const search = finder.getUserLocation();
  await device.answer(columbus);
  await search;
  // The awaited search ends as soon as the lookup is dispatched, so the lookup's failure needs its
  // own wait.
  await vi.waitUntil(() => !finder.isLoading());

  expect(app.inject(ToastService).toasts()).toHaveLength(1);
  // A failed lookup puts back the point from before it. No search had succeeded here, so that is
  // null.
  expect([finder.gettingGeolocation(), finder.isLoading(), finder.userCoords()]).toEqual([
    false,
    false,
    null,
  ]);
});

it('goes on where the guest looked last', async () => {
  localStorage.setItem('lsl', JSON.stringify(cleveland));
  const { device, finder, listed } = await start();

  // Nothing is listed yet, so this looks around the stored point.
  finder.searchAgain();
  await vi.waitUntil(() => listed());
  expect(listed()).toBe('Brinworth Lakeside');

  finder.getUserLocation();
  await device.answer(columbus);
  await vi.waitUntil(() => !finder.gettingGeolocation());
  // A search around the device replaces the stored point.
  expect(JSON.parse(localStorage.getItem('lsl')!)).toEqual(columbus);

  localStorage.setItem('lsl', JSON.stringify(cleveland));
  // Restaurants are listed by now, so the call returns at once and ignores the point that was just
  // stored.
  finder.searchAgain();
  expect(finder.userCoords()).toEqual(columbus);
});

it('starts one order, where the guest tapped last', async () => {
  const { app, finder } = await start();
  const find = (id: string) =>
    firstValueFrom(app.inject(LocationService).ask((provider) => provider.getLocation(id)));
  const [first, second] = await Promise.all([find(riverside), find(oldMarket)]);

  // The second call for the first restaurant returns at once, as its id is already in
  // locationLoading. The call for the other one then takes that field over, and the earlier start
  // leaves it alone when it ends.
  await Promise.all([first, first, second].map((location) => finder.locationSelected(location)));

  expect(app.store.snapshot.order.order?.location.locationID).toBe(oldMarket);
  expect(finder.locationLoading()).toBe('');
});

it('forgets with the sign-out which addresses a member has typed', async () => {
  const { app, finder } = await start();
  const address = { formattedAddress: '12 Ferry Lane', addressComponents: home };
  await run(app, new SignIn('ana@example.com', 'sample-password'));
  await run(app, new SetAddressSearch(address));
  await finder.searchTextChanged(address);

  await run(app, new LogOut());

  // The address is held twice, in the finder and in the store, and both copies have to go.
  expect([finder.addressSearch(), app.store.snapshot.location.addressSearch]).toEqual([null, null]);
});
