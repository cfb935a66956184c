import { OloPayResult, OloPaymentMethod } from './olo-pay-library';
import { BasketPayment } from '@app/records/basket-payment';
import { ProviderError } from '@app/records/provider-error';

/**
 * Reads the card field's answer. If the card isn't valid, it throws the vendor's message, or what is missing.
 */
export function mapPaymentMethod(result: OloPayResult | undefined): BasketPayment {
  if (!result) throw new Error('PaymentMethodResult is undefined');
  if (result.error) throw new ProviderError(result.error.message ?? 'Your card could not be checked.');
  if (!result.paymentMethod) throw new Error('No Payment Method Submitted');
  return toCard(result.paymentMethod);
}

/** Reads the answer of a wallet in the browser. */
export function mapWalletPayment(payment: OloPaymentMethod): BasketPayment {
  const wallet = payment.card?.wallet?.type;
  return { ...toCard(payment), isDigitalWallet: !!wallet, digitalWalletType: wallet };
}

function toCard({ id, card, billing_details }: OloPaymentMethod): BasketPayment {
  if (!card) throw new Error('Payment Method card value is undefined');
  if (!billing_details) throw new Error('Payment Method billing details value is undefined');
  if (!billing_details.address) {
    throw new Error('Payment Method billing details address value is undefined');
  }
  return {
    token: id,
    cardType: card.brand,
    cardLastFour: card.last4,
    zipCode: billing_details.address.postal_code ?? '',
    expirationMonth: card.exp_month,
    expirationYear: card.exp_year,
  };
}
