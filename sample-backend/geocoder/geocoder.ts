/*
 * Answers searches and reverse lookups in the format of Nominatim. Both routes leave the work to
 * find-address.ts and pass what it finds through toNominatimPlace.
 */
import { Hono } from 'hono';
import { type Address, countryNames, findAddresses, nearestAddress } from './find-address';

/** Stands in for the hosted Nominatim service. It knows the roads in `places.ts`. */
export function geocoder(): Hono {
  const app = new Hono();

  app.get('/search', (c) => {
    const { q = '', limit = '10', countrycodes = 'us,ca' } = c.req.query();
    // Countries are filtered before the limit applies, so places elsewhere don't use it up.
    const places = findAddresses(q).filter(({ country }) => countrycodes.split(',').includes(country));
    return c.json(places.slice(0, Number(limit)).map(toNominatimPlace));
  });

  app.get('/reverse', (c) => {
    const { lat, lon } = c.req.query();
    return c.json(toNominatimPlace(nearestAddress({ latitude: Number(lat), longitude: Number(lon) })));
  });

  return app;
}

/**
 * Coordinates become text with seven decimals, enough for the 0.00001 degrees between houses. A
 * missing house number or an empty road is left out of the JSON, and of the display name.
 */
function toNominatimPlace(place: Address) {
  const { houseNumber, road, city, state, postcode, latitude, longitude } = place;
  const country = countryNames[place.country];
  const parts = [houseNumber, road, city, state, postcode, country];
  return {
    lat: latitude.toFixed(7),
    lon: longitude.toFixed(7),
    display_name: parts.filter(Boolean).join(', '),
    address: {
      house_number: houseNumber,
      road: road || undefined,
      city,
      state,
      postcode,
      country,
      country_code: place.country,
    },
  };
}
