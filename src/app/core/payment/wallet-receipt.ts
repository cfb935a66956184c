import { WalletReceipt, WalletUpdate } from '@app/core/platform/olo-pay-library';
import { Order } from '@app/integrations/records/order';

/** What a wallet in the browser opens with. */
export function toWalletReceipt(order: Order): WalletReceipt {
  return {
    options: {
      country: 'US',
      ...toWalletUpdate(order),
      requestPayerName: true,
      requestPayerEmail: false,
    },
    style: { type: 'default', theme: 'dark', height: '38px' },
  };
}

export function toWalletUpdate(order: Order): WalletUpdate {
  const line = (label: string, cents: number) => ({ label, amount: Math.round(cents) });
  const deliveryCents = order.deliveryFee?.feeCents ?? 0;
  return {
    currency: 'usd',
    total: line(`Pay ${order.location.name}`, order.totalCents),
    displayItems: [
      ...(deliveryCents > 0 ? [line('Delivery Charge', deliveryCents)] : []),
      line('Subtotal', order.subTotalCents),
      line('Tip', order.tipCents),
    ],
  };
}
