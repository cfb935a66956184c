/*
 * Checks how coupons and new accounts are translated between Personica's records and the app's
 * own, on a bare mapping service without app or network. A sample coupon is copied for each case
 * with one field replaced, so that a failed case points at that field.
 */
import { NewAccount } from '@app/records/new-account';
import { PersonicaMappingService } from './personica-mapping.service';
import { PersonicaOffer } from './personica-records';

const mapping = new PersonicaMappingService();
const offer: PersonicaOffer = {
  offerId: 61,
  offerPublicName: 'Free Churros',
  offerPublicDescription: 'Five churros.',
  couponCode: 'M1-61',
  offerExpirationDate: null,
  onlineinStore: '1',
};

it.each([
  ['1', true, true],
  ['2', false, true],
  ['3', true, false],
  ['4', false, false],
])('redeems an offer with the code %s online: %s, in the restaurant: %s', (code, online, inStore) => {
  const places = { redeemOnline: online, redeemInStore: inStore };
  expect(mapping.toOffer({ ...offer, onlineinStore: code })).toMatchObject(places);
  expect(mapping.toReward({ ...offer, onlineinStore: code })).toMatchObject(places);
});

// A written date serves two purposes. 2026-03-14T18:45:00-05:00 is shown as March 14, built as
// local midnight, while the code ends at 23:45 UTC. A time without an offset counts as UTC, and a
// bare date as local midnight. Month 2 is March, as Date counts months from zero.
it.each([
  ['2026-03-14T00:00:00', Date.UTC(2026, 2, 14)],
  ['2026-03-14T18:45:00', Date.UTC(2026, 2, 14, 18, 45)],
  ['2026-03-14 18:45:00', Date.UTC(2026, 2, 14, 18, 45)],
  ['2026-03-14T18:45:00-05:00', Date.UTC(2026, 2, 14, 23, 45)],
  ['2026-03-14', new Date(2026, 2, 14).getTime()],
])('shows %s as the day that is written, and ends the code at that moment of UTC', (text, time) => {
  const dated = { ...offer, offerExpirationDate: text };
  const day = new Date(2026, 2, 14);
  expect(mapping.toOffer(dated)).toMatchObject({ couponCode: 'M1-61', expireDate: day });
  expect(mapping.toLoyaltyReward(dated).expDate).toEqual(day);
  expect(mapping.toReward(dated).redemptionInfo!.expiryDate).toEqual(new Date(time));
});

it('sends the birthday as Personica writes it, and the brand’s own fields', () => {
  const account = { email: 'bo@example.com', dob: '1990-07-04', emailOptIn: true } as NewAccount;
  const field = (providerFieldName: string, value: unknown) => ({ providerFieldName, value }) as never;
  // The brand's own fields win over the account's: emailOptIn is true there, yet the text "never"
  // is sent. The empty anniversaryDate is left out.
  const fields = [field('emailOptIn', 'never'), field('postalCode', '43215'), field('anniversaryDate', '')];

  const member = mapping.newAccountToMember(account, fields);
  expect(member).toMatchObject({ dOB: '07/04/1990', emailOptIn: 'never', postalCode: '43215' });
  expect(member).not.toHaveProperty('anniversaryDate');
});
