import { GiftCardOrder } from '@app/records/gift-card-order';
import { GiftCardRechargeOrder } from '@app/records/gift-card-recharge-order';

/** Puts on the card in the cart what the cart shows for it. */
export function toRechargeOrder({
  giftCards: [{ cardNumber, value, quantity }],
  paymentInfo,
  billingInfo,
}: GiftCardOrder): GiftCardRechargeOrder {
  const { streetAddress, suiteNo, city, state, zipCode, country } = billingInfo!.address;
  return {
    cardNumber: cardNumber!,
    // Sums of decimal numbers are slightly off.
    amount: Math.round(Number(value) * quantity * 100) / 100,
    paymentDetails: { paymentToken: paymentInfo!.paymentToken! },
    address: {
      street: streetAddress,
      street2: suiteNo,
      city,
      stateProvince: state,
      zipCode: String(zipCode).padStart(5, '0'),
      country: country!,
    },
  };
}
