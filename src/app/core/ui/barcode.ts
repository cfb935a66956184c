/**
 * The widths of bars and gaps for each value of Code 128. 104 starts a text of printable ASCII, 105 a row of
 * digits that are encoded in pairs.
 */
const widths =
  '212222222122222221121223121322131222122213122312132212221213221312231212112232122132122231113222' +
  '123122123221223211221132221231213212223112312131311222321122321221312212322112322211212123212321' +
  '232121111323131123131321112313132113132311211313231113231311112133112331132131113123113321133121' +
  '313121211331231131213113213311213131311123311321331121312113312311332111314111221411431111111224' +
  '111422121124121421141122141221112214112412122114122411142112142211241211221114413111241112134111' +
  '111242121142121241114212124112124211411212421112421211212141214121412121111143111341131141114113' +
  '114311411113411311113141114131311141411131211412211214211232';
const end = '2331112';

/** The widths of bars and gaps in turn, beginning with a bar. Null if the text can't be encoded. */
export function encodeBarcode(text: string): number[] | null {
  if (!/^[ -~]+$/.test(text)) return null;
  // Pairs make the barcode half as wide, so that a card's number fits on a phone.
  const isNumber = /^(\d\d)+$/.test(text);
  const start = isNumber ? 105 : 104;
  const values = isNumber
    ? text.match(/../g)!.map(Number)
    : [...text].map((character) => character.charCodeAt(0) - 32);
  const checksum = values.reduce((sum, value, index) => sum + value * (index + 1), start) % 103;
  const patterns = [start, ...values, checksum].map((value) => widths.slice(value * 6, value * 6 + 6));
  return [...patterns, end].join('').split('').map(Number);
}
