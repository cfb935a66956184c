import { formatCurrency } from '@angular/common';

/** Percentages of the subtotal. */
export const tipPresets = [15, 20, 25];

/** In dollars, not rounded. */
export function tipOf(percentage: number, subTotalCents: number): number {
  return (subTotalCents / 100) * (percentage / 100);
}

/** The preset that results in this tip, 0 for no tip, or null for another amount. */
export function presetOf(tipCents: number, subTotalCents: number): number | null {
  // Vendors round half a cent up or down.
  const gives = (percentage: number) => Math.abs(tipOf(percentage, subTotalCents) * 100 - tipCents) < 1;
  return [0, ...tipPresets].find(gives) ?? null;
}

export function shownTip(cents: number): string {
  return cents ? formatCurrency(cents / 100, 'en-US', '$') : '';
}

/** In dollars. Null if the field is empty. */
export function typedTip(text: string): number | null {
  const dollars = parseFloat(text.replace(/[$,]/g, ''));
  return isNaN(dollars) ? null : dollars;
}

/** Removes everything but digits, a point and two more digits while the guest types. */
export function withoutNonsense(text: string): string {
  const [, whole, cents = ''] = /^(\d*)(\.\d{0,2})?/.exec(text.replace(/[^\d.]/g, ''))!;
  return whole + cents;
}
