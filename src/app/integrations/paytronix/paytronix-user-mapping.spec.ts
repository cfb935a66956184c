/*
 * Checks that `infoToUser` uses the remembered card only for the account that it belongs to.
 */
import { remembered } from '@app/core/storage/remembered';
import { PaytronixAccount, PaytronixGuest } from './paytronix-records';
import { infoToUser } from './paytronix-user-mapping';

it.each([
  [1, '6000'],
  [2, null],
])('a member without a card in the record keeps her own, but gets nobody else’s', (accountID, cardNumber) => {
  remembered.paytronixAccountID.set('1');
  remembered.paytronixCardNumber.set('6000');
  // Account 1 is the remembered one and keeps `6000`. Account 2 differs, so the card is cleared.
  const guest = { accountIds: [accountID], fields: {} } as PaytronixGuest;
  expect(infoToUser(guest, {} as PaytronixAccount, [])).toMatchObject({
    userID: `${accountID}`,
    cardNumber,
    userAsBarcode: cardNumber,
  });
});
