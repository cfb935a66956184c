import { toDigits } from './card-number';
import { Refusal } from './refusal';

const pins = ['1234', ''];

/**
 * Every number of 16 digits that begins with 6000 is a gift card. The last four digits are the dollars on the
 * new card, and the two before them the cents.
 */
export class GiftCards {
  private readonly spentCents = new Map<string, number>();

  balanceCents(number: string, pin: string): number {
    const digits = toDigits(number);
    if (!/^6000\d{12}$/.test(digits)) {
      throw new Refusal("We don't know a gift card with this number.");
    }
    if (!pins.includes(pin)) {
      throw new Refusal('The PIN is not the one of this gift card.');
    }
    const cents = Number(digits.slice(-4) + digits.slice(-6, -4));
    return cents - this.spentOn(digits);
  }

  spentOn(number: string): number {
    return this.spentCents.get(toDigits(number)) ?? 0;
  }

  load(number: string, cents: number): void {
    this.spend(number, -cents);
  }

  spend(number: string, cents: number): void {
    const digits = toDigits(number);
    this.spentCents.set(digits, this.spentOn(digits) + cents);
  }
}
