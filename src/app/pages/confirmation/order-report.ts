import { Order } from '@app/integrations/records/order';

/** What the brand's tag manager hears of a placed order. */
export function orderReport(order: Order) {
  return {
    event: 'order-confirmation',
    transactionId: order.customerFacingID || order.orderID,
    transactionTotal: order.totalCents / 100,
    transactionTax: order.taxCents / 100,
    transactionProducts: order.items.map(({ name, totalCents, quantity }) => ({
      name,
      sku: name.toLowerCase().trim(),
      price: totalCents / 100,
      quantity,
    })),
  };
}
