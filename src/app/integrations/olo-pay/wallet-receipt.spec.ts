/*
 * Checks the sums, currency and labels that a wallet is given for an order, all in cents.
 */
import { Order } from '@app/records/order';
import { toWalletReceipt } from './wallet-receipt';

const order = { location: { name: 'Riverside' }, totalCents: 2865, subTotalCents: 2000, tipCents: 300 };

// A missing fee and a fee of zero both leave out the delivery line.
it.each([
  [null, []],
  [{ feeCents: 0 }, []],
  [{ feeCents: 399 }, [{ label: 'Delivery Charge', amount: 399 }]],
])('a wallet shows the sums, with the delivery fee %j', (deliveryFee, fees) => {
  expect(toWalletReceipt({ ...order, deliveryFee } as Order).options).toMatchObject({
    total: { label: 'Pay Riverside', amount: 2865 },
    displayItems: [...fees, { label: 'Subtotal', amount: 2000 }, { label: 'Tip', amount: 300 }],
  });
});

// Only the currency follows the restaurant's address; `country` stays "US" for a Canadian one too.
it.each([
  ['US', 'usd'],
  ['CA', 'cad'],
])('a wallet asks for the money of the restaurant’s country (%s)', (country, currency) => {
  const location = { ...order.location, address: { country } };
  expect(toWalletReceipt({ ...order, location } as Order).options).toMatchObject({ country: 'US', currency });
});

// Of 2865 cents, 865 are left to pay, so the last line takes off the 2000 that are already
// covered.
it('asks the wallet only for what gift cards leave', () => {
  const { total, displayItems } = toWalletReceipt(order as Order, 865).options;
  expect(total.amount).toBe(865);
  expect(displayItems.at(-1)).toEqual({ label: 'Applied Balance', amount: -2000 });
});
