import { AppliedGiftCard } from '@app/records/applied-gift-card';
import { AppliedLoyaltyBalance, totalOf } from '../gift-cards/applied-gift-card';

/** The part of the price that one gift card or the loyalty account pays. */
export interface CoveredPart {
  cents: number;
  /** Null for the loyalty account. */
  giftCard: AppliedGiftCard | null;
}

/** In the order in which they are charged. None pays more than is left. */
export function coveredParts(
  totalCents: number,
  giftCards: AppliedGiftCard[],
  { balanceCents }: AppliedLoyaltyBalance,
): CoveredPart[] {
  const loyaltyCents = Math.min(Math.round(balanceCents), Math.max(0, totalCents - totalOf(giftCards)));
  const parts: CoveredPart[] = [{ cents: loyaltyCents, giftCard: null }];
  let left = totalCents - loyaltyCents;
  for (const giftCard of giftCards) {
    const cents = Math.min(Math.round(giftCard.balanceCents), left);
    parts.push({ cents, giftCard });
    left -= cents;
  }
  return parts.filter(({ cents }) => cents > 0);
}

/** The amount that another kind of payment has to cover. */
export function restOf(totalCents: number, parts: CoveredPart[]): number {
  return parts.reduce((left, { cents }) => left - cents, totalCents);
}
