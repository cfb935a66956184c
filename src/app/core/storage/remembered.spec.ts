/*
 * Puts damaged or unexpected texts into the browser's storage and checks what the remembered
 * values make of them: null, a default, or the usable entries.
 */
import { remembered } from './remembered';

const point = { latitude: 39.96, longitude: -83 };

it.each([
  ['savedAddresses', '[{}, null, "x"]', []],
  ['savedAddresses', '{}', null],
  ['savedAddresses', '[{', null],
  ['colors', 'null', null],
  ['colors', '[object Object]', null],
  ['searchedPoint', '{"latitude":39.96}', null],
  ['searchedPoint', JSON.stringify(point), point],
  ['readNotifications', '["a", 1]', ['a']],
  ['mayLocate', 'true', null],
  ['appBannerHiddenUntil', 'soon', null],
  ['isTestModeSet', 'yes', false],
  ['paidBasketID', '[{}]', null],
  ['mode', 'x', null],
] as const)('takes from the browser what it can use: %s of %s', (name, text, value) => {
  const kept = remembered[name];
  // Writes any value first, so that the storage itself tells the key. The first key is the right
  // one only if the storage was empty before.
  kept.set(null as never);
  const storage = kept.scope === 'device' ? localStorage : sessionStorage;
  storage.setItem(storage.key(0)!, text);
  expect(kept.get()).toEqual(value);
});
