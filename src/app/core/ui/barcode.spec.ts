import { encodeBarcode } from './barcode';

it.each([
  // Start, A, the check digit and the end.
  ['A', '2112141113231311232331112'],
  ['é', undefined],
  ['', undefined],
])('encodes %j', (text, widths) => expect(encodeBarcode(text)?.join('')).toBe(widths));
