/**
 * The part of Olo Pay's library for the web that the app uses. The library adds itself to the window as
 * `OloPay`.
 */
export interface OloPayLibrary {
  SingleLineCard: new (environment: OloPayEnvironment) => OloPayCard;
  DigitalWallets: new (environment: OloPayEnvironment) => OloPayWallets;
}

export type OloPayEnvironment = 'production' | 'development';

/** A card's number, date, security code and ZIP code in one line. Only the vendor can read them. */
export interface OloPayCard {
  /** Draws the fields into the first element that matches the selector. */
  create(styles: { base: string }, selector: string): void;
  createPaymentMethod(): Promise<OloPayResult | undefined>;
}

/** The browser's wallets, behind one button. */
export interface OloPayWallets {
  /** The wallets that the guest can use; null if `initialize` found none. */
  readonly canMakePayment: { applePay: boolean; googlePay: boolean } | null;
  initialize(receipt: WalletReceipt): Promise<void>;
  /** Draws the button into the first element marked for it, or hides that element if there is no wallet. */
  mountButton(onPayment: (payment: OloPaymentMethod | undefined) => void): void;
  unmountButton(): void;
  updatePaymentDetails(update: WalletUpdate): void;
  /** After a payment the wallet stays open until one of these is called. */
  completePaymentEvent(): void;
  failPaymentEvent(): void;
}

export interface OloPayResult {
  paymentMethod?: OloPaymentMethod;
  error?: { message?: string };
}

export interface OloPaymentMethod {
  id: string;
  card?: {
    brand: string;
    last4: string;
    exp_month: number;
    exp_year: number;
    wallet?: { type: string } | null;
  };
  billing_details?: { address?: { postal_code: string | null } | null };
}

/** The order as the wallet shows it. Amounts are in cents. */
export interface WalletUpdate {
  currency: string;
  total: WalletLine;
  displayItems: WalletLine[];
}

export interface WalletLine {
  label: string;
  amount: number;
}

export interface WalletReceipt {
  options: WalletUpdate & { country: string; requestPayerName: boolean; requestPayerEmail: boolean };
  style: { type: string; theme: string; height: string };
}

export function getOloPayLibrary(): OloPayLibrary {
  const { OloPay } = window as { OloPay?: OloPayLibrary };
  if (!OloPay) throw new Error('Olo Pay has not put itself into the page.');
  return OloPay;
}
