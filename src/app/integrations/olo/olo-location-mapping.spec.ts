/*
 * Checks how a restaurant's record becomes a location, and how hours are added afterwards. The
 * cases lay a few fields over one base restaurant and name just the location's fields they are
 * about, since toMatchObject ignores the rest of an object. Arrays must still match in length, so
 * an expected empty list really means empty.
 */
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { getLocationWithHours, restaurantToLocation } from './olo-location-mapping';
import { OloRestaurant } from './olo-restaurant-records';

/**
 * Has no calendars, customfields or labels, so a case without them shows what their absence gives:
 * null for hours and for questions.
 */
const riverside: OloRestaurant = {
  id: 4711,
  name: 'Riverside',
  telephone: '5035550100',
  streetaddress: '12 Quay Street',
  crossstreet: 'at Bridge Street',
  city: 'Portland',
  state: 'OR',
  zip: '97201',
  country: 'US',
  latitude: 45.51,
  longitude: -122.67,
  utcoffset: -8,
  isavailable: true,
  iscurrentlyopen: true,
  canpickup: true,
  supportscurbside: false,
  supportsdrivethru: false,
  candeliver: false,
  supportsdispatch: true,
  supportsdinein: true,
  supportsgrouporders: true,
  supportsspecialinstructions: true,
  supportsproductrecipientnames: true,
  supportssplitpayments: false,
  supportedtimemodes: ['asap', 'advance'],
  advanceorderdays: 7,
  specialinstructionsmaxlength: 120,
};

const field = { id: 1, label: 'Car', required: true };
/**
 * Opens on one day and closes on the next, which shows that the end keeps its own date. There is
 * no zone in the text; the offset has to supply it.
 */
const window = { start: '20240105 11:00', end: '20240106 01:30' };

describe('restaurantToLocation', () => {
  // At offset -8 the window's 11:00 is 19:00 UTC and its 01:30 is 09:30 UTC. The second, empty
  // business calendar has no effect because the first match wins. Delivery has no calendar in that
  // case, so its hours are an empty list and not null.
  it.each<[string, Partial<OloRestaurant>, Partial<Location>]>([
    ['an id becomes text', {}, { locationID: '4711', utcOffset: '-8' }],
    ['a courier is not the restaurant’s own driver', {}, { supportsDelivery: false, supportsDispatch: true }],
    [
      'time modes',
      { supportedtimemodes: ['asap'] },
      { supportsAsapOrders: true, supportsAdvancedOrders: false },
    ],
    ['read without calendars', {}, { pickupHours: null, dispatchHours: null }],
    [
      'hours past midnight, on the restaurant’s clock',
      {
        calendars: [
          { type: 'business', ranges: [window] },
          { type: 'business', ranges: [] },
        ],
      },
      {
        pickupHours: [{ start: new Date('2024-01-05T19:00Z'), end: new Date('2024-01-06T09:30Z') }],
        deliveryHours: [],
      },
    ],
    ['no questions', {}, { customFields: null, curbsideCustomFields: null, dineInCustomFields: null }],
    [
      'a yes-or-no question for everyone but the drive-thru',
      { customfields: [{ ...field, qualificationcriteria: 'AllOrders', validationregex: '^(?:Yes|No)$' }] },
      {
        customFields: [
          {
            ...field,
            type: 'checkbox',
            value: null,
            applicableHandoffs: [
              HandoffType.delivery,
              HandoffType.dispatch,
              HandoffType.curbside,
              HandoffType.pickup,
              HandoffType.dineIn,
            ],
          },
        ],
        curbsideCustomFields: [],
      },
    ],
    [
      'a question at the curb only',
      {
        customfields: [
          { ...field, qualificationcriteria: 'CurbsidePickupOrdersOnly', validationregex: '.+' },
        ],
      },
      {
        customFields: [],
        curbsideCustomFields: [
          { ...field, type: 'input', value: null, applicableHandoffs: [HandoffType.curbside] },
        ],
      },
    ],
    [
      'what guests are told',
      { labels: [{ key: 'thanks_pickupinstructions', value: 'At the counter.' }] },
      { pickupInstructions: 'At the counter.', curbsideInstructions: null },
    ],
  ])('%s', (_case, restaurant, location) => {
    expect(restaurantToLocation({ ...riverside, ...restaurant })).toMatchObject(location);
  });
});

describe('getLocationWithHours', () => {
  it('sets hours on the clock of the restaurant', () => {
    // An offset of 5.5 shows that half hours survive the way from text to number: 11:00 becomes
    // 05:30 UTC, and 01:30 becomes 20:00 UTC on the day before.
    const location = { ...restaurantToLocation(riverside), utcOffset: '5.5' };
    const calendars = [{ type: 'drivethru', ranges: [window] }];
    // Pickup and dispatch were null before the call and are empty lists after it, because
    // calendars have now been read and hold nothing for them.
    expect(getLocationWithHours(location, calendars)).toMatchObject({
      driveThruHours: [{ start: new Date('2024-01-05T05:30Z'), end: new Date('2024-01-05T20:00Z') }],
      pickupHours: [],
      dispatchHours: [],
    });
  });
});
