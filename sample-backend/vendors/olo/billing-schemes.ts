/*
 * Lists the ways to pay that suit a basket, judged by what its restaurant lacks, how the order is
 * handed over and where the app runs.
 */
import type { OloBillingScheme } from '@app/integrations/olo/olo-basket-records';
import { type Basket, isDelivered } from '../../shop/basket';

/** The ways to pay for this basket. `mode` is the channel in which the app runs, such as "kiosk". */
export function billingSchemes(basket: Basket, mode?: string): OloBillingScheme[] {
  const { wantsFullBillingAddress = false, lacks } = basket.restaurant;
  const takesCards = !lacks?.includes('cards');
  const cards: OloBillingScheme = {
    id: 1,
    name: 'Credit Card',
    type: 'creditcard',
    supportstokens: !wantsFullBillingAddress,
    supportsfulladdresscollection: wantsFullBillingAddress,
  };
  // A pickup at a restaurant that lacks gift cards and wants full billing addresses leaves ids 1
  // and 5: the wallets need tokens, which such a restaurant's card scheme doesn't support.
  return [
    ...(takesCards ? [cards] : []),
    ...(lacks?.includes('gift cards') ? [] : [{ id: 2, name: 'Gift Card', type: 'giftcard' }]),
    ...(takesCards && cards.supportstokens ? wallets : []),
    ...(isDelivered(basket) ? [] : [{ id: 5, name: 'Pay In Store', type: 'payinstore' }]),
    ...(mode === 'kiosk' ? [{ id: 6, name: 'Card Reader', type: 'prepaid' }] : []),
  ];
}

const wallets: OloBillingScheme[] = [
  { id: 3, name: 'Apple Pay', type: 'external', supportstokens: true },
  { id: 4, name: 'Google Pay', type: 'external', supportstokens: true },
];
