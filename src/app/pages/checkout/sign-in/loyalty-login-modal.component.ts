/*
 * Holds the login form and the sign-up form of the checkout dialog and turns clicks into outputs.
 * One button serves both forms: `showSignUp` picks the form, its validation comes first, then the
 * human check, and then the matching output is emitted. Facebook and Apple go through the human
 * check, too, but need no form. Failures come back through the `errorMessage` of `AuthService`,
 * which this dialog shares with its opener, and which is cleared as soon as the guest edits a form
 * or switches.
 */
import { Component, computed, inject, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { showFault } from '@app/core/forms/show-fault';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { UserService } from '@app/core/providers/user.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { AccountTermsComponent } from '@app/pages/account/sign-in/account-terms.component';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { ContactFieldsComponent, contactControls } from '@app/pages/account/sign-in/contact-fields.component';
import { FormSwitchComponent } from '@app/pages/account/sign-in/form-switch.component';
import { HumanCheckComponent } from '@app/pages/account/sign-in/human-check.component';
import { MemberChoicesComponent } from '@app/pages/account/sign-in/member-choices.component';
import { MemberQuestionsComponent } from '@app/pages/account/sign-in/member-questions.component';
import { NewMemberForm } from '@app/pages/account/sign-in/new-member-form';
import { SignInFieldsComponent, signInControls } from '@app/pages/account/sign-in/sign-in-fields.component';
import { SocialSignInComponent } from '@app/pages/account/sign-in/social-sign-in.component';
import { loyaltyLogo } from '@app/records/cms/branding';
import { AppStore } from '@app/actions/app-store';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { catchError, merge, of } from 'rxjs';

/** Lets guests sign in, join, or go on as guests. It only asks; the service that opens it does the rest. */
@Component({
  selector: 'app-loyalty-login-modal',
  imports: [
    AccountTermsComponent,
    BusyButtonComponent,
    ContactFieldsComponent,
    DialogComponent,
    FormSwitchComponent,
    HumanCheckComponent,
    MemberChoicesComponent,
    MemberQuestionsComponent,
    ReactiveFormsModule,
    RouterLink,
    SignInFieldsComponent,
    SocialSignInComponent,
  ],
  templateUrl: './loyalty-login-modal.component.html',
  styleUrls: ['../../account/sign-in/fields.scss', './loyalty-login-modal.component.scss'],
  providers: [NewMemberForm],
})
export class LoyaltyLoginModalComponent {
  readonly signedIn = output<{ username: string; password: string }>();
  readonly signedUp = output<ReturnType<NewMemberForm['toAccount']>>();
  readonly continuedAsGuest = output<void>();
  readonly facebookLogin = output<void>();
  readonly appleSignIn = output<void>();

  /**
   * Provided by this component, so each dialog gets a fresh instance and no entries survive from
   * an earlier one.
   */
  private readonly newMember = inject(NewMemberForm);
  protected readonly auth = inject(AuthService);
  protected readonly modal = inject(NgbActiveModal);
  /**
   * A required query throws when it is read before the view exists. The click handlers read it,
   * and those can't run earlier.
   */
  protected readonly humanCheck = viewChild.required(HumanCheckComponent);

  protected readonly showSignUp = signal(false);
  protected readonly loginForm = new FormGroup(signInControls());
  /**
   * `member` is the very group that `newMember` owns, not a copy. That is why `signUp()` hands
   * over the contact part alone: `newMember` already has the rest.
   */
  protected readonly signUpForm = new FormGroup({
    contact: new FormGroup(contactControls()),
    member: this.newMember.form,
  });
  protected readonly placeholders = {
    firstName: 'First Name',
    lastName: 'Last Name',
    emailAddress: 'Email Address',
    phoneNumber: '(_ _ _)_ _ _-_ _ _ _',
  };
  protected readonly invalid = {
    firstName: 'Invalid Name.',
    lastName: 'Invalid name.',
    phoneNumber: 'Invalid number.',
  };
  protected readonly forgotPassword = pageSlug('forgotPassword');
  protected readonly loginRoute = pageSlug('login');
  /** The sign-in page then leads on to the vendor's own, the only one that may ask for the password. */
  protected readonly hasVendorPage = toSignal(
    inject(UserService)
      .ask((provider) => provider.isOauthEnabled())
      .pipe(catchError(() => of(false))),
  );

  private readonly app = inject(AppStore).selectSignal(({ app }) => app);
  protected readonly logo = computed(() => loyaltyLogo(this.app().branding));
  /**
   * With `||` rather than `??`, a text that is set but empty falls back to the default as well.
   */
  protected readonly emailNote = computed(
    () =>
      this.app().textField?.checkout_account_creation_email_opt_in_copy ||
      'Send me emails about future deals and features.',
  );
  protected readonly phoneNote = computed(
    () => this.app().textField?.checkout_account_creation_sms_opt_in_copy || 'SMS data rates may apply.',
  );

  /**
   * Both `toObservable` and `takeUntilDestroyed` are called here without an injector, so they need
   * the injection context of the constructor. `toObservable` also emits the signal's first value,
   * so the message is cleared once when the dialog starts, too.
   */
  constructor() {
    merge(this.loginForm.valueChanges, this.signUpForm.valueChanges, toObservable(this.showSignUp))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.auth.errorMessage.set(''));
  }

  protected loginSignUpClick(): void {
    const form = this.showSignUp() ? this.signUpForm : this.loginForm;
    // Marks untouched fields as well, so that errors tied to the touched state can appear for
    // fields the guest skipped.
    form.markAllAsTouched();
    // An invalid form ends here, before the human check is bothered. The callback reads
    // `showSignUp` again when it runs, not when the button was clicked.
    if (form.invalid) showFault('app-dialog');
    else this.humanCheck().before(() => (this.showSignUp() ? this.signUp() : this.login()));
  }

  protected facebookClick(): void {
    this.humanCheck().before(() => this.facebookLogin.emit());
  }

  protected appleClick(): void {
    this.humanCheck().before(() => this.appleSignIn.emit());
  }

  private login(): void {
    this.signedIn.emit(this.loginForm.getRawValue());
  }

  private signUp(): void {
    // The age is tested after the human check has let the guest through. Someone too young gets a
    // message in the dialog and nothing is emitted, so the opener never starts a sign-up.
    if (this.newMember.isOldEnough) {
      this.signedUp.emit(this.newMember.toAccount(this.signUpForm.getRawValue().contact));
    } else {
      this.auth.errorMessage.set('You must be at least 13 years old to create an account.');
    }
  }
}
