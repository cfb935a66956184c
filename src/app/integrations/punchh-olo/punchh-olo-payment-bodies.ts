/*
 * Builds the payment data for Olo, for a member or a guest, on top of the general Olo builders.
 * Both functions test for a split payment first and then adjust what toSplitPayment returns.
 */
import { CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { PaymentSetting, toGuestPayment, toMemberPayment } from '../olo/olo-payment-bodies';
import { isSplitPayment, toSplitPayment } from '../olo/olo-split-payment';

/** These payments tell whether the guest wants to hear from the brand. */
const withOptIn = ['storedvalue', 'billingaccount', 'creditcard'];

/** Olo knows the names of these members. */
export function toMemberBody(
  card: CardDetails,
  setting: PaymentSetting,
  authtoken: string,
  savePayment: boolean,
): object {
  if (isSplitPayment(card)) {
    // Spread after the split payment, so these nulls win over any name or e-mail address it
    // carries.
    const noName = { firstname: null, lastname: null, emailaddress: null };
    return { ...toSplitPayment(card, setting, authtoken), ...noName, guestoptin: !!card.guestOptIn };
  }
  return card.paymentType === PaymentMethodType.cash
    ? { authtoken, usertype: 'user', billingmethod: 'cash', customdata: setting.customData }
    : toMemberPayment(card, setting, authtoken, savePayment);
}

export function toGuestBody(card: CardDetails, setting: PaymentSetting): object {
  const guestoptin = !!card.guestOptIn;
  if (isSplitPayment(card)) return { ...toSplitPayment(card, setting, null), guestoptin };
  const body: { billingmethod?: string } = toGuestPayment(card, setting);
  // An undefined flag drops out when the body becomes JSON, so 'creditcard' carries true or false,
  // while a method outside the list carries no opt-in.
  return { ...body, guestoptin: withOptIn.includes(body.billingmethod ?? '') ? guestoptin : undefined };
}
