export interface CardBrand {
  type: 'visa' | 'mastercard' | 'american-express' | 'discover';
  name: string;
  /** The smallest and the largest number of digits. */
  lengths: [number, number];
  /** There is a space after each of these digits. */
  gaps: number[];
  /** The brand's name for its security code. */
  code: string;
  begins: RegExp;
}

const fours = [4, 8, 12];

const brands: CardBrand[] = [
  { type: 'visa', name: 'Visa', lengths: [16, 19], gaps: fours, code: 'CVV', begins: /^4/ },
  {
    type: 'mastercard',
    name: 'Mastercard',
    lengths: [16, 16],
    gaps: fours,
    code: 'CVC',
    begins: /^(5[1-5]|222[1-9]|22[3-9]|2[3-6]|27[01]|2720)/,
  },
  {
    type: 'american-express',
    name: 'American Express',
    lengths: [15, 15],
    gaps: [4, 10],
    code: 'CID',
    begins: /^3[47]/,
  },
  {
    type: 'discover',
    name: 'Discover',
    lengths: [16, 19],
    gaps: fours,
    code: 'CID',
    begins: /^(6011|64[4-9]|65)/,
  },
];

/** Recognises the brand by the first digits. */
export function findCardBrand(number: string): CardBrand | undefined {
  return brands.find(({ begins }) => begins.test(number));
}

/** The mask for `appMask`, such as "0000-000000-00000". */
export function cardMask(brand: CardBrand | undefined): string {
  if (!brand) return '0000-0000-0000-0000';
  const { lengths, gaps } = brand;
  const [fewest, most] = lengths;
  return Array.from(
    { length: most },
    (_, i) => (gaps.includes(i) ? '-' : '') + (i < fewest ? '0' : '9'),
  ).join('');
}
