/*
 * Translates Olo's billing schemes, billing accounts and gift card balances into the app's own
 * records. Amounts pass through toCents on the way, so 12.5 becomes 1250.
 */
import { GiftCardBalance } from '@app/records/gift-card-balance';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { SavedCard } from '@app/records/saved-card';
import { OloBillingScheme, OloGiftCardBalance } from './olo-basket-records';
import { toCents } from '../to-cents';
import { OloBillingAccount } from './olo-user-records';

/**
 * Keeps the order of the schemes. One of an unknown type adds nothing, and two of the same type
 * give that type twice.
 */
export function mapPaymentTypes(billingSchemes: OloBillingScheme[]): PaymentMethodType[] {
  return billingSchemes.flatMap(toPaymentTypes);
}

function toPaymentTypes({ type, name }: OloBillingScheme): PaymentMethodType[] {
  const { cash, creditCard, giftCard, prepaid, applePay, googlePay } = PaymentMethodType;
  switch (type) {
    case 'payinstore':
      return [cash];
    case 'creditcard':
      return [creditCard];
    case 'giftcard':
      return [giftCard];
    case 'prepaid':
      return [prepaid];
    case 'external':
      return [
        ...(name.includes('Apple Pay') ? [applePay] : []),
        ...(name.includes('Google Pay') ? [googlePay] : []),
      ];
    default:
      return [];
  }
}

export function checkIfFullAddressNeeded(billingSchemes: OloBillingScheme[]): boolean {
  const cardScheme = billingSchemes.find(({ type }) => type === 'creditcard');
  // False if there is no credit card scheme, or if the scheme doesn't say.
  return cardScheme?.supportsfulladdresscollection ?? false;
}

export function toCreditCard(account: OloBillingAccount): SavedCard {
  const { accounttype, balance } = account;
  // The time in the expiration's text makes Date read it as local time. A bare date would be read
  // as UTC, and west of Greenwich '2027-03' would fall in February. An account counts as a gift
  // card only if its balance is there.
  return {
    savedCardID: account.accountid,
    description: account.description,
    type: account.cardtype ?? '',
    lastFourDigits: account.cardsuffix,
    cardExpiration: account.expiration ? new Date(`${account.expiration}-01T00:00`) : null,
    isDefault: account.isdefault,
    isRemovable: account.removable,
    isGiftCard: !!balance && accounttype !== 'creditcard' && accounttype !== 'payinstore',
    balanceCents: balance ? toCents(balance.balance) : null,
  };
}

export function toGiftCard(
  { balance, message }: OloGiftCardBalance,
  cardNumber: string,
  pinNumber: string,
): GiftCardBalance {
  return { balanceCents: toCents(balance), cardNumber, pinNumber, message: message ?? null };
}
