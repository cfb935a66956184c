import { GiftCardBalance } from '@app/integrations/records/gift-card-balance';
import { VendorID } from '@app/integrations/records/vendor-id';

/** A gift card that pays a part of the order, or all of it. Of saved ones only the last digits are known. */
export interface AppliedGiftCard extends Pick<GiftCardBalance, 'balanceCents' | 'cardNumber' | 'pinNumber'> {
  /** The member's saved card. */
  savedCardID: VendorID | null;
  /** The member wants to keep it. */
  isKept: boolean;
}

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
