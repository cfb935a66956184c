import { AppliedGiftCard } from '@app/records/applied-gift-card';

/** The part of the price that the member's loyalty account pays. */
export interface AppliedLoyaltyBalance {
  /** 0 if it isn't used. */
  balanceCents: number;
  cardNumber: string | null;
  cardPin: string | null;
}

export const noLoyaltyBalance: AppliedLoyaltyBalance = { balanceCents: 0, cardNumber: null, cardPin: null };

/** Rounds, since balances can have fractions of a cent. */
export function totalOf(cards: AppliedGiftCard[]): number {
  return cards.reduce((sum, { balanceCents }) => sum + Math.round(balanceCents), 0);
}
