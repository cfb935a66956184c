import { Order } from '@app/records/order';

/** The data of a placed order for the brand's tag manager. */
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
