/*
 * Builds the form for a card's amount and reads the typed text as a number. The range validator
 * calls the same parser, so text that is no amount fails with `valueRange`, just as a number
 * beyond the limits does.
 */
import { AbstractControl, FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { plainAmount } from '@app/core/forms/typed-amount';
import { GiftCardSaleConfig } from '@app/records/gift-card-sale-config';

export type AmountForm = ReturnType<typeof createAmountForm>;

/** For `<app-amount-fields>`. Without limits in the sale configuration any number is valid. */
export const createAmountForm = (saleConfig: () => GiftCardSaleConfig | null | undefined) =>
  new FormGroup({
    value: new FormControl<string | number | null>(null, [
      Validators.required,
      valueRangeValidator(saleConfig),
    ]),
  });

function valueRangeValidator(saleConfig: () => GiftCardSaleConfig | null | undefined): ValidatorFn {
  return ({ value }: AbstractControl) => {
    const amount = toAmount(value);
    // Read at each validation, so limits that arrive after the form was made count from the next
    // one on.
    const { lowerLimit, upperLimit } = saleConfig()?.cardValues ?? {};
    // The limits themselves are valid. A missing limit, and also 0 or an empty one, leaves that
    // side open.
    const isInRange =
      amount !== null && amount >= Number(lowerLimit || 0) && amount <= Number(upperLimit || Infinity);
    return isInRange ? null : { valueRange: true };
  };
}

/** Null if the text is anything but dollars and cents. */
export function toAmount(value: string | number | null): number | null {
  const text = plainAmount(String(value ?? ''));
  return /^(\d+\.?\d{0,2}|\.\d{1,2})$/.test(text) ? Number(text) : null;
}
