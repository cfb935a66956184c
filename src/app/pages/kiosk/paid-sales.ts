import { remembered } from '@app/core/storage/remembered';
import { PaidSale } from '@app/records/paid-sale';

/** Payments whose orders aren't placed. They stay on the device, even if the kiosk loses its power. */
export const paidSales = {
  /** The payment whose order still has to be placed. */
  kept: () => remembered.paidSale.get(),
  keep: (sale: PaidSale) => remembered.paidSale.set(sale),
  forget: () => remembered.paidSale.clear(),

  /** The payments that have to be given back. */
  owed: () => remembered.owedSales.get() ?? [],
  owe: (sale: PaidSale) =>
    remembered.owedSales.set([...withoutSale(sale), { ...sale, owedSince: Date.now() }]),
  settle: (sale: PaidSale) => remembered.owedSales.set(withoutSale(sale)),
};

/** Card readers may restart their numbering, so payments are compared by more than their number. */
function withoutSale(sale: PaidSale): PaidSale[] {
  return paidSales.owed().filter(({ id, basketID }) => id !== sale.id || basketID !== sale.basketID);
}
