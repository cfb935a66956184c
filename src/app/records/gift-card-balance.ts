export interface GiftCardBalance {
  balanceCents: number;
  /** As the guest typed it. */
  cardNumber: string;
  pinNumber: string;
  /** The vendor's message about the card. */
  message: string | null;
}
