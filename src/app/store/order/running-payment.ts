import { Order } from '@app/integrations/records/order';

const key = 'paidBasket';

/** Survives a reload, so that a basket that was being paid is followed up. */
export const runningPayment = {
  begin: ({ orderID }: Order) => sessionStorage.setItem(key, orderID),
  isFor: ({ orderID }: Order) => sessionStorage.getItem(key) === orderID,
  end: () => sessionStorage.removeItem(key),
};
