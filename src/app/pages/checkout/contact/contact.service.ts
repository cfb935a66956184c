import { formatDate } from '@angular/common';
import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AbstractControl, FormControl, FormRecord, NonNullableFormBuilder, Validators } from '@angular/forms';
import { isOldEnough, readBirthday } from '@app/core/forms/birthday';
import {
  birthdayValidator,
  nameValidator,
  passwordMatchValidator,
  passwordValidator,
  phoneValidator,
} from '@app/core/forms/validators';
import { ModeService } from '@app/core/mode/mode.service';
import { ErrorService } from '@app/core/texts/error.service';
import { Failure } from '@app/core/texts/vendor-failure';
import { NewAccount } from '@app/integrations/records/new-account';
import { ProviderError } from '@app/integrations/records/provider-error';
import { LoyaltyLocation } from '@app/integrations/records/user';
import { AppStore } from '@app/store/catalogue/app-store';
import { CreateAccount } from '@app/store/catalogue/user.actions';
import { firstValueFrom } from 'rxjs';

const incomplete = 'Please fill out all contact info';

/** Who orders: a member, or a guest who can become one with the order. */
@Injectable()
export class ContactService {
  private readonly store = inject(AppStore);
  private readonly mode = inject(ModeService);
  private readonly errorService = inject(ErrorService);

  readonly userForm = inject(NonNullableFormBuilder).group(
    {
      firstName: ['', [Validators.required, nameValidator]],
      lastName: ['', [Validators.required, nameValidator]],
      emailAddress: ['', [Validators.required, Validators.email]],
      phoneNumber: ['', [Validators.required, phoneValidator]],
      guestOptIn: false,
      signUpOptIn: false,
      password: '',
      password2: '',
      birthday: '',
      emailOptIn: true,
      smsOptIn: true,
      favoriteLocation: null as LoyaltyLocation | null,
    },
    { validators: passwordMatchValidator('password', 'password2') },
  );
  /** What the brand wants to know of new members besides, by the provider's names of the fields. */
  readonly additionalFieldsForm = new FormRecord<FormControl<string>>({});

  private readonly slice = this.store.selectSignal(({ user }) => user);
  /** Null for guests. */
  readonly displayUser = computed(() => {
    const { user } = this.slice();
    return user && !user.isGuest ? user : null;
  });
  readonly additionalUserFields = computed(() => this.slice().additionalUserFields);
  /** Where new members can say which restaurant they like best. */
  readonly loyaltyLocations = computed(() => this.slice().loyaltyLocations ?? []);

  constructor() {
    const { signUpOptIn, guestOptIn } = this.userForm.controls;
    this.store
      .whenSet(({ app }) => app.mainSettings)
      .pipe(takeUntilDestroyed())
      .subscribe((settings) => {
        guestOptIn.setValue(!!settings.auto_select_email_opt_in);
        signUpOptIn.setValue(!!(settings.auto_select_sign_up && settings.checkout_user_sign_up));
      });
    this.store
      .select(({ user }) => user.additionalUserFields)
      .pipe(takeUntilDestroyed())
      .subscribe((fields) => {
        for (const { providerFieldName, required } of fields) {
          const validators = required ? Validators.required : null;
          this.additionalFieldsForm.addControl(
            providerFieldName,
            new FormControl('', { nonNullable: true, validators }),
          );
        }
      });
    // Restaurants to choose from can arrive after the choice to sign up.
    this.store
      .select(({ user }) => user.loyaltyLocations)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.setSignUpRules());
    signUpOptIn.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.setSignUpRules());
    this.followUser();
  }

  /** A member's own data go before what stands in the form. At a table, its number is the last name. */
  get contact() {
    const form = this.userForm.getRawValue();
    const member = this.displayUser();
    const isAtTable = this.mode.mode === 'tableside';
    const firstName = member?.firstName || form.firstName;
    return {
      firstName: firstName || (isAtTable && sessionStorage.getItem('tablesideGuest')) || '',
      lastName: isAtTable
        ? `Table#: ${sessionStorage.getItem('tablenumber')}`
        : member?.lastName || form.lastName,
      emailAddress: member?.email || form.emailAddress,
      phoneNumber: member?.phoneNumber || form.phoneNumber,
      guestOptIn: form.guestOptIn,
    };
  }

  /** Throws what the guest has to mend, and lets the fields name it, too. */
  check(): void {
    const { mode } = this.mode;
    if (mode === 'kiosk' || (this.displayUser() && mode !== 'tableside')) return;

    const { userForm, additionalFieldsForm } = this;
    const { signUpOptIn, password, password2, birthday } = userForm.getRawValue();
    userForm.markAllAsTouched();
    if (mode === 'tableside') {
      this.checkAtTable();
      return;
    }
    if (signUpOptIn) additionalFieldsForm.markAllAsTouched();
    if (signUpOptIn && password !== password2) throw new ProviderError('Passwords do not match');
    if (userForm.invalid || (signUpOptIn && additionalFieldsForm.invalid)) {
      throw new ProviderError(incomplete);
    }
    if (signUpOptIn && !isOldEnough(readBirthday(birthday)!)) {
      throw new ProviderError('You must be 13 or older to create an account');
    }
  }

  /** Makes a member of a guest who wants to be one. */
  async signUp(): Promise<void> {
    if (this.displayUser() || !this.userForm.value.signUpOptIn || this.mode.mode === 'tableside') return;

    const form = this.userForm.getRawValue();
    const account: NewAccount = {
      email: form.emailAddress,
      dob: formatDate(readBirthday(form.birthday)!, 'yyyy-MM-dd', 'en-US'),
      firstName: form.firstName,
      lastName: form.lastName,
      password: form.password,
      phone: form.phoneNumber,
      emailOptIn: form.emailOptIn,
      smsOptIn: form.smsOptIn,
      ...(this.loyaltyLocations().length && { favoriteLocation: form.favoriteLocation }),
    };
    const answers = this.additionalFieldsForm.getRawValue();
    const fields = this.additionalUserFields().map((field) => ({
      ...field,
      value: answers[field.providerFieldName],
    }));
    try {
      await firstValueFrom(this.store.dispatch(new CreateAccount(account, fields)));
    } catch (failure) {
      throw new ProviderError(this.errorService.registerError(failure as Failure), { cause: failure });
    }
  }

  private checkAtTable(): void {
    const { emailAddress, phoneNumber } = this.userForm.controls;
    const isNeeded = !this.displayUser() && this.store.snapshot.app.vendorSetup?.order_provider === 'olo';
    if (isNeeded && (emailAddress.invalid || phoneNumber.invalid)) throw new ProviderError(incomplete);
    const { contact } = this;
    if (!contact.firstName) throw new ProviderError('Please enter your name');
    if (!contact.emailAddress) throw new ProviderError('Please enter your email');
    if (!contact.phoneNumber) throw new ProviderError('Please enter your phone number');
  }

  /** Only new members need these. */
  private setSignUpRules(): void {
    const { signUpOptIn, password, password2, birthday, favoriteLocation } = this.userForm.controls;
    const set = (control: AbstractControl, isNeeded: boolean, ...rules: (typeof passwordValidator)[]) => {
      control.setValidators(isNeeded ? [Validators.required, ...rules] : null);
      if (!signUpOptIn.value) control.reset();
      control.updateValueAndValidity();
    };
    set(password, signUpOptIn.value, passwordValidator);
    set(password2, signUpOptIn.value, passwordValidator);
    set(birthday, signUpOptIn.value, birthdayValidator);
    set(favoriteLocation, signUpOptIn.value && this.loyaltyLocations().length > 0);
  }

  /** What belongs to a member leaves the form with the sign-out. What a guest has typed stays. */
  private followUser(): void {
    let isMembers = false;
    this.store
      .select(({ user }) => user.user)
      .pipe(takeUntilDestroyed())
      .subscribe((user) => {
        if (user && !user.isGuest) {
          isMembers = true;
          this.userForm.patchValue({
            firstName: user.firstName ?? '',
            lastName: user.lastName ?? '',
            emailAddress: user.email ?? '',
            phoneNumber: user.phoneNumber ?? '',
            signUpOptIn: false,
          });
        } else if (isMembers) {
          isMembers = false;
          this.userForm.reset();
        }
      });
  }
}
