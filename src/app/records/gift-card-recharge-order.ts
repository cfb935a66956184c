/** Money to put on an existing gift card. */
export interface GiftCardRechargeOrder {
  cardNumber: string;
  /** In dollars. */
  amount: string | number;
  paymentDetails: { paymentToken: string };
  address: {
    street: string;
    street2: string;
    city: string;
    stateProvince: string;
    zipCode: string;
    country: string;
  };
}
