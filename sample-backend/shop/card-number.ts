export function toDigits(number: string): string {
  return number.replaceAll(/\D/g, '');
}

/** Checks the last digit, which every card number has as a check digit. */
export function isCardNumber(text: string): boolean {
  const digits = [...toDigits(text)].reverse().map(Number);
  const sum = digits.reduce((total, digit, index) => {
    const doubled = digit * 2;
    return total + (index % 2 ? (doubled > 9 ? doubled - 9 : doubled) : digit);
  }, 0);
  return digits.length >= 13 && sum % 10 === 0;
}

export function brandOf(cardNumber: string): string {
  return { 3: 'Amex', 4: 'Visa', 5: 'Mastercard', 6: 'Discover' }[cardNumber[0]] ?? 'Card';
}
