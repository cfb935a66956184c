/*
 * Checks that the lines of the summary and its total agree for a bowl of $10.00. Each case builds
 * option groups, has priceOf work out the price from the selected options, and compares the texts
 * of the list with it.
 */
import { TestBed } from '@angular/core/testing';
import { Option, OptionGroup, Product } from '@app/records/product';
import { getSelectedOptions } from '@app/pages/ordering/customize/rules/chosen-options';
import { priceOf } from '@app/pages/ordering/customize/rules/price';
import { startApp } from '@testing/start-app';
import { CustomizeProductSummaryComponent } from './customize-product-summary.component';

/**
 * Chosen and charged with $1.00 unless `more` says otherwise.
 */
const option = (name: string, more: Partial<Option> = {}) => {
  const chosen: Partial<Option> = {
    optionID: name,
    name,
    addedCents: 100,
    isSelected: true,
    optionGroups: [],
  };
  return { ...chosen, ...more } as Option;
};
const group = (...options: Option[]) => ({ options }) as OptionGroup;

const salsa = option('Salsa', { quantity: 2 });
const left = option('Left', { addedCents: 50 });
const ham = option('Ham - Left', { additionalOptions: [left] });
/**
 * This group is used twice, nested in the topping and as a group of its own, yet its half must be
 * listed and charged once.
 */
const halves = { ...group(ham), displayType: 'half-and-half' as const };
const topping = option('ham-combined', { name: 'Ham', addedCents: 0, quantity: 2, optionGroups: [halves] });
const off = { isInverted: true, isSelected: false };

// Salsa costs 2 × $1.00, counted once although it is in two groups, or $1.00 if options are
// charged once. The half topping adds 2 × $1.00 for the ham and $0.50 for the side, which gives
// $12.50. Oil that was taken off changes no price and gets no line, and an egg that stays on is
// listed without its price.
it.each<[string, OptionGroup[], boolean, string[]]>([
  ['an option in two groups', [group(salsa), group(salsa)], false, ['2 Salsa $2.00', 'Total $12.00']],
  ['options that are charged once', [group(salsa)], true, ['2 Salsa $1.00', 'Total $11.00']],
  [
    'half a topping',
    [group(topping), halves],
    false,
    ['2 Ham', '2 Ham - Left $2.00', 'Left $0.50', 'Total $12.50'],
  ],
  [
    'what was taken off',
    [group(option('Egg', { ...off, addedCents: -50 }), option('Oil', { ...off, addedCents: 0 }))],
    false,
    ['No Egg -$0.50', 'Total $9.50'],
  ],
  ['what stays on', [group(option('Egg', { isInverted: true }))], false, ['Egg', 'Total $10.00']],
])('lists %s so that the lines add up', async (_case, optionGroups, chargesOptionsOnce, expected) => {
  await startApp();
  const product = { name: 'Bowl', priceCents: 1000 } as Product;
  const adjustedPrice = priceOf(product, getSelectedOptions(optionGroups), chargesOptionsOnce);
  const fixture = TestBed.createComponent(CustomizeProductSummaryComponent);
  const inputs = { product, optionGroups, adjustedPrice, chargesOptionsOnce };
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  await fixture.whenStable();
  const texts = [...(fixture.nativeElement as HTMLElement).querySelectorAll('li')].map(({ textContent }) =>
    textContent.replace(/\s+/g, ' ').trim(),
  );
  // The first entry of the list is left out of the comparison.
  expect(texts.slice(1)).toEqual(expected);
});
