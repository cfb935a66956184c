/*
 * Feeds the three mappings with records in the shape of their source and checks the resulting
 * address. Picked places give their position through methods, geocoded ones as plain numbers, and
 * OpenStreetMap has named fields instead of typed components. The first two tables share
 * components, which shows where their fallbacks differ. Only the listed fields are compared, so a
 * row can leave out what it isn't about.
 */
import { PickedPlace } from '@app/core/platform/maps.service';
import { fromGeocodedPlace, fromNominatimPlace, fromPickedPlace } from './address-search-mapping';
import { GoogleGeocodingPlace } from './google-geocoding-provider';

const houseNumber = { types: ['street_number'], long_name: '418' };
const road = { types: ['route'], long_name: 'Tannery Street' };
/**
 * City and state are "political" too, and the first component with a wanted type wins. The borough
 * becomes the city of a picked place only because it stands before the state and no locality is
 * present.
 */
const borough = { types: ['sublocality', 'political'], long_name: 'Riverside' };
const city = { types: ['locality', 'political'], long_name: 'Columbus' };
const state = { types: ['administrative_area_level_1', 'political'], long_name: 'Ohio' };
const postalCode = { types: ['postal_code'], long_name: 'A1B 2C3' };

describe('an address', () => {
  it.each([
    [
      [houseNumber, road, city, state, postalCode],
      { address1: '418 Tannery Street', city: 'Columbus', state: 'Ohio', zipCode: 'A1B2C3' },
    ],
    [[road, borough, state], { address1: 'Main St', city: 'Riverside', zipCode: null }],
    [[], { address1: 'Main St', city: null, state: null }],
  ])('picked from the suggestions (%#)', (address_components, expected) => {
    const place = { address_components, geometry: { location: { lat: () => 1, lng: () => 2 } } };
    const { addressComponents } = fromPickedPlace(place as unknown as PickedPlace, 'Main St, Springfield');
    expect(addressComponents).toMatchObject({ ...expected, address2: null, latitude: 1, longitude: 2 });
  });

  // Unlike a picked place, a geocoded one takes no city from a borough, but accepts a road without
  // a number.
  it.each([
    [[houseNumber, road, borough], { address1: '418 Tannery Street', city: null }],
    [[road, city], { address1: 'Tannery Street', city: 'Columbus' }],
    [[houseNumber], { address1: null }],
  ])('from the geocoding service (%#)', (address_components, expected) => {
    const place = { address_components, formatted_address: 'x', geometry: { location: { lat: 1, lng: 2 } } };
    const { addressComponents } = fromGeocodedPlace(place as GoogleGeocodingPlace);
    expect(addressComponents).toMatchObject({ ...expected, latitude: 1, longitude: 2 });
  });

  // A road without a number gives no street here, a village goes before the county, and only the
  // first space of a postal code is removed.
  it.each([
    [
      { house_number: '418', road: 'Tannery Street', city: 'Columbus' },
      { address1: '418 Tannery Street', city: 'Columbus' },
    ],
    [
      { road: 'Mill Road', village: 'Adams', county: 'Guernsey' },
      { address1: null, city: 'Adams' },
    ],
    [
      { county: 'Guernsey', postcode: 'A1B 2C3 D' },
      { city: 'Guernsey', zipCode: 'A1B2C3 D' },
    ],
  ])('from OpenStreetMap (%#)', (address, expected) => {
    const found = fromNominatimPlace({ latitude: 1, longitude: 2, label: 'There', raw: { address } });
    expect(found).toMatchObject({
      formattedAddress: 'There',
      addressComponents: { ...expected, latitude: 1 },
    });
  });
});
