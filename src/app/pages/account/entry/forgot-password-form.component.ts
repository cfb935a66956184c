/*
 * Asks for an e-mail address and hands it to AuthService, which requests the link. The service
 * also holds the success flag, the loading state and the error message, and the template follows
 * them: success replaces the form with a notice, an error appears above the button. As this state
 * lives outside the component, the constructor clears the success flag, and every edit of the
 * address clears the message. The way back to the sign-in is only emitted, for the parent to act
 * on.
 */
import { Component, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { showFault } from '@app/core/forms/show-fault';
import { AutofillDirective } from '@app/core/ui/autofill.directive';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { AppStore } from '@app/actions/app-store';
import { AuthService } from '../sign-in/auth.service';

/** Has the vendor send a link with which members set a new password. */
@Component({
  selector: 'app-forgot-password-form',
  imports: [AutofillDirective, BusyButtonComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    @if (theme()?.[0]; as look) {
      @if (auth.forgotPasswordSuccess()) {
        <section [style.color]="look.user_onboarding_text_color" role="status">
          <h1>Check Your Email for Instructions</h1>
          <p>
            <strong> An email has been sent to {{ email.value }} with a link to reset your password. </strong>
          </p>
          <p>If you don't see a password reset email from us it may be in your spam folder.</p>
        </section>
        <button type="button" class="ov-primary-btn" [appBusy]="false" (click)="signInClick.emit()">
          Done
        </button>
      } @else {
        <form
          [style.color]="look.user_onboarding_text_color"
          [formGroup]="forgotPasswordForm"
          (ngSubmit)="passwordResetCodeClicked()"
        >
          <h1>Forgot Password?</h1>
          <app-field label="Email Address*" [errors]="{ required: invalid, email: invalid }">
            <input
              appInput
              appAutofill
              id="emailAddress"
              type="email"
              name="email"
              autocomplete="email"
              placeholder="Enter email address"
              [formControl]="email"
            />
          </app-field>
          @if (auth.errorMessage()) {
            <p role="alert">{{ auth.errorMessage() }}</p>
          }
          <button class="ov-primary-btn" [appBusy]="auth.isLoading()">Reset Password</button>
          <p>
            Remember your password?
            <button type="button" class="btn btn-link" (click)="signInClick.emit()">Sign In</button>
          </p>
        </form>
      }
    }
  `,
  styleUrl: './entry-form.scss',
  styles: `
    .btn-link {
      --bs-btn-padding-x: 0;
      vertical-align: baseline;
    }
  `,
})
export class ForgotPasswordFormComponent {
  readonly signInClick = output<void>();

  protected readonly auth = inject(AuthService);
  protected readonly theme = inject(AppStore).selectSignal(({ app }) => app.theme);
  /**
   * Validators.email lets an empty text pass, so the required rule is what catches an empty field.
   * Both faults show the same message.
   */
  protected readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  protected readonly forgotPasswordForm = new FormGroup({ emailAddress: this.email });
  protected readonly invalid = 'Please enter a valid email';

  constructor() {
    // The service may still hold the success of an earlier request. Without this the notice would
    // show straight away, with no address in it.
    this.auth.forgotPasswordSuccess.set(false);
    // takeUntilDestroyed without an argument needs an injection context, so the subscription has
    // to be made in the constructor.
    this.email.valueChanges.pipe(takeUntilDestroyed()).subscribe(() => this.auth.errorMessage.set(''));
  }

  protected passwordResetCodeClicked(): void {
    if (this.email.valid) {
      // Doesn't wait for the request: its outcome comes back through the service's state, which
      // the template reads.
      this.auth.forgotPasswordWithEmail(this.email.value);
      return;
    }
    this.email.markAsTouched();
    // Stays until the next edit of the address, which clears it through the subscription in the
    // constructor.
    this.auth.errorMessage.set('Please correct the errors and try again.');
    showFault('app-forgot-password-form');
  }
}
