/*
 * Builds the list of places that the geocoder knows, from fixed rows and from the restaurants of
 * all brands. The restaurants are read while the module loads, so houseWidth and states have to be
 * defined above them. Each place marks where house number 0 would be, and the search adds the
 * rest.
 */
import { brands } from '../brands/brands';

/** The first house of a road, or a whole town if `road` is empty. */
export interface Place {
  road: string;
  city: string;
  state: string;
  country: 'us' | 'ca';
  postcode: string;
  latitude: number;
  longitude: number;
}

/** The distance between two houses, in degrees. All roads run east. */
export const houseWidth = 0.00001;

/**
 * A restaurant in another state needs an entry here, or its place has neither state nor country.
 */
const states: Record<string, Pick<Place, 'state' | 'country'>> = {
  BC: { state: 'British Columbia', country: 'ca' },
  OH: { state: 'Ohio', country: 'us' },
  TX: { state: 'Texas', country: 'us' },
};

type Row = [road: string, postcode: string, latitude: number, longitude: number];

function town(city: string, state: string, ...rows: Row[]): Place[] {
  return rows.map(([road, postcode, latitude, longitude]) => ({
    road,
    city,
    ...states[state],
    postcode,
    latitude,
    longitude,
  }));
}

/** Every restaurant stands at its address. */
const restaurantRoads = brands.flatMap(({ restaurants }) =>
  restaurants.flatMap(({ street, city, state, zip, latitude, longitude }) => {
    // Goes back from the restaurant to the start of its road: number 301 at -82.99 gives
    // -82.99301, and atHouse later adds the same 0.00301 again. The street has to be a number, a
    // space and a name, or the longitude is NaN.
    const [, houseNumber, road] = /^(\d+) (.+)$/.exec(street) ?? [];
    return town(city, state, [road, zip, latitude, longitude - Number(houseNumber) * houseWidth]);
  }),
);

/**
 * The order counts. Searches return places in this order before they are cut to the limit, and
 * locate takes the first one with the postal code. An unknown street in 43215 therefore ends up in
 * the middle of Columbus, as that row comes first.
 */
export const places: Place[] = [
  ...town(
    'Columbus',
    'OH',
    ['', '43215', 39.9612, -82.9988],
    ['Main Street', '43215', 39.957, -82.99],
    ['High Street', '43215', 39.9655, -83.0015],
    ['Broad Street', '43203', 39.9633, -82.975],
    ['Park Avenue', '43206', 39.9502, -82.9902],
    ['Ferry Lane', '43215', 39.9561, -83.0109],
    ['Orchard Street', '43212', 39.9838, -83.0402],
    ['Elm Street', '43201', 39.9934, -83.0042],
    ['Willow Bend', '43214', 40.0477, -83.0251],
    ['Canal Steps', '43215', 39.9591, -83.0068],
    // Olo's stand-in refuses to deliver to these two roads.
    ['Lost Courier Lane', '43215', 39.9601, -83.0049],
    ['Closed Bridge Road', '43215', 39.9588, -83.0122],
  ),
  ...town(
    'Cleveland',
    'OH',
    ['', '44114', 41.4993, -81.6944],
    ['Main Street', '44114', 41.5019, -81.6903],
    ['Lake Avenue', '44102', 41.4891, -81.7398],
  ),
  ...town(
    'San Antonio',
    'TX',
    ['', '78205', 29.4246, -98.4951],
    ['Main Street', '78205', 29.4307, -98.4934],
    ['Alamo Street', '78205', 29.4188, -98.4893],
    ['Lost Courier Lane', '78207', 29.4263, -98.5061],
    ['Closed Bridge Road', '78207', 29.4241, -98.5103],
  ),
  ...town(
    'Vancouver',
    'BC',
    ['', 'V6C 0C3', 49.2827, -123.1207],
    ['Main Street', 'V6A 2T2', 49.2805, -123.0996],
  ),
  // Too far away from every restaurant.
  ...town('Marietta', 'OH', ['', '45750', 39.4154, -81.4548], ['Main Street', '45750', 39.4171, -81.4511]),
  ...restaurantRoads,
];
