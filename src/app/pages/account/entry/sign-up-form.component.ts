/*
 * Builds one form from the contact fields and the `NewMemberForm`, and turns it into an account
 * through `AuthService`. `NewMemberForm` is provided here, so its answers live and end with this
 * component, which also reads its age rule and account data from it. A press of the button clears
 * the old message, checks the age, then the whole form, and only then sends. Afterwards a guest
 * who is still a guest sees the created state.
 */
import { Component, Injector, afterNextRender, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup, ReactiveFormsModule } from '@angular/forms';
import { drawWith } from '@app/core/forms/draw-with';
import { showFault } from '@app/core/forms/show-fault';
import { focusPage } from '@app/core/navigation/focus-page';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { AppStore } from '@app/actions/app-store';
import { AccountTermsComponent } from '../sign-in/account-terms.component';
import { AuthService } from '../sign-in/auth.service';
import { ContactFieldsComponent, contactControls } from '../sign-in/contact-fields.component';
import { FormSwitchComponent } from '../sign-in/form-switch.component';
import { MemberChoicesComponent } from '../sign-in/member-choices.component';
import { MemberQuestionsComponent } from '../sign-in/member-questions.component';
import { NewMemberForm } from '../sign-in/new-member-form';
import { ShowPasswordComponent } from '../sign-in/show-password.component';

/** What Enter leads to from a field, both by their `autocomplete`. */
const nextFields: Record<string, string> = {
  'given-name': '[autocomplete="family-name"]',
  'family-name': '.input-group:has([autocomplete="bday"]) button',
  'new-password': 'app-new-password > :last-child input',
};

/** Makes guests members. The page around it leads them on. */
@Component({
  selector: 'app-sign-up-form',
  imports: [
    AccountTermsComponent,
    BusyButtonComponent,
    ContactFieldsComponent,
    FormSwitchComponent,
    MemberChoicesComponent,
    MemberQuestionsComponent,
    ReactiveFormsModule,
    ShowPasswordComponent,
  ],
  templateUrl: './sign-up-form.component.html',
  styleUrls: ['../sign-in/fields.scss', './entry-form.scss'],
  styles: `
    // In pairs.
    .fields {
      grid-template-columns: repeat(auto-fit, minmax(min(230px, 100%), 1fr));

      // The brand may ask nothing more.
      &:not(:has(label)) {
        display: none;
      }
    }
  `,
  providers: [NewMemberForm],
})
export class SignUpFormComponent {
  readonly signInClick = output<void>();

  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  protected readonly navigation = inject(NavigationService);
  private readonly newMember = inject(NewMemberForm);
  protected readonly auth = inject(AuthService);
  protected readonly app = this.store.selectSignal(({ app }) => app);

  /**
   * `member` is the very group that `NewMemberForm` holds, not a copy, so `toAccount` needs to be
   * given the contact only.
   */
  protected readonly createAccountForm = new FormGroup({
    contact: new FormGroup(contactControls()),
    member: this.newMember.form,
  });
  protected readonly showPassword = signal(false);
  /** The account is ready, but nobody signs in at this vendor, so the guest stays one. */
  protected readonly isCreated = signal(false);
  protected readonly placeholders = {
    firstName: 'First name',
    lastName: 'Last name',
    emailAddress: 'Email address',
    phoneNumber: '(_ _ _) _ _ _-_ _ _ _',
  };

  constructor() {
    drawWith(this.createAccountForm);
    const { birthday } = this.newMember.form.controls;
    // A disabled control is left out of validation, so without a loyalty provider an empty
    // birthday blocks nothing. While the setup is still unknown the provider is undefined, and the
    // birthday stays enabled.
    this.store
      .select(({ app }) => app.vendorSetup?.loyalty_provider)
      .pipe(takeUntilDestroyed())
      .subscribe((provider) => (provider === 'none' ? birthday.disable() : birthday.enable()));
  }

  /** The brand's own questions don't count: a press of the button shows which ones are open. */
  protected get isIncomplete(): boolean {
    const { contact, member } = this.createAccountForm.controls;
    const { birthday, favoriteLocation, password, password2 } = member.controls;
    const own = [contact, birthday, favoriteLocation, password, password2];
    // Different passwords are an error of the group, not of a field: two filled-in passwords can
    // each be valid while `member` has `mismatch`. Without the first half the form would then
    // count as complete.
    return member.hasError('mismatch') || own.some((each) => each.invalid);
  }

  protected async signUpButtonClicked(): Promise<void> {
    this.auth.errorMessage.set('');
    // The age goes first, so a guest who is too young gets this message even if other fields are
    // wrong too, and no field is marked.
    if (!this.newMember.isOldEnough) {
      this.auth.errorMessage.set('You must be at least 13 years old to create an account.');
    } else if (this.createAccountForm.valid) {
      const { contact } = this.createAccountForm.getRawValue();
      const hasJoined = await this.auth.signUpWithUsernameAndPassword(...this.newMember.toAccount(contact));
      // Whoever is no longer a guest has been signed in along the way, and the page around the
      // form leads on. A missing user also ends here.
      if (!hasJoined || !this.store.snapshot.user.user?.isGuest) return;
      this.isCreated.set(true);
      // The focus has to wait until the created state is drawn. The injector is passed because
      // there is no injection context after the `await`.
      afterNextRender(focusPage, { injector: this.injector });
    } else {
      this.createAccountForm.markAllAsTouched();
      this.auth.errorMessage.set('Please correct the errors and try submitting again.');
      showFault('app-sign-up-form');
    }
  }

  /** Enter leads on to the next field, and sends nothing before the guest has seen the whole form. */
  protected onKey(event: Event): void {
    const field = event.target as HTMLInputElement;
    // Enter on a button or other element keeps its usual effect.
    if (field.localName !== 'input') return;
    event.preventDefault();
    // A field that isn't in the list gets the selector 'none', which matches no element, so Enter
    // does nothing there. From 'given-name' it focuses the family name; from 'family-name' it
    // clicks the button beside the birthday.
    const next = field.form?.querySelector<HTMLElement>(nextFields[field.autocomplete] ?? 'none');
    if (next?.localName === 'button') next.click();
    else next?.focus();
  }
}
