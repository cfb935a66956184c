import { WalletReceipt, WalletUpdate } from './olo-pay-library';
import { currencyOf } from '@app/records/location';
import { Order } from '@app/records/order';

/**
 * The order as a wallet in the browser shows it. `restCents` is the amount left to pay after gift cards and
 * the like.
 */
export function toWalletReceipt(order: Order, restCents = order.totalCents): WalletReceipt {
  return {
    options: {
      // The vendor's account is there, wherever the restaurant is.
      country: 'US',
      ...toWalletUpdate(order, restCents),
      requestPayerName: true,
      requestPayerEmail: false,
    },
    style: { type: 'default', theme: 'dark', height: '38px' },
  };
}

export function toWalletUpdate(order: Order, restCents = order.totalCents): WalletUpdate {
  const line = (label: string, cents: number) => ({ label, amount: Math.round(cents) });
  const coveredCents = order.totalCents - restCents;
  const deliveryCents = order.deliveryFee?.feeCents ?? 0;
  return {
    currency: currencyOf(order.location).toLowerCase(),
    total: line(`Pay ${order.location.name}`, restCents),
    displayItems: [
      ...(deliveryCents > 0 ? [line('Delivery Charge', deliveryCents)] : []),
      line('Subtotal', order.subTotalCents),
      line('Tip', order.tipCents),
      ...(coveredCents > 0 ? [line('Applied Balance', -coveredCents)] : []),
    ],
  };
}
