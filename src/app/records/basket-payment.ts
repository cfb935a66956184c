/** A card that Olo Pay or a wallet has turned into a token. The app never sees its number. */
export interface BasketPayment {
  token: string;
  cardType: string;
  cardLastFour: string;
  zipCode: string;
  expirationMonth: number;
  expirationYear: number;
  /** The token comes from Apple Pay, Google Pay or the like. */
  isDigitalWallet?: boolean;
  /** The wallet's name, if it is known. */
  digitalWalletType?: string;
}
