import { PaymentMethodType } from './payment-method-type';
import { VendorID } from './vendor-id';

/** The payment of one checkout. */
export interface CardDetails {
  firstName: string;
  lastName: string;
  emailAddress: string;
  /** As typed, possibly with dashes. */
  phoneNumber: string;
  /** `cash` is also used if there is nothing to pay; a loyalty balance counts as `giftCard`. */
  paymentType: PaymentMethodType;
  isGiftCard: boolean;
  isSavedCard: boolean;
  savedCardID: VendorID | null;
  giftCardNumber: string | null;
  pin: string | null;
  cardNumber: string | null;
  /** Also set when a saved card asks for it. */
  cvv: string | null;
  expirationMonth: string | number | null;
  /** Two or four digits. */
  expirationYear: string | number | null;
  token: string | null;
  cardType: string | null;
  cardLastFour: string | null;
  /** The token comes from a wallet. */
  isDigitalWallet?: boolean;
  /** Contains "apple" for Apple Pay. */
  digitalWalletType?: string;
  /** A payment already taken on a kiosk's card reader. */
  prepaidID?: string;
  prepaidDescription?: string;
  /** For cards and tokens only. */
  billingAddress: BillingAddress | null;
  company: null;
  /** The guest accepts marketing e-mail. */
  guestOptIn: boolean;
  /** The total is split over `multiPaymentBillingAccounts`. */
  isMultiPayment: boolean;
  multiPaymentBillingAccounts: BillingAccount[] | null;
  /** Values of the curbside form by field, such as `make`, `model` and `color`. */
  curbsideInfo?: Record<string, string>;
}

export interface BillingAddress {
  /** "N/A" when the guest left it empty, like `city`. */
  address1: string;
  address2: string;
  city: string;
  state: string;
  /** "" counts as "US". */
  country: string;
  zipCode: string;
  latitude: null;
  longitude: null;
}

/** One part of a split payment, in the vendor's own field names. */
export interface BillingAccount {
  billingmethod: string | null;
  /** In cents, like `tipportion`. */
  amount: number;
  tipportion: number;
  cardnumber: string | null;
  expirymonth: string | number | null;
  expiryyear: string | number | null;
  cvv: string | null;
  streetaddress: string | null;
  streetaddress2: string | null;
  city: string | null;
  state: string | null;
  zip: string | null;
  country: string | null;
  saveonfile: boolean | 'false' | null;
  savedcardid: VendorID | null;
  billingaccountid: VendorID | null;
  billingschemeid: VendorID | null;
  /** "number" and "pin" of a gift card that is not saved on the account. */
  billingfields: { name: string; value: string }[] | null;
  token?: string | null;
  cardtype?: string | null;
  cardlastfour?: string | null;
  isDigitalWallet?: boolean;
  digitalWalletType?: string;
}
