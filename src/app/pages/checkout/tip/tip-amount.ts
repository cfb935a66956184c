import { formatCurrency } from '@angular/common';
import { plainAmount } from '@app/core/forms/typed-amount';

/** Percentages of the subtotal. */
export const tipPresets = [15, 20, 25];

/** In dollars, not rounded. */
export function tipOf(percentage: number, subTotalCents: number): number {
  return (subTotalCents * percentage) / 10_000;
}

/** The preset that results in this tip, 0 for no tip, or null for another amount. */
export function presetOf(tipCents: number, subTotalCents: number): number | null {
  return [0, ...tipPresets].find((percentage) => isTipOf(percentage, tipCents, subTotalCents)) ?? null;
}

/** Vendors round half a cent up or down. */
export function isTipOf(percentage: number, tipCents: number, subTotalCents: number): boolean {
  return Math.abs(tipOf(percentage, subTotalCents) * 100 - tipCents) < 1;
}

export function shownTip(cents: number): string {
  return cents ? formatCurrency(cents / 100, 'en-US', '$') : '';
}

/** In dollars. Null if the field is empty. */
export function typedTip(text: string): number | null {
  const dollars = parseFloat(plainAmount(text));
  return isNaN(dollars) ? null : dollars;
}
