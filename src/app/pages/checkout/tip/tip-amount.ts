import { formatCurrency } from '@angular/common';

/** Percentages of the subtotal. */
export const tipPresets = [15, 20, 25];

/** In dollars, not rounded. */
export function tipOf(percentage: number, subTotalCents: number): number {
  return (subTotalCents / 100) * (percentage / 100);
}

/** The preset that gives the tip, 0 for none, or null for an amount of the guest's own. */
export function presetOf(tipCents: number, subTotalCents: number): number | null {
  // Vendors round half a cent either way.
  const gives = (percentage: number) => Math.abs(tipOf(percentage, subTotalCents) * 100 - tipCents) < 1;
  return [0, ...tipPresets].find(gives) ?? null;
}

export function shownTip(cents: number): string {
  return cents ? formatCurrency(cents / 100, 'en-US', '$') : '';
}

/** Dollars. Null for an empty field. */
export function typedTip(text: string): number | null {
  const dollars = parseFloat(text.replace(/[$,]/g, ''));
  return isNaN(dollars) ? null : dollars;
}

/** While it is typed: digits, a point and two more digits. */
export function withoutNonsense(text: string): string {
  const [, whole, cents = ''] = /^(\d*)(\.\d{0,2})?/.exec(text.replace(/[^\d.]/g, ''))!;
  return whole + cents;
}
