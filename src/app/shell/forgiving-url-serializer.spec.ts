/*
 * Reads addresses with stray percent signs and needless slashes, and writes them again to show
 * that nothing changes on the way back.
 */
import { ForgivingUrlSerializer } from './forgiving-url-serializer';

// `%de` and `%ba` look like codes, but the first lacks its second byte and the second can't begin
// a character. In the last case only `%25` is a code.
it.each([
  ['20%off', '20%off'],
  ['20%deals', '20%deals'],
  ['10%back', '10%back'],
  ['100%', '100%'],
  ['50%%20off', '50% off'],
  ['caf%C3%A9%20%E2%82%AC%F0%9F%8C%AE', 'café €🌮'],
  ['caf%C3%25%e9t%e9', 'caf%C3%%e9t%e9'],
])('reads %s in an address as %s', (written, text) => {
  const serializer = new ForgivingUrlSerializer();
  const tree = serializer.parse(`/menu/${written}?utm_campaign=${written}`);
  expect(tree.queryParams).toEqual({ utm_campaign: text });
  expect(tree.root.children['primary'].segments[1].path).toBe(text);
  expect(serializer.parse(serializer.serialize(tree)).queryParams).toEqual(tree.queryParams);
});

// Slashes go only from the path, and `%2F` stays where text follows it.
it.each([
  ['/menu/riverside/', '/menu/riverside'],
  ['//menu//riverside%2F%2f/?next=/a//#b//', '/menu/riverside?next=%2Fa%2F%2F#b//'],
  ['/menu/a%2Fb', '/menu/a%2Fb'],
  ['//', '/'],
])('reads the address %s as %s', (written, address) => {
  const serializer = new ForgivingUrlSerializer();
  expect(serializer.serialize(serializer.parse(written))).toBe(address);
});
