import { AppliedGiftCard } from '@app/integrations/records/applied-gift-card';

/** What the member's loyalty account pays. */
export interface AppliedLoyaltyBalance {
  /** 0 when none is applied. */
  balanceCents: number;
  cardNumber: string | null;
  cardPin: string | null;
}

export const noLoyaltyBalance: AppliedLoyaltyBalance = { balanceCents: 0, cardNumber: null, cardPin: null };

/** Balances need not be whole cents. */
export function totalOf(cards: AppliedGiftCard[]): number {
  return cards.reduce((sum, { balanceCents }) => sum + Math.round(balanceCents), 0);
}
