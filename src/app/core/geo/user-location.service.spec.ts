/*
 * Checks which saved addresses survive when the same ones are stored again, in what order they
 * come back, and that unusable saved data doesn't get in the way.
 */
import { Address, Location } from '@app/records/location';
import { remembered } from '@app/core/storage/remembered';
import { UserLocationService } from './user-location.service';

const location = { locationID: '101' } as Location;
const home = { address1: '12 Ferry Lane', zipCode: '43215' } as Address;
const sameStreetElsewhere = { ...home, zipCode: '44114' };
const office = { address1: '9 Main Street', zipCode: '43215' } as Address;

it('keeps each address once, the latest first, for the next visit', () => {
  vi.useFakeTimers();
  const service = new UserLocationService();
  expect(service.getMostRecentLocation()).toBeUndefined();

  for (const address of [home, office, sameStreetElsewhere, { ...home }]) {
    // A minute between the orders gives each its own `lastUsed`, by which the list is sorted.
    vi.advanceTimersByTime(60_000);
    service.storeSavedAddress(address, 'pickup', location);
  }

  // A new service has to read what the first one saved. Of the four addresses stored, the older
  // `home` is dropped, while the one with another zip code stays.
  const addresses = new UserLocationService().getSavedAddresses().map(({ address }) => address);
  expect(addresses).toEqual([home, sameStreetElsewhere, office]);
});

it('keeps an address for each member who had something delivered there, and a restaurant once', () => {
  const service = new UserLocationService();
  for (const member of ['ana', 'ben', 'ana']) {
    remembered.memberInTab.set(member);
    service.storeSavedAddress(home, 'delivery', location);
    service.storeSavedAddress(office, 'pickup', location);
  }
  // Six orders leave three entries: Ana's second delivery replaces her first but not Ben's, and a
  // pickup replaces the earlier one whoever made it. Sorting makes the result independent of the
  // times.
  const places = service.getSavedAddresses().map(({ orderType, member }) => `${orderType} ${member}`);
  expect(places.sort()).toEqual(['delivery ana', 'delivery ben', 'pickup ana']);
});

// Covers text that can't be parsed, a parsed null, and an object where a list is needed.
it.each(['{"broken', 'null', '{}'])('starts anew from unreadable %s', (saved) => {
  localStorage.setItem('savedAddresses', saved);
  const service = new UserLocationService();
  service.storeSavedAddress(home, 'delivery', location);
  expect(service.getMostRecentLocation()).toMatchObject({
    address: home,
    orderType: 'delivery',
    frequency: 1,
  });
});
