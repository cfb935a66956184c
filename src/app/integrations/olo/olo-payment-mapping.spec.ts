/*
 * Checks how toCreditCard turns a billing account into a saved card. Each case changes a few
 * fields of one Visa account and compares only the fields named in its last column.
 */
import { SavedCard } from '@app/records/saved-card';
import { toCreditCard } from './olo-payment-mapping';
import { OloBillingAccount } from './olo-user-records';

const visa: OloBillingAccount = {
  accountid: 7,
  accounttype: 'creditcard',
  description: 'Visa x-1111',
  cardtype: 'Visa',
  cardsuffix: '1111',
  expiration: '2027-03',
  isdefault: true,
  removable: true,
};

describe('toCreditCard', () => {
  // A Date counts months from 0, so `new Date(2027, 2, 1)` is 1 March 2027, as '2027-03' demands.
  it.each<[string, Partial<OloBillingAccount>, Partial<SavedCard>]>([
    ['a card', {}, { cardExpiration: new Date(2027, 2, 1), isGiftCard: false, balanceCents: null }],
    [
      'a gift card',
      { accounttype: 'giftcard', balance: { balance: 12.5 }, expiration: null },
      { isGiftCard: true, balanceCents: 1250, cardExpiration: null },
    ],
    ['a gift card whose balance could not be read', { accounttype: 'giftcard' }, { isGiftCard: false }],
  ])('%s', (_case, account, card) => {
    expect(toCreditCard({ ...visa, ...account })).toMatchObject(card);
  });
});
