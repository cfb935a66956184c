/*
 * Runs the text helpers on tables of inputs and results, with the edge cases of each: apostrophes,
 * odd lengths, missing values and emojis.
 */
import { capitalize, formatPhone, maskCardNumber, possessive, streetAddress, truncate } from './text';

describe('texts', () => {
  it.each([
    ["O'NEIL's BBQ", "O'neil's Bbq"],
    ['driveThru JALAPEÑO', 'Drivethru Jalapeño'],
  ])('capitalizes %s', (text, result) => expect(capitalize(text)).toBe(result));

  // Ten or eleven digits are split with an optional one-digit country code. Twelve digits take the
  // second pattern, so 442071838750 becomes 442, 07, 183 and 8750. Whatever fits neither is
  // returned unchanged.
  it.each([
    ['2065550199', '(206) 555-0199'],
    [' +12065550199', '1 (206) 555-0199'],
    [442071838750, '442 (07) 183-8750'],
    ['206-555-0199', '206-555-0199'],
    ['5550199', '5550199'],
    [null, ''],
  ])('formats the phone number %s', (phone, result) => expect(formatPhone(phone)).toBe(result));

  // Only 15 and 16 digits have a mask, so 14 give null.
  it.each([
    ['4111111111111234', '**** **** **** 1234'],
    ['371449635391234', '**** ****** *1234'],
    ['41111111111234', null],
  ])('masks the card number %s', (number, result) => expect(maskCardNumber(number)).toBe(result));

  it.each([
    ['James', "James'"],
    ['Max', "Max's"],
  ])('puts %s into the possessive', (name, result) => expect(possessive(name)).toBe(result));

  it('truncates what is longer than the limit', () => {
    const limit = 'x'.repeat(50);
    expect(truncate(limit)).toBe(limit);
    expect(truncate(`${limit}x`)).toBe(`${limit}…`);
    // The taco is the sixth character but takes two code units, so cutting by units would split
    // it.
    expect(truncate('Taco 🌮🔥!', 6)).toBe('Taco 🌮…');
  });

  it('leaves out the missing line of an address', () => {
    expect(streetAddress({ address1: '12 High St', address2: null })).toBe('12 High St');
    expect(streetAddress({ address1: '12 High St', address2: 'Suite 4' })).toBe('12 High St, Suite 4');
  });
});
