/*
 * Takes a new password twice, sends it through the store and emits successfulReset once the
 * request has gone through. The button stays disabled until both fields pass the password rule and
 * match. A failure keeps what was typed and shows a message, whose first sentence depends on
 * whether an attempt so far went unanswered. That memory lasts as long as the component, while the
 * message goes with the next edit.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NonNullableFormBuilder, ReactiveFormsModule, Validators } from '@angular/forms';
import { drawWith } from '@app/core/forms/draw-with';
import { passwordMatchValidator, passwordValidator } from '@app/core/forms/validators';
import { failureText } from '@app/core/messages/failure-text';
import { Failure, isUnanswered } from '@app/core/messages/vendor-failure';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { ThemeColors } from '@app/records/cms/theme-colors';
import { AppStore } from '@app/actions/app-store';
import { SendPasswordResetRequest } from '@app/actions/user.actions';
import { NewPasswordComponent } from '../sign-in/new-password.component';

/** Sets the new password of a member who has followed the link in the vendor's e-mail. */
@Component({
  selector: 'app-reset-password-form',
  imports: [BusyButtonComponent, NewPasswordComponent, ReactiveFormsModule],
  template: `
    <form
      [style.color]="theme().user_onboarding_text_color"
      [formGroup]="resetPasswordForm"
      (ngSubmit)="passwordResetClicked()"
    >
      <h1>Reset Password</h1>
      <app-new-password
        [labels]="['Enter New Password*', 'Confirm New Password*']"
        [placeholders]="['Enter New Password', 'Confirm New Password']"
        [password]="resetPasswordForm.controls.password"
        [repetition]="resetPasswordForm.controls.confirmPassword"
      />
      @if (displayError()) {
        <p role="alert">{{ displayError() }}</p>
      }
      <button
        class="ov-primary-btn"
        id="confirm"
        [appBusy]="isLoading()"
        [disabled]="resetPasswordForm.invalid"
      >
        Confirm Reset
      </button>
    </form>
  `,
  styleUrl: './entry-form.scss',
})
export class ResetPasswordFormComponent {
  readonly theme = input.required<ThemeColors>();
  readonly successfulReset = output<boolean>();

  private readonly store = inject(AppStore);
  /**
   * Each control checks its own text and the group compares the two, so the form's invalid state
   * covers both kinds of fault.
   */
  protected readonly resetPasswordForm = inject(NonNullableFormBuilder).group(
    {
      password: ['', [Validators.required, passwordValidator]],
      confirmPassword: ['', [Validators.required, passwordValidator]],
    },
    { validators: passwordMatchValidator('password', 'confirmPassword') },
  );
  protected readonly displayError = signal('');
  protected readonly isLoading = signal(false);
  /** The link works only once, so the next refusal doesn't mean that the password is still the old one. */
  private mayBeChanged = false;

  constructor() {
    drawWith(this.resetPasswordForm);
    this.resetPasswordForm.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.displayError.set(''));
  }

  protected async passwordResetClicked(): Promise<void> {
    const { password } = this.resetPasswordForm.getRawValue();
    // Pressing again without an edit changes no value, so the subscription in the constructor
    // wouldn't remove the old message.
    this.displayError.set('');
    this.isLoading.set(true);
    try {
      await this.store.run(new SendPasswordResetRequest(password));
      // Empties the fields before the parent hears of the success, so the password doesn't stay in
      // the form.
      this.resetPasswordForm.reset();
      this.successfulReset.emit(true);
    } catch (failure) {
      // Once true it stays true. A first failure without an answer sets it, and a second one with
      // an answer can't take it back, as ||= leaves a true value alone.
      this.mayBeChanged ||= isUnanswered(failure as Failure);
      const outcome = this.mayBeChanged
        ? 'Your password may have been changed. Please try to sign in with it first.'
        : 'Your password could not be changed.';
      this.displayError.set(`${outcome} Message from server: ${failureText(failure)}`);
    } finally {
      // Runs after success and failure alike, so a failed request doesn't leave the button busy.
      this.isLoading.set(false);
    }
  }
}
