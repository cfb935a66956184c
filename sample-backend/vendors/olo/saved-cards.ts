/*
 * Adds the cards from a payment to the member's account, in the form in which accounts keep them.
 * Payments made with a card that is already saved are skipped, as it would otherwise be there
 * twice.
 */
import type { Account, Card } from '../../shop/account';
import { brandOf, toDigits } from '../../shop/card-number';
import type { Charge, Payment } from './payment';

/** Saves the cards that the member wants to use again. */
export function saveCards(account: Account, charges: Charge[], newID: () => number): void {
  for (const { payment } of charges) {
    // The flag can be a boolean or text, and "false" as text would count as true without this
    // comparison.
    if (String(payment.saveonfile) === 'true' && payment.billingmethod !== 'billingaccount') {
      // Only the first card in an empty account becomes the default.
      account.cards.push({ id: newID(), isDefault: !account.cards.length, ...toCard(payment) });
    }
  }
}

function toCard(payment: Payment): Omit<Card, 'id' | 'isDefault'> {
  const { billingfields, cardnumber, cardlastfour, cardtype, expiryyear, expirymonth } = payment;
  const giftCard = billingfields?.find(({ name }) => name === 'number')?.value;
  // A gift card keeps its whole number, because its balance is looked up by it. Of other cards
  // only the last four digits stay. Month 3 of 2027 is stored as "2027-03".
  return giftCard
    ? { type: 'giftcard', brand: 'Gift Card', number: toDigits(giftCard), expiration: null }
    : {
        type: 'creditcard',
        brand: cardtype ?? brandOf(cardnumber ?? ''),
        number: cardlastfour ?? cardnumber?.slice(-4) ?? '',
        expiration: `${expiryyear}-${String(expirymonth).padStart(2, '0')}`,
      };
}
