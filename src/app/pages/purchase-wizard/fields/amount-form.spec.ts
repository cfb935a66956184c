/*
 * Runs the amount control against inputs it must accept and inputs it must refuse: with limits,
 * with an empty `cardValues` and with no configuration at all.
 */
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';
import { createAmountForm } from './amount-form';

const limited = { cardValues: { lowerLimit: 10, upperLimit: 500 } } as GiftCardSaleConfig;

it.each([
  [
    limited,
    ['10', 25, '500', ' 99.5 ', '99,50', '$ 25,00 '],
    ['9.99', '500.01', 'ten', '25 dollars', '10.999', '-20', '', null],
  ],
  [{ cardValues: {} } as GiftCardSaleConfig, ['1', 5000], ['ten', '']],
  [null, ['1', 5000], ['ten', '']],
])('takes dollars and cents within the limits', (saleConfig, valid, invalid) => {
  const { value } = createAmountForm(() => saleConfig).controls;
  const accepts = (amount: string | number | null) => {
    value.setValue(amount);
    return value.valid;
  };
  // Filtering keeps the accepted entries, so a failure prints exactly which inputs were judged
  // wrongly.
  expect(valid.filter(accepts)).toEqual(valid);
  expect(invalid.filter(accepts)).toEqual([]);
});
