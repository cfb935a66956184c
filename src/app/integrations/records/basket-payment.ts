/** A card that Olo Pay or a wallet has turned into a token. Nobody here has seen its number. */
export interface BasketPayment {
  token: string;
  cardType: string;
  cardLastFour: string;
  zipCode: string;
  expirationMonth: number;
  expirationYear: number;
  /** Comes from Apple Pay, Google Pay or the like. */
  isDigitalWallet?: boolean;
  /** Which one, where the wallet tells. */
  digitalWalletType?: string;
}
