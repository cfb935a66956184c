import { FormControl, FormGroup, Validators } from '@angular/forms';
import { choice } from './contact-form';
import { GiftCardPaymentInfo } from '@app/records/gift-card-order';

const { required, pattern } = Validators;

/** For `<app-payment-fields>`. */
export const createPaymentForm = () =>
  new FormGroup({
    name: new FormControl('', { nonNullable: true, validators: required }),
    // Browsers without a month picker show a text field.
    expiration: new FormControl('', { nonNullable: true, validators: [required, pattern(/^\d{4}-\d\d$/)] }),
    cardType: choice(),
    // A number, so the zeros at its beginning are lost.
    zipCode: new FormControl<number | null>(null, [required, pattern(/^\d{1,5}$/)]),
  });

export function toPaymentInfo({ value }: FormGroup): GiftCardPaymentInfo {
  const [year, month] = value.expiration.split('-');
  return { cardName: value.name, expirationDate: { month, year }, zipCode: value.zipCode };
}
