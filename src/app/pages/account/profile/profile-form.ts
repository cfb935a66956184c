import { formatDate } from '@angular/common';
import { Injectable, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ValidatorFn, Validators } from '@angular/forms';
import { isOldEnough, latestBirthday, readBirthday } from '@app/core/forms/birthday';
import { birthdayValidator, nameValidator, phoneValidator, requiredText } from '@app/core/forms/validators';
import { UserService } from '@app/core/providers/user.service';
import { AdditionalUserField } from '@app/records/additional-user-field';
import { LoyaltyLocation, User } from '@app/records/user';
import { AppStore } from '@app/actions/app-store';
import { additionalControls, answersOf } from '@app/pages/account/sign-in/additional-fields.component';

/** Applies the rule only to a changed value, so that a stored one never blocks the save. */
const onceChanged =
  (rule: ValidatorFn): ValidatorFn =>
  (control) =>
    control.dirty ? rule(control) : null;

/** The form for a member's data. New data from the vendor never overwrites a changed field. */
@Injectable()
export class ProfileForm {
  private readonly store = inject(AppStore);
  private readonly vendor = inject(UserService).facts();
  /** False if there is no loyalty program, since no other vendor stores birthdays. */
  readonly needsBirthday = this.store.snapshot.app.vendorSetup?.loyalty_provider !== 'none';

  readonly form = inject(NonNullableFormBuilder).group({
    phone: ['', [Validators.required, onceChanged(phoneValidator)]],
    firstname: requiredText(nameValidator),
    lastname: requiredText(nameValidator),
    username: [
      { value: '', disabled: !this.vendor.fixesPhoneNumber },
      [Validators.required, onceChanged(Validators.email)],
    ],
    birthday: [
      { value: '', disabled: !this.vendor.updatesBirthday },
      [birthdayValidator, ...(this.needsBirthday ? [Validators.required] : [])],
    ],
    emailOpt: true,
    smsOpt: false,
    favoriteLocation: [null as LoyaltyLocation | null, onceChanged(Validators.required)],
  });
  readonly additionalFields = additionalControls({ disabled: !this.vendor.updatesBrandFields });

  constructor() {
    this.store
      .select(({ user }) => user.user)
      .pipe(takeUntilDestroyed())
      .subscribe((user) => user && this.show(user));
  }

  get isOldEnough(): boolean {
    const birthday = readBirthday(this.form.getRawValue().birthday);
    return !birthday || isOldEnough(birthday);
  }

  /** The member's data and the brand's own fields, for the vendor. Call it only if the form is valid. */
  toUser(): [User, AdditionalUserField[]] {
    const { user, loyaltyLocations, additionalUserFields } = this.store.snapshot.user;
    const answers = this.form.getRawValue();
    const { emailOpt, smsOpt } = this.form.controls;
    const birthday = readBirthday(answers.birthday);
    return [
      {
        userID: user!.userID,
        isGuest: false,
        firstName: answers.firstname.trim(),
        lastName: answers.lastname.trim(),
        phoneNumber: answers.phone,
        email: answers.username,
        // Not every vendor tells what the member chose, and the boxes must not decide it anew.
        emailOptIn: emailOpt.dirty ? answers.emailOpt : user!.emailOptIn,
        sMSOptIn: smsOpt.dirty ? answers.smsOpt : user!.sMSOptIn,
        pushOptIn: false,
        birthday,
        ...(loyaltyLocations && { favoriteLocation: answers.favoriteLocation }),
      },
      answersOf(additionalUserFields, this.additionalFields),
    ];
  }

  /** Lets new data from the vendor fill the fields again, except those that were changed during the save. */
  markAsSaved(saved: Record<string, unknown>): void {
    for (const [name, control] of Object.entries(this.form.controls)) {
      if (control.value === saved[name]) control.markAsPristine();
    }
    this.additionalFields.markAsPristine();
  }

  private show(user: User): void {
    const stored = {
      phone: user.phoneNumber ?? '',
      firstname: user.firstName ?? '',
      lastname: user.lastName ?? '',
      username: user.email ?? '',
      birthday: user.birthday ? formatDate(user.birthday, 'MMddyyyy', 'en-US') : '',
      emailOpt: user.emailOptIn ?? true,
      smsOpt: user.sMSOptIn ?? this.form.controls.smsOpt.value,
      favoriteLocation: user.favoriteLocation ?? null,
    };
    const unchanged = Object.entries(stored).filter(([name]) => this.form.get(name)!.pristine);
    this.form.patchValue(Object.fromEntries(unchanged));
    for (const [name, control] of Object.entries(this.additionalFields.controls)) {
      const value = user.providerSpecificFields?.[name];
      if (control.pristine && value !== undefined && value !== null) control.setValue(String(value));
    }
    // Members keep the one that names them to the vendor. Who lacks it can't order, and has to add it.
    const fixed = this.vendor.fixesPhoneNumber ? 'phone' : 'username';
    if (stored[fixed]) this.form.controls[fixed].disable();
    else this.form.controls[fixed].enable();
    // A member who is old enough can't change the birthday any more.
    const { birthday } = this.form.controls;
    if (user.birthday && user.birthday < startOfDay(latestBirthday()) && birthday.pristine)
      birthday.disable();
  }
}

function startOfDay(date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}
