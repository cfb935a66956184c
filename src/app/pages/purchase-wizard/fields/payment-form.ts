import { FormControl, FormGroup, Validators } from '@angular/forms';
import { notBefore, requiredText } from '@app/core/forms/validators';
import { DateTime } from '@app/core/time/date-time';
import { choice } from './contact-form';
import { GiftCardPaymentInfo } from '@app/records/gift-card-order';

const { required, pattern } = Validators;

export const thisMonth = () => new DateTime(new Date()).format('yyyy-MM');

/** For `<app-payment-fields>`. */
export const createPaymentForm = () =>
  new FormGroup({
    name: requiredText(),
    // Browsers without a month picker show a text field.
    expiration: new FormControl('', {
      nonNullable: true,
      validators: [required, pattern(/^\d{4}-\d\d$/), notBefore(thisMonth())],
    }),
    cardType: choice(),
    // A number, so the zeros at its beginning are lost.
    zipCode: new FormControl<number | null>(null, [required, pattern(/^\d{1,5}$/)]),
  });

export function toPaymentInfo({ value }: FormGroup): GiftCardPaymentInfo {
  const [year, month] = value.expiration.split('-');
  return { cardName: value.name, expirationDate: { month, year }, zipCode: value.zipCode };
}
