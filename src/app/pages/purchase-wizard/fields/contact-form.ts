import { FormControl, FormGroup, ValidatorFn, Validators } from '@angular/forms';
import { notBlank } from '@app/core/forms/validators';
import { GiftCardBillingInfo } from '@app/records/gift-card-order';

type Moment = 'blur' | 'change';

const { required, minLength, email } = Validators;
const text = (validators: ValidatorFn[] = [required, notBlank], updateOn?: Moment) =>
  new FormControl('', { nonNullable: true, validators, updateOn });

/** A choice from a list counts at once, also where texts count only when their field is left. */
export const choice = () => text([required], 'change');

/** For `<app-contact-fields>`. `emailCounts` says when the e-mail address does; the other texts follow the group. */
export const contactControls = (emailCounts?: Moment) => ({
  firstName: text(),
  lastName: text(),
  streetAddress: text(),
  suiteNumber: text([]),
  city: text(),
  state: choice(),
  zipCode: text([required, minLength(5)]),
  phoneNumber: text(),
  email: text([required, email], emailCounts),
});

/**
 * For the field that repeats an address, so that no typing mistake sends a gift card to somebody else. The error's key
 * is `mismatch`, whichever of the two is wrong.
 */
export function repetitionOf(address: FormControl<string>): FormControl<string> {
  const isSame = (value: string) => value.toLowerCase() === address.value.toLowerCase();
  const repetition = text([required, ({ value }) => (!value || isSame(value) ? null : { mismatch: true })]);
  address.valueChanges.subscribe(() => {
    if (repetition.value) repetition.markAsTouched();
    repetition.updateValueAndValidity();
  });
  return repetition;
}

export const createBillingForm = (emailCounts: Moment = 'blur') =>
  new FormGroup({ ...contactControls(emailCounts), country: choice() }, { updateOn: 'blur' });

/** For bills and mailed cards. */
export function toContact({ value }: FormGroup): GiftCardBillingInfo {
  const { streetAddress, suiteNumber, city, state, country, zipCode } = value;
  return {
    firstName: value.firstName.trim(),
    lastName: value.lastName.trim(),
    emailAddress: value.email,
    phoneNumber: value.phoneNumber,
    address: { streetAddress, suiteNo: suiteNumber, city, state, country, zipCode },
  };
}

/** The other way round, so that a guest whose card was refused needn't type everything again. */
export function fromContact({ address, emailAddress, ...names }: GiftCardBillingInfo) {
  const { suiteNo, ...place } = address;
  return { ...names, ...place, suiteNumber: suiteNo, email: emailAddress };
}
