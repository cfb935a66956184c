import { Injectable, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder } from '@angular/forms';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { OrderService } from '@app/core/providers/order.service';
import { ErrorService } from '@app/core/messages/error.service';
import { remembered } from '@app/core/storage/remembered';
import { ProviderError } from '@app/records/provider-error';
import { isRefused } from '@app/records/refusal';
import { contactControls } from '@app/pages/account/sign-in/contact-fields.component';
import { NewMemberForm } from '@app/pages/account/sign-in/new-member-form';
import { TableGuestService } from '@app/pages/tableside/table-guest.service';
import { AppStore } from '@app/actions/app-store';
import { CreateAccount, InitializeUser } from '@app/actions/user.actions';
import { Actions, ofActionCompleted } from '@ngxs/store';
import { combineLatest, firstValueFrom } from 'rxjs';
import { GuestChoicesService } from '../guest-choices.service';
import { TypedAnswersService } from '../typed-answers.service';

const incomplete = 'Please fill out all contact info';

/** The person who orders: a member, or a guest who can become one with the order. */
@Injectable()
export class ContactService {
  private readonly store = inject(AppStore);
  private readonly orders = inject(OrderService);
  private readonly mode = inject(ModeService);
  private readonly tableGuest = inject(TableGuestService);
  private readonly errorService = inject(ErrorService);
  private readonly choices = inject(GuestChoicesService);
  private readonly actions = inject(Actions);

  readonly userForm = inject(NonNullableFormBuilder).group({
    ...contactControls(),
    guestOptIn: false,
    signUpOptIn: false,
  });
  private readonly newMember = inject(NewMemberForm);
  /** The guest wants to become a member with this order. */
  readonly wantsToJoin = toSignal(this.userForm.controls.signUpOptIn.valueChanges, { initialValue: false });

  private readonly user = this.store.selectSignal(({ user }) => user.user);
  /** Null for guests. */
  readonly displayUser = computed(() => {
    const user = this.user();
    return user && !user.isGuest ? user : null;
  });

  private readonly app = this.store.selectSignal(({ app }) => app);
  /** Brands without accounts have none to offer. */
  readonly offersSignUp = computed(() => {
    const { mainSettings, vendorSetup } = this.app();
    return !!mainSettings?.checkout_user_sign_up && vendorSetup?.user_provider !== 'none';
  });
  /** New members have a box of their own for their account. */
  readonly offersEmails = computed(
    () => this.hasBoxes && !this.app().mainSettings?.hide_email_opt_in && !this.wantsToJoin(),
  );

  constructor() {
    combineLatest([
      this.store.whenSet(({ app }) => app.mainSettings),
      this.store.whenSet(({ app }) => app.vendorSetup),
    ])
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.preselect());
    this.userForm.patchValue(inject(TypedAnswersService).follow('contact', this.userForm) ?? {});
    this.userForm.controls.signUpOptIn.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((isWanted) => !isWanted && this.newMember.forget());
    this.followUser();
  }

  /**
   * A member's own data take precedence over the form, except for the phone number, which a kiosk has just
   * asked for. At a table, the last name is the table's number.
   */
  get contact() {
    const form = this.userForm.getRawValue();
    const member = this.displayUser();
    const isAtTable = this.mode.mode === 'tableside';
    const firstName = member?.firstName || form.firstName.trim();
    const lastName = member?.lastName || form.lastName.trim();
    return {
      firstName: firstName || this.nameAtTable,
      lastName: isAtTable ? `Table#: ${remembered.tableNumber.get()}` : lastName,
      emailAddress: member?.email || form.emailAddress,
      phoneNumber: (this.mode.mode !== 'kiosk' && member?.phoneNumber) || form.phoneNumber,
      guestOptIn: this.offersEmails() && form.guestOptIn,
    };
  }

  /** If something is missing, marks the fields and throws a message for the guest. */
  check(): void {
    const { mode } = this.mode;
    if (mode === 'kiosk' || (this.displayUser() && mode !== 'tableside')) return;

    this.userForm.markAllAsTouched();
    if (mode === 'tableside') this.checkAtTable();
    else this.checkGuest();
  }

  /** Signs the guest up if they have asked for it. An account is asked for only once. */
  async signUp(): Promise<void> {
    if (!this.isSigningUp) return;
    const [account, additionalFields] = this.newMember.toAccount(this.userForm.getRawValue());
    const goOn = () => this.userForm.patchValue({ signUpOptIn: false, guestOptIn: account.emailOptIn });
    const begun = firstValueFrom(this.actions.pipe(ofActionCompleted(InitializeUser)), {
      defaultValue: null,
    });
    try {
      await this.store.run(new CreateAccount(account, additionalFields));
      goOn();
      if (!this.displayUser()) return;
      // The visit begins anew for a member, and may find out that the basket is gone.
      await begun;
      await this.choices.allMade();
    } catch (failure) {
      if (isRefused(failure, 'joined')) goOn();
      throw new ProviderError(this.errorService.registerError(failure), { cause: failure });
    }
  }

  /** What a guest at a table has typed on the start page. */
  private get nameAtTable(): string {
    return this.mode.mode === 'tableside' ? this.tableGuest.name : '';
  }

  private get isSigningUp(): boolean {
    return this.hasBoxes && this.offersSignUp() && this.wantsToJoin();
  }

  /** Tables and kiosks ask only how to reach the guest. */
  private get hasBoxes(): boolean {
    const { mode } = this.mode;
    return !isAtRestaurant(mode) && !this.displayUser();
  }

  private checkGuest(): void {
    const { form } = this.newMember;
    if (this.isSigningUp) {
      form.markAllAsTouched();
      if (form.hasError('mismatch')) throw new ProviderError('Passwords do not match');
    }
    if (this.userForm.invalid || (this.isSigningUp && form.invalid)) throw new ProviderError(incomplete);
    if (this.isSigningUp && !this.newMember.isOldEnough) {
      throw new ProviderError('You must be 13 or older to create an account');
    }
  }

  private checkAtTable(): void {
    const { emailAddress, phoneNumber } = this.userForm.controls;
    const { needsOnlyNameAtTables } = this.orders.facts();
    const isAsked = !this.displayUser() && !needsOnlyNameAtTables;
    if (isAsked && (emailAddress.invalid || phoneNumber.invalid)) throw new ProviderError(incomplete);
    const { contact } = this;
    if (!contact.firstName) throw new ProviderError('Please enter your name');
    if (needsOnlyNameAtTables) return;
    if (!contact.emailAddress) throw new ProviderError('Please enter your email');
    if (!contact.phoneNumber) throw new ProviderError('Please enter your phone number');
  }

  /** Ticks the boxes that are ticked by default at this brand. */
  private preselect(): void {
    const settings = this.app().mainSettings;
    this.userForm.patchValue({
      guestOptIn: !!settings?.auto_select_email_opt_in,
      signUpOptIn: !!settings?.auto_select_sign_up && this.offersSignUp(),
    });
  }

  /** After a sign-out the member's data are removed from the form. What a guest has typed stays. */
  private followUser(): void {
    let isMembers = false;
    this.store
      .select(({ user }) => user.user)
      .pipe(takeUntilDestroyed())
      .subscribe((user) => {
        if (user && !user.isGuest) {
          isMembers = true;
          // Data from the account don't count as typed, so they aren't kept.
          this.userForm.markAsPristine();
          this.userForm.patchValue({
            firstName: user.firstName ?? '',
            lastName: user.lastName ?? '',
            emailAddress: user.email ?? '',
            phoneNumber: user.phoneNumber ?? '',
            signUpOptIn: false,
          });
        } else if (isMembers) {
          isMembers = false;
          this.userForm.reset({ firstName: this.nameAtTable });
          this.preselect();
        }
      });
  }
}
