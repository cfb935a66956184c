/*
 * Translates a typed card into what the card processor expects, and the processor's response into
 * the payment that goes to itwercs with the order.
 */
import { CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PaymentResponse } from '@app/records/payment-response';
import { PaymentCard } from '@app/records/providers/payment-processing-provider';
import { toCents } from '../to-cents';
import { ItwercsOrderPayment } from './itwercs-records';

/**
 * Month and year are joined without a separator, "04" and "27" to "0427", and a missing one adds
 * nothing.
 */
export function cardDetailsToCreditCard(card: CardDetails): PaymentCard {
  return {
    ccNumber: card.cardNumber,
    cardExp: `${card.expirationMonth ?? ''}${card.expirationYear ?? ''}`,
    cardholderName: `${card.firstName} ${card.lastName}`,
    ccv: card.cvv,
    zipCode: card.billingAddress?.zipCode ?? '',
  };
}

/** The processor has reserved the amount. itwercs only learns of it. */
export function paymentResponseToOrderPayment(response: PaymentResponse): ItwercsOrderPayment {
  // The reserved amount includes the tip, so it is taken off again: 17.85 with a tip of 2.30
  // leaves 15.55.
  const tip = Number(response.tipAmount);
  return {
    RecType: 'MP',
    TenderId: brandToPaymentType(response.cardBrand),
    TenderName: response.cardBrand,
    MaskedCC: response.account.slice(-4),
    ExpDate: response.expiration,
    TipAmount: tip,
    Amount: toCents(response.authAmount - tip) / 100,
    AuthCode: response.authCode,
    PnRef: response.refNo,
    Token: response.token,
  };
}

/**
 * The keys have to be in upper case, since the brand is converted before the lookup. An unknown
 * brand becomes a plain credit card.
 */
const brands: Record<string, PaymentMethodType> = {
  AMEX: PaymentMethodType.amex,
  DCLB: PaymentMethodType.dinersClub,
  DCVR: PaymentMethodType.discover,
  'M/C': PaymentMethodType.mastercard,
  VISA: PaymentMethodType.visa,
};

export function brandToPaymentType(brand: string): PaymentMethodType {
  return brands[brand.toUpperCase()] ?? PaymentMethodType.creditCard;
}
