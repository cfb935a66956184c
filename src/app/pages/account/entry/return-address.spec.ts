/*
 * Pins down how a return address is decoded and where a guest with a basket goes on to.
 */
import { readReturnUrl, returnToOrder } from './return-address';

// `decodeURI` leaves `%2F` encoded, and throws on '/100%', which therefore comes back untouched.
it.each([
  ['/menu/riverside', '/menu/riverside'],
  ['/club%20house?from=a%2Fb', '/club house?from=a%2Fb'],
  ['/100%', '/100%'],
])('reads the address %s', (text, address) => {
  expect(readReturnUrl(text)).toBe(address);
});

it.each([
  ['', '/menu/120'],
  ['/profile/rewards', '/menu/120'],
  ['group-order/start', 'group-order/start'],
  ['/', '/'],
])('leads a guest with a basket who came from "%s" to %s', (returnUrl, address) => {
  expect(returnToOrder(returnUrl, '120')).toBe(address);
});
