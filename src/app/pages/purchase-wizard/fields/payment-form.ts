import { AbstractControl, FormControl, FormGroup, ValidationErrors, Validators } from '@angular/forms';
import { fullDate } from '@app/core/forms/typed-date';
import { requiredText } from '@app/core/forms/validators';
import { DateTime } from '@app/core/time/date-time';
import { choice } from './contact-form';
import { GiftCardPaymentInfo } from '@app/records/gift-card-order';

const { required, pattern } = Validators;

export const thisMonth = () => new DateTime(new Date()).format('yyyy-MM');

/** For `<app-payment-fields>`. */
export const createPaymentForm = () =>
  new FormGroup({
    name: requiredText(),
    expiration: new FormControl('', { nonNullable: true, validators: [required, notExpired] }),
    cardType: choice(),
    // A number, so the zeros at its beginning are lost.
    zipCode: new FormControl<number | null>(null, [required, pattern(/^\d{1,5}$/)]),
  });

/**
 * The month as a month picker has it, "2035-12". Browsers without one show a text field, where the guest or the
 * browser writes it as on the card: "12/35" or "12/2035". Null if the text is no month.
 */
function readMonth(text: string): string | null {
  const digits = fullDate(text).replace(/\D/g, '');
  const [, month, year] = /^(0[1-9]|1[0-2])(?:20)?(\d\d)$/.exec(digits) ?? [];
  if (month) return `20${year}-${month}`;
  return /^20\d\d-(0[1-9]|1[0-2])$/.test(text) ? text : null;
}

function notExpired({ value }: AbstractControl<string>): ValidationErrors | null {
  const month = readMonth(value);
  if (!month) return value ? { pattern: true } : null;
  return month < thisMonth() ? { min: true } : null;
}

export function toPaymentInfo({ value }: FormGroup): GiftCardPaymentInfo {
  const [year, month] = (readMonth(value.expiration) ?? '').split('-');
  return { cardName: value.name, expirationDate: { month, year }, zipCode: value.zipCode };
}
