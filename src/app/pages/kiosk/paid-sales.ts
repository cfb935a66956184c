import { remembered } from '@app/core/storage/remembered';
import { PaidSale } from '@app/integrations/records/paid-sale';

/** What guests have paid without getting anything yet. A kiosk that loses its power remembers it. */
export const paidSales = {
  /** Waits for its order. */
  kept: () => remembered.paidSale.get(),
  keep: (sale: PaidSale) => remembered.paidSale.set(sale),
  forget: () => remembered.paidSale.clear(),

  /** Have to be given back. */
  owed: () => remembered.owedSales.get() ?? [],
  owe: (sale: PaidSale) => remembered.owedSales.set([...withoutSale(sale), sale]),
  settle: (sale: PaidSale) => remembered.owedSales.set(withoutSale(sale)),
};

/** Card readers may count their payments from the start again, so the number alone doesn't tell them apart. */
function withoutSale(sale: PaidSale): PaidSale[] {
  return paidSales.owed().filter(({ id, basketID }) => id !== sale.id || basketID !== sale.basketID);
}
