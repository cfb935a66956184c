/** A card that holds money: the member's loyalty card, or a gift card. */
export interface StoredValueCardInfo {
  cardNumber: string | null;
  cardPin: string | null;
  /** In dollars. */
  balance: number | null;
}
