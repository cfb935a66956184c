/*
 * Answers store, check-in and reward-detail requests from the brand's own data. The list routes
 * give all restaurants and the nearby route a filtered part, and toStore turns each one into the
 * record that is sent. No route keeps anything between requests, so the check-in number is not
 * remembered here.
 */
import type { PaytronixStore } from '@app/integrations/paytronix/paytronix-records';
import { Hono } from 'hono';
import type { Restaurant } from '../../brand';
import { milesBetween } from '../../distance';
import { minute } from '../../shop/opening-hours';
import type { Shop } from '../../shop/shop';
import { nullIfEmpty } from '../unless-empty';

export function stores(shop: Shop): Hono {
  const app = new Hono();
  const { restaurants, rewards } = shop.brand;

  // Both addresses give the same full list; a store group in the query is not looked at.
  for (const path of ['/store/stores.json', '/store/storesByStoreGroup.json']) {
    app.get(path, (c) => c.json({ locations: restaurants.map(toStore) }));
  }

  app.get('/store/nearbyLocations.json', (c) => {
    // A missing parameter becomes NaN. No distance is <= NaN, and slice(0, NaN) is empty, so
    // without maxDistance or maxLocations no store is found.
    const [latitude, longitude, miles, count] = ['latitude', 'longitude', 'maxDistance', 'maxLocations'].map(
      (name) => Number(c.req.query(name)),
    );
    const near = restaurants.filter(
      (restaurant) => milesBetween(restaurant, { latitude, longitude }) <= miles,
    );
    // The first matches are taken in the brand's order; they are not sorted by distance.
    return c.json({ locations: nullIfEmpty(near.slice(0, count).map(toStore)) });
  });

  // The number lies between 100000 and 999999, so it has six digits without padding.
  app.post('/checkin/checkinAccount.json', (c) =>
    c.json({
      shortCardNumber: String(Math.floor(100_000 + Math.random() * 900_000)),
      expirationTime: new Date(Date.now() + 10 * minute).toISOString(),
    }),
  );

  // The products that the rewards are for. Rewards for the whole order have no wallet here.
  app.get('/check/rewardDetails.json', (c) => {
    const codes = c.req.queries('walletCodes[]') ?? [];
    // Query values are strings, so the ids are compared as strings, too.
    const asked = rewards.filter(({ id, products }) => codes.includes(String(id)) && products.length);
    const wallets = asked.map(({ id, products }) => ({
      walletCode: id,
      categoryItemCodes: products.map((product) => ({ itemType: 'Item', categoryCode: String(product) })),
    }));
    return c.json({ wallets: nullIfEmpty(wallets) });
  });

  return app;
}

function toStore({ id, name, street, city, state, zip, country, ...place }: Restaurant): PaytronixStore {
  return {
    code: String(id),
    name,
    address: { address1: street, address2: '', city, stateProvince: state, postalCode: zip, country },
    latitude: place.latitude,
    longitude: place.longitude,
  };
}
