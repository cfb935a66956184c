import { formatDate } from '@angular/common';
import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, Validators } from '@angular/forms';
import { isOldEnough, readBirthday } from '@app/core/forms/birthday';
import { birthdayValidator, passwordMatchValidator, passwordValidator } from '@app/core/forms/validators';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { NewAccount } from '@app/records/new-account';
import { LoyaltyLocation } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { additionalControls, answersOf } from './additional-fields.component';

/** What a guest tells to become a member, besides name, e-mail address and phone number. */
@Injectable()
export class NewMemberForm {
  private readonly slice = inject(AppStore).selectSignal(({ user }) => user);
  /** Where new members can say which restaurant they like best. */
  readonly loyaltyLocations = computed(() => this.slice().loyaltyLocations ?? []);

  readonly form = inject(NonNullableFormBuilder).group(
    {
      /** Disabled where the brand has no use for it. */
      birthday: ['', [Validators.required, birthdayValidator]],
      favoriteLocation: null as LoyaltyLocation | null,
      password: ['', [Validators.required, passwordValidator]],
      password2: ['', [Validators.required, passwordValidator]],
      emailOptIn: true,
      smsOptIn: true,
      additionalFields: additionalControls(),
    },
    { validators: passwordMatchValidator('password', 'password2') },
  );

  constructor() {
    const { favoriteLocation } = this.form.controls;
    // Without restaurants to choose from there is no question.
    inject(AppStore)
      .select(({ user }) => !!user.loyaltyLocations?.length)
      .pipe(takeUntilDestroyed())
      .subscribe((hasChoice) => {
        favoriteLocation.setValidators(hasChoice ? Validators.required : null);
        favoriteLocation.updateValueAndValidity();
      });
  }

  /** A birthday that can't be read is for its own validator. */
  get isOldEnough(): boolean {
    const birthday = this.readBirthday();
    return !birthday || isOldEnough(birthday);
  }

  /** The guest stays one. */
  forget(): void {
    this.form.reset();
  }

  /** The account with the brand's own fields, from a form without faults. */
  toAccount(contact: {
    firstName: string;
    lastName: string;
    emailAddress: string;
    phoneNumber: string;
  }): [NewAccount, AdditionalUserField[]] {
    const birthday = this.readBirthday();
    const { password, emailOptIn, smsOptIn, favoriteLocation } = this.form.getRawValue();
    return [
      {
        email: contact.emailAddress,
        ...(birthday && { dob: formatDate(birthday, 'yyyy-MM-dd', 'en-US') }),
        firstName: contact.firstName.trim(),
        lastName: contact.lastName.trim(),
        password,
        phone: contact.phoneNumber,
        emailOptIn,
        smsOptIn,
        ...(this.loyaltyLocations().length && { favoriteLocation }),
      },
      answersOf(this.slice().additionalUserFields, this.form.controls.additionalFields),
    ];
  }

  private readBirthday(): Date | null {
    const { enabled, value } = this.form.controls.birthday;
    return enabled ? readBirthday(value) : null;
  }
}
