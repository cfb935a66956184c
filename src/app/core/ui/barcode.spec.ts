import { encodeBarcode } from './barcode';

it.each([
  // Start, A, the check digit and the end.
  ['A', '2112141113231311232331112'],
  // Start, 12, 34, the check digit ((105 + 12 + 2 * 34) % 103 = 82) and the end.
  ['1234', '2112321122321311231212412331112'],
  ['é', undefined],
  ['', undefined],
])('encodes %j', (text, widths) => expect(encodeBarcode(text)?.join('')).toBe(widths));
