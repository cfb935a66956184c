/*
 * Starts the app anew for each test, dispatches location actions and reads what they leave in the
 * store's snapshot. Answers of the backend are arranged with answerNext() or held back with
 * holdUp(), so their order matters: what should meet the app's own first reading has to be
 * arranged before startApp(). firstValueFrom() turns a dispatch into a promise, which is awaited
 * before the snapshot is read and rejects when the action fails.
 */
import { LocationService } from '@app/core/providers/location.service';
import { DeliveryAddress } from '@app/records/delivery-address';
import { Location } from '@app/records/location';
import { AppStore } from '@app/actions/app-store';
import {
  SetDeliveryLocations,
  SetLocationByID,
  SetLocationBySlug,
  SetPickupLocations,
  SetStaticLocations,
} from '@app/actions/location.actions';
import { Store } from '@ngxs/store';
import { answerNext } from '@testing/answer-next';
import { holdUp, untilAsked } from '@testing/hold-up';
import { startApp } from '@testing/start-app';
import { firstValueFrom } from 'rxjs';

const riverside = { latitude: 39.9574, longitude: -83.0081 };
const newYork = { latitude: 40.7, longitude: -74 };
const marietta = { latitude: 39.4171, longitude: -81.4511 };
/**
 * Drops the prefix that the names share, so that expectations stay short. A missing list gives
 * undefined and can't be mistaken for an empty one.
 */
const names = (locations: Location[] | null) => locations?.map(({ name }) => name.replace('Brinworth ', ''));

describe('[Location] Set Static Locations', () => {
  it('brings the restaurants that take orders, as vendor and brand describe them', async () => {
    const { store } = await startApp();

    const { staticLocations } = store.snapshot.location;
    expect(names(staticLocations)).toContain('Lakeside');
    // The state keeps just the locations that pass isOpenToGuests(), so this one must not reach
    // the list.
    expect(names(staticLocations)).not.toContain('Mill Yard');
    expect(staticLocations?.[0]).toMatchObject({
      locationID: '101',
      address: { city: 'Columbus', state: 'OH' },
      supportsDriveThru: true,
      slugURL: 'riverside',
    });
  });

  it('gets over a vendor that fails five times', async () => {
    // The list is read while the app starts, so the failures have to be arranged first. With
    // retry(5) there can be six requests: five fail, and the sixth brings the list.
    await answerNext({ call: 'vendor/olo/restaurants$', count: 5 });

    const { store } = await startApp();

    expect(names(store.snapshot.location.staticLocations)).toContain('Riverside');
  });
});

it.each([
  ['by id', new SetLocationByID('102')],
  ['by slug', new SetLocationBySlug('old-market')],
])('shows a restaurant %s', async (_case, action) => {
  const { store } = await startApp();
  await firstValueFrom(store.dispatch(action));
  expect(store.snapshot.location.selectedLocation?.name).toBe('Brinworth Old Market');
});

it('tells what a restaurant offers as soon as the list is there, even if its hours aren’t', async () => {
  const { store, inject } = await startApp();
  const { location } = store.snapshot;
  // Puts the store back to the moment before the list arrived. reset() replaces the whole state,
  // so the other slices are copied along.
  inject(Store).reset({ ...store.snapshot, location: { ...location, staticLocations: null } });
  holdUp(/calendars/);
  const tell = vi.fn();
  inject(LocationService).findOffer('old-market').subscribe(tell);
  // The offer has to come while the hours are still awaited, so the list isn't loaded before they
  // have been asked for.
  await untilAsked(/calendars/);

  store.dispatch(new SetStaticLocations());
  const offer = { locationID: '102', supportsDispatch: true };
  await vi.waitFor(() => expect(tell).toHaveBeenCalledExactlyOnceWith(expect.objectContaining(offer)));
});

it('doesn’t take an empty answer for a restaurant, and asks again', async () => {
  const { store } = await startApp();
  // The status says success, so only the empty body can tell that no restaurant came. The second
  // show() must ask again instead of repeating the first result.
  await answerNext({ call: 'restaurants/103$', status: 200, body: {}, count: 1 });
  const show = () => firstValueFrom(store.dispatch(new SetLocationByID('103')));
  await expect(show()).rejects.toThrow();
  expect((await show()).location.selectedLocation?.name).toBe('Brinworth Northgate');
});

it('finds restaurants for pickup near the guest, or all when none is near', async () => {
  const { store } = await startApp();
  const search = async (coordinates: typeof riverside) => {
    await firstValueFrom(store.dispatch(new SetPickupLocations(coordinates)));
    return names(store.snapshot.location.pickupLocations);
  };

  const near = await search(riverside);
  // The search starts at Riverside, so the nearest restaurants are expected first.
  expect(near?.slice(0, 2)).toEqual(['Riverside', 'Old Market']);
  expect(near).not.toContain('Lakeside');
  // Nothing is near New York, so the state falls back to the whole list. Lakeside, which was too
  // far away in the search before, is in it.
  expect(await search(newYork)).toContain('Lakeside');
});

it('shows where the brand’s restaurants are while the vendor says nothing of them', async () => {
  const { store } = await startApp();
  const call = 'vendor/olo/restaurants';
  await answerNext({ call, status: 200, body: {}, count: 1 });
  // One answer is an empty object and the others fail, so neither the search nearby nor the full
  // list can rely on the vendor.
  await answerNext({ call, count: 99 });
  await firstValueFrom(store.dispatch(new SetPickupLocations(riverside)));
  const { pickupLocations } = store.snapshot.location;
  expect(names(pickupLocations)).toEqual(expect.arrayContaining(['Riverside', 'Old Market']));
});

describe('[Location] Set Delivery Locations', () => {
  // Searches from Riverside within 25 miles unless a test says otherwise. The address holds just
  // the fields needed here, hence the cast.
  const search = (
    store: AppStore,
    address1: string,
    { coordinates = riverside, miles = 25, city = 'Columbus', preferredID = '' } = {},
  ) => {
    const address = { address1, city, zipCode: '43215' } as DeliveryAddress;
    const action = new SetDeliveryLocations(coordinates, miles, address, preferredID);
    return firstValueFrom(store.dispatch(action));
  };

  it('tells which restaurants deliver, and forgets them for an address that has none', async () => {
    const { store } = await startApp();

    await search(store, '500 Tannery Street');
    const found = store.snapshot.location.deliveryLocations ?? [];
    expect(names(found.filter(({ canDeliver }) => canDeliver))).toContain('Riverside');
    // A restaurant that doesn't deliver to the address stays in the list, marked with canDeliver
    // false.
    expect(names(found.filter(({ canDeliver }) => !canDeliver))).toContain('Northgate');

    // Only the closed restaurant is in this area.
    await search(store, '9 Mill Yard', { coordinates: { latitude: 39.9851, longitude: -83.0449 }, miles: 1 });
    // The list of the first search must be replaced by an empty one, not kept.
    expect(store.snapshot.location.deliveryLocations).toEqual([]);
  });

  it('goes on without a restaurant that can’t be asked, and fails when none can', async () => {
    const { store } = await startApp();
    const call = 'checkdeliverycoverage';
    await answerNext({ call });
    await search(store, '500 Tannery Street');
    const { deliveryLocations } = store.snapshot.location;
    expect(deliveryLocations?.some(({ canDeliver }) => canDeliver)).toBe(true);

    // Now the checks of all restaurants are refused, so no result is left to go on with and the
    // vendor's own message has to reach the caller.
    await answerNext({ call, status: 400, body: { num: 9, message: 'No checks today.' }, count: 99 });
    await expect(search(store, '500 Tannery Street')).rejects.toMatchObject({
      error: { message: 'No checks today.' },
    });
  });

  // What a case leaves out comes from the defaults of search(), so the empty object means
  // Columbus. The preferred 101 is Riverside, which the message then names. toThrow() looks for a
  // part of the message, so the last text needn't be complete.
  it.each([
    ['nobody is near', '1 Broadway', { coordinates: newYork }, 'There are no locations near you.'],
    [
      'only the restaurant of the order could be asked',
      '12 Main Street',
      { coordinates: marietta, city: 'Marietta', preferredID: '101' },
      'This address is too far away from Brinworth Riverside.',
    ],
    ['nobody goes there', '1 Closed Bridge Road', {}, 'Delivery is not available on the far side'],
  ])('fails when %s', async (_case, address1, place, message) => {
    const { store } = await startApp();
    await expect(search(store, address1, place)).rejects.toThrow(message);
  });
});
