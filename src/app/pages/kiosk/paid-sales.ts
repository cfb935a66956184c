import { PinPadSaleResult } from '@app/integrations/records/pin-pad-sale-result';

/** What a guest has paid for a basket. */
export interface PaidSale extends PinPadSaleResult {
  basketID: string;
  totalCents: number;
  /** "charging": the card reader has not confirmed it yet. "placing": the restaurant may have the order. */
  stage: 'charging' | 'paid' | 'placing';
}

const keptKey = 'paidKioskSale';
const owedKey = 'owedKioskSales';

/** What guests have paid without getting anything yet. A kiosk that loses its power remembers it. */
export const paidSales = {
  /** Waits for its order. */
  kept: () => read<PaidSale | null>(keptKey, null),
  keep: (sale: PaidSale) => write(keptKey, sale),
  forget: () => localStorage.removeItem(keptKey),

  /** Have to be given back. */
  owed: () => read<PaidSale[]>(owedKey, []),
  owe: (sale: PaidSale) => write(owedKey, [...withoutSale(sale), sale]),
  settle: (sale: PaidSale) => write(owedKey, withoutSale(sale)),
};

/** Card readers may count their payments from the start again, so the number alone doesn't tell them apart. */
function withoutSale(sale: PaidSale): PaidSale[] {
  return paidSales.owed().filter(({ id, basketID }) => id !== sale.id || basketID !== sale.basketID);
}

function read<T>(key: string, otherwise: T): T {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null') ?? otherwise;
  } catch {
    return otherwise;
  }
}

function write(key: string, value: object): void {
  localStorage.setItem(key, JSON.stringify(value));
}
